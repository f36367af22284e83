import { reports } from '~/platform/reports';
import { showModal } from '~/platform/router/modals';
import { DataLoadErrorView } from '~/trading_app/core/widgets/status_views';

/** Loads code that the app cannot go on without. Where that fails, the user is asked to try again until it succeeds. */
export async function untilLoaded<T>(load: () => Promise<T>): Promise<T> {
  try {
    return await load();
  } catch (error) {
    void reports.recordError(error);
  }
  await showModal<void>((isOpen, close) => isOpen && <DataLoadErrorView onRefresh={close} />, {
    isDismissible: false,
    isOnTop: true,
  });
  return untilLoaded(load);
}
