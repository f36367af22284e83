import type { Observable } from 'rxjs';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import type { ConnectionModel, ConnectionRequest } from '~/core/src/common/data/models/connection/connection_model';
import type { NotificationModel } from '~/core/src/common/data/models/notification/notification_model';
import type { OrderModel } from '~/core/src/common/data/models/order/order_model';
import type { TransactionModel } from '~/core/src/common/data/models/transaction/transaction_model';
import { PaginatedHttpResponseX, type PaginatedList } from '~/core/src/common/data/network/pagination';
import type { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import type { Id } from '~/platform/numbers';
import { type Asked, LatestResult } from '~/trading_app/core/common/latest_result';
import { pdfFile } from '~/trading_app/core/common/pdf_file';
import type { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import type { PayanywayApiService } from '~/trading_app/core/network/api_services/payanyway_api_service';
import type { BrisolTopUpLink } from '~/trading_app/modules/home/data/models/brisol_top_up_link/brisol_top_up_link';
import type { BrisolUserModel } from '~/trading_app/modules/home/data/models/brisol_user/brisol_user_model';
import type { PortfolioRequisitesModel } from '~/trading_app/modules/home/data/models/portfolio_requisites/portfolio_requisites_model';
import type { ReportDates } from '~/trading_app/modules/home/data/models/report_dates/report_dates';
import type { UserAccountModel } from '~/trading_app/modules/home/data/models/user_account/user_account_model';
import type { PrepareModel } from '~/trading_app/modules/profile/data/models/prepare/prepare_model';

const newestFirst = (page: number) => ({ orderBy: 'timestamp desc', page, pageSize: 50 });

/** The client's accounts, and what the two brokers know of them. */
export class HomeRepository {
  private readonly accounts = new LatestResult<readonly AccountModel[]>(() =>
    this.mainApi.getAccounts({ orderBy: 'value desc,agreementid,typeid' }),
  );

  constructor(
    private readonly brisolApi: BrisolApiService,
    private readonly payanywayApi: PayanywayApiService,
    private readonly mainApi: MainApiService,
  ) {}

  // Accounts

  /** The accounts as they were loaded last, and then every load of them. */
  get accountStream(): Observable<PromiseSettledResult<readonly AccountModel[]>> {
    return this.accounts.stream;
  }

  getAccounts(asked?: Asked): Promise<readonly AccountModel[]> {
    return this.accounts.get(asked);
  }

  getConnections(): Promise<readonly ConnectionModel[]> {
    return this.mainApi.getConnections();
  }

  updateConnection(connectionId: string, request: ConnectionRequest): Promise<void> {
    return this.mainApi.updateConnection(connectionId, request);
  }

  // Lists that come page by page, counted from 1

  async getTransactionsByAccountPaginated(accountId: string, page: number): Promise<PaginatedList<TransactionModel>> {
    const answer = await this.mainApi.getTransactionsByAccountPaginated(accountId, newestFirst(page));
    return PaginatedHttpResponseX.toPaginatedList(answer, page, newestFirst(page).pageSize);
  }

  async getOrdersPaginated(page: number): Promise<PaginatedList<OrderModel>> {
    const answer = await this.mainApi.getOrdersPaginated({ ...newestFirst(page), origins: ['autoconsult', 'user'] });
    return PaginatedHttpResponseX.toPaginatedList(answer, page, newestFirst(page).pageSize);
  }

  async getNotificationsPaginated(page: number): Promise<PaginatedList<NotificationModel>> {
    const answer = await this.mainApi.getNotificationsPaginated(newestFirst(page));
    return PaginatedHttpResponseX.toPaginatedList(answer, page, newestFirst(page).pageSize);
  }

  cancelOrder(orderId: Id): Promise<void> {
    return this.mainApi.cancelOrder(orderId);
  }

  // The partner broker

  getBrisolUser(agreementNumber: string): Promise<BrisolUserModel> {
    return this.brisolApi.getBrisolUser(agreementNumber);
  }

  checkUserStatus(login: string): Promise<UserAccountModel> {
    return this.brisolApi.checkUserStatus(login);
  }

  reportDates(agreementNumber: string, timeRange: 'daily' | 'monthly'): Promise<ReportDates> {
    return this.brisolApi.reportDates(agreementNumber, { market: 'united', timeRange });
  }

  /** Takes a month as in "202403", or a day as in "20240301". */
  async downloadPdfReport(agreementNumber: string, period: string): Promise<File> {
    return pdfFile(await this.brisolApi.downloadPdfReport(agreementNumber, period));
  }

  /** The years that have a tax report. */
  getTaxReportList(clientId: Id): Promise<readonly number[]> {
    return this.brisolApi.getTaxReportList(clientId);
  }

  async downloadTaxReport(clientId: Id, year: number): Promise<File> {
    return pdfFile(await this.brisolApi.downloadTaxReport(clientId, { year, company: 'AP' }));
  }

  // Top-ups

  getPortfolioRequisites(agreementNumber: string): Promise<readonly PortfolioRequisitesModel[]> {
    return this.brisolApi.getPortfolioRequisites(agreementNumber);
  }

  validateTopUp(agreementNumber: string, account: string, amount: string): Promise<PrepareModel> {
    return this.brisolApi.validateTopUp({ agreementNumber, account, amount });
  }

  topUpLink(operationId: Id): Promise<BrisolTopUpLink> {
    return this.brisolApi.topUpLink(operationId);
  }

  /** Where the client pays; null when the gateway leads nowhere. */
  async payTopUp(link: BrisolTopUpLink): Promise<string | null> {
    const fields = Object.entries(link.toJson());
    const missing = fields.find(([, value]) => value === null);
    if (missing !== undefined) throw new TypeError(`The top-up link has no ${missing[0]}`);
    const form = Object.fromEntries(fields.map(([name, value]) => [name, String(value)]));
    const { headers } = await this.payanywayApi.topUpPay(form as Parameters<PayanywayApiService['topUpPay']>[0]);
    return headers.location ?? null;
  }
}
