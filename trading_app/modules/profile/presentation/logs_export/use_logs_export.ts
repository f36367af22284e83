import { useMessages } from '~/core/generated/l10n';
import { showOverlayError, showOverlaySuccess } from '~/core/src/common/presentation/overlays/notices';
import { useHolder, useReaction } from '~/platform/use_holder';
import { LogsExportCubit } from './logs_export_cubit';

/** For screens that offer the logs: tells the user how each export ended. */
export function useLogsExport(): LogsExportCubit {
  const { logsSaved } = useMessages();
  const cubit = useHolder(() => new LogsExportCubit());
  useReaction(
    cubit,
    ({ exportedLogsPath }) => exportedLogsPath,
    () => showOverlaySuccess(logsSaved),
  );
  useReaction(cubit, ({ logsExportError }) => logsExportError, showOverlayError);
  return cubit;
}
