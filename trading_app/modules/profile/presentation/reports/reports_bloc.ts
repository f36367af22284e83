import type { StateStatus } from '~/core/src/common/config/enums/state_status';
import { orSayWhy } from '~/core/src/common/config/launch';
import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import type { DateRange } from '~/core/src/common/presentation/calendar/calendar_bottom_sheet';
import type { DateTime } from '~/platform/date_time';
import { value } from '~/platform/fields';
import { openFile } from '~/platform/files';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { pdfFile } from '~/trading_app/core/common/pdf_file';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import type { BrisolUserModel } from '~/trading_app/modules/home/data/models/brisol_user/brisol_user_model';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import { GetBrisolUserUseCase } from '~/trading_app/modules/home/domain/use_cases/get_brisol_user_use_case';
import { getRange, type ReportPeriod } from '~/trading_app/modules/profile/domain/models/report_period';
import {
  DownloadBrisolPdfReportUseCase,
  GetReportAdvicesUseCase,
  GetReportTradesUseCase,
  ReportDatesUseCase,
} from '~/trading_app/modules/profile/domain/use_cases/report_use_cases';

/** Reports on recommendations ("iir"), on the trades made on them, on a month, on a day, and on taxes. */
export type ReportType = 'iir' | 'transaction' | 'brokerMonth' | 'brokerDay' | 'tax';

export class ReportsState extends record('ReportsState', {
  accounts: value<readonly AccountModel[]>([]),
  account: value(new AccountModel()),
  brisolUser: value<BrisolUserModel | null>(null),
  isLoading: value(false),
  isLoadingEmail: value(false),
  type: value<ReportType>('iir'),
  reportPeriod: value<ReportPeriod>({ period: 'week' }),
  /** "success" once a report was sent by e-mail. Told once, as is `error`. */
  status: value<StateStatus>('initial'),
  error: value(''),
  /** The periods on which the partner broker has reports. */
  monthlyDates: value<readonly DateTime[]>([]),
  dailyDates: value<readonly DateTime[]>([]),
  taxReportList: value<readonly number[]>([]),
  selectedTax: value<number | null>(null),
}) {
  /** Whether a report of this type can be asked for. */
  get isEnabled(): boolean {
    const isOfBroker = this.type === 'brokerDay' || this.type === 'brokerMonth';
    if (isOfBroker && this.account.agreement === null) return false;
    return this.type !== 'brokerMonth' || ['month', 'custom'].includes(this.reportPeriod.period);
  }

  get latestMonth(): DateTime | null {
    return this.monthlyDates.at(-1) ?? null;
  }
}

/** A range of a single date, for reports on a day or a month. */
export const only = (date: DateTime): DateRange => ({ start: date, end: date });

export class ReportsBloc extends SessionCubit<ReportsState> {
  private readonly repository = sl(HomeRepository);
  private readonly api = sl(BrisolApiService);
  private readonly getReportAdvices = sl(GetReportAdvicesUseCase);
  private readonly getReportTrades = sl(GetReportTradesUseCase);
  private readonly reportDates = sl(ReportDatesUseCase);
  private readonly downloadBrokerReport = sl(DownloadBrisolPdfReportUseCase);
  private readonly getBrisolUser = sl(GetBrisolUserUseCase);

  constructor() {
    super(new ReportsState());
    void this.init();
  }

  changeAccount(account: AccountModel): void {
    this.change({ account });
    this.getDates();
  }

  /** A report of the partner broker covers its latest day or month until the client chooses another. */
  changeType(type: ReportType): void {
    this.change({ type });
    const { dailyDates, taxReportList } = this.state;
    if (type === 'brokerDay' && dailyDates.length > 0) this.changePeriod({ period: 'day' });
    if (type === 'brokerMonth') this.showLatestMonth();
    if (type === 'tax') this.change({ selectedTax: taxReportList.at(-1) ?? null });
  }

