import { launch } from '~/core/src/common/config/launch';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { Cubit } from '~/platform/state_holder';
import { ExportNetworkLogsUseCase } from '~/trading_app/modules/profile/domain/use_cases/export_network_logs_use_case';

export class LoginTroubleState extends record('LoginTroubleState', {
  isExporting: value(false),
  /** Told once, as is `error`. */
  exportedPath: value<string | null>(null),
  error: value(''),
}) {}

export class LoginTroubleCubit extends Cubit<LoginTroubleState> {
  private readonly exportNetworkLogs = sl(ExportNetworkLogsUseCase);

  constructor() {
    super(new LoginTroubleState());
  }

  /** Saves the log where the user finds it. */
  async exportLogs(): Promise<void> {
    if (this.state.isExporting) return;
    await launch(this.exportNetworkLogs.execute(), {
      loading: (isExporting) => this.change({ isExporting }),
      resultData: ({ name }) => this.tell({ exportedPath: name }),
      errorData: (error) => this.tell({ error }),
    });
  }

  private tell(outcome: { exportedPath: string } | { error: string }): void {
    this.change(outcome);
    this.change({ exportedPath: null, error: '' });
  }
}
