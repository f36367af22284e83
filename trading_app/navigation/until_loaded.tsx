import { CoreL10n } from '~/core/generated/l10n';
import { showOverlayInfo } from '~/core/src/common/presentation/overlays/notices';
import { reports } from '~/platform/reports';
import { showModal } from '~/platform/router/modals';
import { DataLoadErrorView } from '~/trading_app/modules/common/presentation/status_views';
import { NoScreenError } from './routes';

/** Loads code that the app cannot go on without. It may not arrive; the user then tries again until it does. */
export async function untilLoaded<T>(load: () => Promise<T>): Promise<T> {
  try {
    return await load();
  } catch (error) {
    if (error instanceof NoScreenError) {
      showOverlayInfo(CoreL10n.current.somethingWentWrong);
      throw error;
    }
    void reports.recordError(error);
  }
  await showModal<void>((isOpen, close) => isOpen && <DataLoadErrorView onRefresh={close} />, {
    isDismissible: false,
    isOnTop: true,
  });
  return untilLoaded(load);
}
