import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { XDateTime } from '~/core/src/extensions/date_time_extension';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import type { ReportPeriod } from '~/trading_app/modules/profile/domain/models/report_period';
import { GetInvestProfileUseCase } from '~/trading_app/modules/strategy/domain/use_cases/get_invest_profile_use_case';
import { AccountStatementPeriod } from '~/trading_app/quenna_invest/modules/reports/domain/account_statement_period';

export class ReportsState extends record('ReportsState', {
  accounts: value<readonly AccountModel[]>([]),
  selectedAccount: value<AccountModel | null>(null),
  reportPeriod: value<ReportPeriod>({ period: 'week' }),
  isLoading: value(false),
  /** An order is under way. It ends with `successEmail`, `emailMissing` or `error`, each told once. */
  isLoadingButton: value(false),
  /** Where the statement goes. */
  successEmail: value(''),
  emailMissing: value(false),
  error: value(''),
}) {}

/** Orders statements of accounts, which the broker sends by e-mail. */
export class ReportsCubit extends SessionCubit<ReportsState> {
  private readonly repository = sl(HomeRepository);
  private readonly getInvestProfile = sl(GetInvestProfileUseCase);
  private readonly api = sl(CabinApiService);

  constructor() {
    super(new ReportsState());
    void this.get();
  }

  async get(): Promise<void> {
    await this.launch(this.repository.getAccounts({ isForced: false }), {
      loading: (isLoading) => this.change({ isLoading }),
      resultData: (accounts) => this.change({ accounts, selectedAccount: accounts[0] ?? null }),
    });
  }

  changeAccount(selectedAccount: AccountModel): void {
    this.change({ selectedAccount });
  }

  changePeriod(reportPeriod: ReportPeriod): void {
    this.change({ reportPeriod });
  }

  /** Orders what is chosen now, whatever is chosen before the order has ended. */
  async download(): Promise<void> {
    const { selectedAccount, reportPeriod } = this.state;
    const portfolio = selectedAccount?.account;
    const range = AccountStatementPeriod.resolve(reportPeriod);
    if (!portfolio || range === null) return;
    const from = XDateTime.formatToBackend(range.start);
    const to = XDateTime.formatToBackend(range.end);
    await this.once('download', async () => {
      this.change({ isLoadingButton: true });
      await this.order({ portfolio, from, to });
      this.change({ isLoadingButton: false });
    });
  }

  private async order(statement: { portfolio: string; from: string; to: string }): Promise<void> {
    const errorData = (error: string) => this.tellOnce({ error });
    const user = await this.launch(this.getInvestProfile.execute(), { errorData });
    if (user === undefined) return;
    const email = user.email?.trim() ?? '';
    if (email === '') {
      this.tellOnce({ emailMissing: true });
      return;
    }
    await this.launch(this.api.requestAccountStatementV2({ ...statement, email }), {
      resultData: () => this.tellOnce({ successEmail: email }),
      errorData,
    });
  }
}