  changePeriod(reportPeriod: ReportPeriod): void {
    this.change({ reportPeriod });
  }

  changeTax(selectedTax: number): void {
    this.change({ selectedTax });
  }

  /** Shows the report, or has it sent. */
  async load({ sendToEmail = false } = {}): Promise<void> {
    const request = this.requestReport(sendToEmail);
    if (request === null) return;
    await this.once(sendToEmail ? 'email' : 'download', () => this.receive(request(), sendToEmail));
  }

  async downloadTaxReport(): Promise<void> {
    const { brisolUser, selectedTax: year } = this.state;
    const clientId = brisolUser?.clientId ?? null;
    if (clientId === null || year === null) return;
    await this.once('download', () =>
      this.receive(this.api.downloadTaxReport(clientId, { year, company: 'AP' }).then(pdfFile)),
    );
  }

  private async init(): Promise<void> {
    await this.launch(this.repository.getAccounts({ isForced: false }), {
      resultData: (accounts) => {
        if (accounts[0] !== undefined) this.change({ accounts, account: accounts[0] });
        this.getDates();
      },
    });
    await this.launch(this.getBrisolUser.execute(this.state.account.agreement), {
      resultData: (brisolUser) => this.change({ brisolUser }),
    });
    const clientId = this.state.brisolUser?.clientId ?? null;
    if (clientId === null) return;
    await this.launch(this.api.getTaxReportList(clientId), {
      resultData: (taxReportList) => this.change({ taxReportList }),
    });
  }

  private getDates(): void {
    const { agreement } = this.state.account;
    // Stale: dates that are still on their way belong to another agreement.
    for (const load of ['monthly', 'daily']) this.dropLoad(load);
    if (agreement === null) return;
    void this.launch(this.reportDates.execute({ agreement, timeRange: 'monthly' }), {
      load: 'monthly',
      resultData: (monthlyDates) => {
        this.change({ monthlyDates });
        if (this.state.type === 'brokerMonth') this.showLatestMonth();
      },
    });
    void this.launch(this.reportDates.execute({ agreement, timeRange: 'daily' }), {
      load: 'daily',
      resultData: (dailyDates) => {
        this.change({ dailyDates });
        if (this.state.type === 'brokerDay') this.changePeriod({ period: 'day' });
      },
    });
  }

  private showLatestMonth(): void {
    const { latestMonth } = this.state;
    if (latestMonth !== null) this.changePeriod({ period: 'month', range: only(latestMonth) });
  }

  /** Null where no report can be asked for. */
  private requestReport(sendToEmail: boolean): (() => Promise<File>) | null {
    const { account, type } = this.state;
    const { accountId, agreement } = account;
    const range = this.resolveRange();
    if (accountId === null || range === null) return null;
    if (type === 'iir') return () => this.getReportAdvices.execute({ accountId, range, sendToEmail });
    if (type === 'transaction') return () => this.getReportTrades.execute({ accountId, range, sendToEmail });
    if (type === 'tax' || agreement === null) return null;
    const report = { agreement, date: range.end, isMonthly: type === 'brokerMonth' };
    return () => this.downloadBrokerReport.execute(report);
  }

  private resolveRange(): DateRange | null {
    const { reportPeriod, dailyDates } = this.state;
    const { period, range } = reportPeriod;
    const lastDay = dailyDates.at(-1);
    if (period === 'day') return lastDay === undefined ? null : only(lastDay);
    return range ?? getRange(period);
  }

  private async receive(report: Promise<File>, isSent = false): Promise<void> {
    const errorData = (error: string) => this.tellOnce({ error });
    await this.launch(orSayWhy(report), {
      loading: (isUnderWay) => this.change(isSent ? { isLoadingEmail: isUnderWay } : { isLoading: isUnderWay }),
      resultData: (file) => {
        if (isSent) this.tellOnce({ status: 'success' });
        else void this.launch(openFile(file), { errorData });
      },
      errorData,
    });
  }
}
