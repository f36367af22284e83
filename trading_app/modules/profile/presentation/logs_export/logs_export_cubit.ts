import { launch } from '~/core/src/common/config/launch';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { Cubit } from '~/platform/state_holder';
import { ExportNetworkLogsUseCase } from '~/trading_app/modules/profile/domain/use_cases/export_network_logs_use_case';
import { ExportWebSocketLogsUseCase } from '~/trading_app/modules/profile/domain/use_cases/export_web_socket_logs_use_case';

export class LogsExportState extends record('LogsExportState', {
  isExportingLogs: value(false),
  /** Told once, as is `logsExportError`. */
  exportedLogsPath: value<string | null>(null),
  logsExportError: value(''),
}) {}

/** Saves the technical logs where the user finds them. */
export class LogsExportCubit extends Cubit<LogsExportState> {
  constructor() {
    super(new LogsExportState());
  }

  exportNetworkLogs(): Promise<void> {
    return this.export(() => sl(ExportNetworkLogsUseCase).execute());
  }

  exportWebSocketLogs(): Promise<void> {
    return this.export(() => sl(ExportWebSocketLogsUseCase).execute());
  }

  private async export(write: () => Promise<File>): Promise<void> {
    await this.once('export', () =>
      launch(write(), {
        loading: (isExportingLogs) => this.change({ isExportingLogs }),
        resultData: ({ name }) => this.tellOnce({ exportedLogsPath: name }),
        errorData: (logsExportError) => this.tellOnce({ logsExportError }),
      }),
    );
  }
}
