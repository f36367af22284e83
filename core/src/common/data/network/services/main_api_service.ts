import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { AdviceModel } from '~/core/src/common/data/models/advice/advice_model';
import { AgreementModel } from '~/core/src/common/data/models/agreement/agreement_model';
import { AuthorModel } from '~/core/src/common/data/models/comment/author_model';
import { CommentModel } from '~/core/src/common/data/models/comment/comments';
import { ConnectionModel, type ConnectionRequest } from '~/core/src/common/data/models/connection/connection_model';
import { NewsModel, type NewsRequest } from '~/core/src/common/data/models/news/news_model';
import { NotificationModel } from '~/core/src/common/data/models/notification/notification_model';
import { OrderEstimateModel } from '~/core/src/common/data/models/order/order_estimate_model';
import { OrderModel } from '~/core/src/common/data/models/order/order_model';
import type { OrderRequest } from '~/core/src/common/data/models/order/order_request';
import { OrderBookModel } from '~/core/src/common/data/models/order_book/order_book_model';
import { PortfolioModel } from '~/core/src/common/data/models/portfolio/portfolio_model';
import { PriceAlertModel } from '~/core/src/common/data/models/price_alert/price_alert_model';
import { SymbolGraphModel } from '~/core/src/common/data/models/price_history/symbol_graph_model';
import type { SymbolGraphRequest } from '~/core/src/common/data/models/price_history/symbol_graph_request';
import { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import { SessionModel, type SessionRequest } from '~/core/src/common/data/models/session/session_model';
import { SignalModel } from '~/core/src/common/data/models/signal/signal_model';
import { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import { StrategyGraph } from '~/core/src/common/data/models/strategy_graph/strategy_graph';
import { SymbolModel } from '~/core/src/common/data/models/symbol/symbol';
import { TransactionModel } from '~/core/src/common/data/models/transaction/transaction_model';
import { UserModel } from '~/core/src/common/data/models/user/user_model';
import { WatchlistModel } from '~/core/src/common/data/models/watchlist/watchlist_model';
import { ApiService } from '~/core/src/common/data/network/api_service';
import { AuthorizedInterceptor } from '~/core/src/common/data/network/interceptors/authorized_interceptor';
import { HttpLogInterceptor } from '~/core/src/common/data/network/interceptors/http_log_interceptor';
import { NullOn404Interceptor } from '~/core/src/common/data/network/interceptors/null_on404_interceptor';
import type { PaginatedList } from '~/core/src/common/data/network/pagination';
import { serverClock } from '~/core/src/common/data/network/server_clock';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { CoreSecureStorage } from '~/core/src/common/data/storage/core_secure_storage';
import { path, present, type Query } from '~/platform/http/address';
import { HttpClient } from '~/platform/http/client';
import type { JsonObject } from '~/platform/json';
import { sl } from '~/platform/locator';
import { type Id, realText } from '~/platform/numbers';

interface PageRequest {
  readonly orderBy: string;
  /** Counted from 1. */
  readonly page: number;
  readonly pageSize: number;
}

interface WatchlistContent {
  readonly name: string;
  /** The `id`s of the instruments. */
  readonly symbols: readonly string[];
}

export interface ReportRequest {
  readonly accountId: Id;
  /** The first day, as in "2024-03-01". */
  readonly from: string;
  readonly to: string;
  /** "email" has the report sent by e-mail. */
  readonly contentType?: string | null;
}

function pageQuery({ orderBy, page, pageSize }: PageRequest): Query {
  return { pagination: true, orderby: orderBy, pagesize: pageSize, page };
}

function reportQuery({ accountId, from, to, contentType }: ReportRequest): Query {
  return present({ accountId, from, to, contenttype: contentType });
}

/** The home broker's client API. */
export class MainApiService extends ApiService {
  static create(): MainApiService {
    const interceptors = [
      new HttpLogInterceptor(),
      new AuthorizedInterceptor(sl(CoreSecureStorage), sl(CoreAppStorage)),
      new NullOn404Interceptor(),
      serverClock,
    ];
    return new MainApiService(new HttpClient({ interceptors }));
  }

  /** Pending accounts too: the path asks for them, the query for the active ones. */
  getAccounts({ orderBy = null }: { orderBy?: string | null } = {}): Promise<readonly AccountModel[]> {
    return this.records(AccountModel, {
      path: '/cloud/accounts?statuses=pending',
      query: present({ pagination: false, statuses: 'active', orderby: orderBy }),
    });
  }

  getAccountById(accountId: string): Promise<AccountModel> {
    return this.record(AccountModel, { path: path`/cloud/accounts/${accountId}` });
  }

  syncAccounts(accountId: string, minValue: number | null = null): Promise<void> {
    const query = present({ minvalue: minValue });
    return this.nothing({ method: 'POST', path: path`/cloud/accounts/${accountId}/sync`, query });
  }

  closeAll(accountId: string, minValue: number | null = null): Promise<void> {
    const query = present({ minvalue: minValue });
    return this.nothing({ method: 'POST', path: path`/cloud/accounts/${accountId}/closeall`, query });
  }

  getTransactionsByAccountPaginated(accountId: string, request: PageRequest): Promise<PaginatedList<TransactionModel>> {
    const query = pageQuery(request);
    return this.page(TransactionModel, { path: path`/cloud/accounts/${accountId}/transactions`, query }, request);
  }

  getPortfolios(status: string, strategyId: Id | null = null): Promise<readonly PortfolioModel[]> {
    const query = present({ status, strategyid: strategyId, pagination: false });
    return this.records(PortfolioModel, { path: '/cloud/portfolios', query });
  }

  startPortfolio(given: {
    strategyId: Id;
    accountId: Id;
    autoFollow: boolean;
    skipServiceCheck: boolean;
  }): Promise<void> {
    const body = {
      strategyid: given.strategyId,
      accountid: given.accountId,
      autofollow: given.autoFollow,
      skipservicecheck: given.skipServiceCheck,
    };
    return this.nothing({ method: 'POST', path: '/cloud/portfolios/start', body });
  }

  portfolioStop(portfolioId: Id): Promise<void> {
    return this.nothing({ method: 'POST', path: path`/cloud/portfolios/${portfolioId}/stop` });
  }

  /** Fails when the strategy may not be connected. */
  checkConnectionToStrategy(given: {
    strategyId: Id;
    accountId?: Id | null;
    userId?: Id | null;
    skipServiceCheck: boolean;
  }): Promise<void> {
    const { strategyId, accountId, userId, skipServiceCheck } = given;
    const body = present({ strategyId, accountId, userId, skipServiceCheck });
    return this.nothing({ method: 'POST', path: '/cloud/portfolios/check', body });
  }

  getSessions(): Promise<readonly SessionModel[]> {
    return this.records(SessionModel, { path: '/cloud/sessions' });
  }

  createSession(request: SessionRequest): Promise<SessionModel> {
    return this.record(SessionModel, { method: 'POST', path: '/cloud/sessions', body: request });
  }

  getConnections(): Promise<readonly ConnectionModel[]> {
    return this.records(ConnectionModel, { path: '/cloud/connections' });
  }

  createConnection(request: ConnectionRequest): Promise<ConnectionModel> {
    return this.record(ConnectionModel, { method: 'POST', path: '/cloud/connections', body: request });
  }

  updateConnection(connectionId: string, request: ConnectionRequest): Promise<void> {
    return this.nothing({ method: 'PUT', path: path`/cloud/connections/${connectionId}`, body: request });
  }

  sendCommand(command: JsonObject): Promise<void> {
    return this.nothing({ method: 'POST', path: '/cloud/commands', body: command });
  }

  estimateOrder(order: OrderRequest): Promise<OrderEstimateModel> {
    return this.record(OrderEstimateModel, {
      method: 'POST',
      path: path`/cloud/accounts/${order.accountId}/orders/estimate`,
      body: order,
    });
  }

  createOrder(order: OrderRequest): Promise<void> {
    return this.nothing({ method: 'POST', path: path`/cloud/accounts/${order.accountId}/orders`, body: order });
  }

  cancelOrder(orderId: Id): Promise<void> {
    return this.nothing({ method: 'DELETE', path: path`/cloud/orders/${orderId}` });
  }

  getOrdersPaginated(request: PageRequest & { origins: readonly string[] }): Promise<PaginatedList<OrderModel>> {
    const query = { ...pageQuery(request), origins: request.origins };
    return this.page(OrderModel, { path: '/cloud/orders', query }, request);
  }

  getSymbol(symbolId: string): Promise<SymbolModel> {
    return this.record(SymbolModel, { path: path`/marketdata/symbols/${symbolId}` });
  }

  getSnapshot(symbolId: string): Promise<SymbolSnapshotModel> {
    return this.record(SymbolSnapshotModel, { path: path`/marketdata/symbols/${symbolId}/snapshot` });
  }

  /** Takes the instruments' `id`s joined by commas. */
  getSnapshotsByIds(symbolIds: string): Promise<readonly SymbolSnapshotModel[]> {
    return this.records(SymbolSnapshotModel, { path: path`/marketdata/symbols/${symbolIds}/snapshots` });
  }

  getSymbolSnapshots(given: {
    market?: string | null;
    orderBy?: string | null;
    pageSize?: number | null;
    pagination?: boolean | null;
    /** The instruments' `id`s joined by commas. */
    symbols?: string | null;
  }): Promise<readonly SymbolSnapshotModel[]> {
    const { market, orderBy, pageSize, pagination, symbols } = given;
    const query = present({ market, orderby: orderBy, pagesize: pageSize, pagination, symbols });
    return this.records(SymbolSnapshotModel, { path: '/marketdata/symbols/snapshots', query });
  }

  getSymbolSnapshotsPaginated(
    given: Omit<PageRequest, 'orderBy'> & {
      market: string;
      orderBy?: string | null;
      type?: string | null;
      search?: string | null;
    },
  ): Promise<PaginatedList<SymbolSnapshotModel>> {
    const { market, orderBy, pageSize, page, type, search } = given;
    const query = present({ market, orderby: orderBy, pagesize: pageSize, pagination: true, page, type, search });
    return this.page(SymbolSnapshotModel, { path: '/marketdata/symbols/snapshots', query }, given);
  }

  getMarketSymbols(given: {
    pageSize: number;
    pagination: boolean;
    orderBy?: string | null;
    search?: string | null;
    type?: string | null;
    expired?: boolean | null;
  }): Promise<readonly SymbolModel[]> {
    const { pageSize, pagination, orderBy, search, type, expired } = given;
    const query = present({ pagesize: pageSize, pagination, orderby: orderBy, search, type, expired });
    return this.records(SymbolModel, { path: '/marketdata/symbols', query });
  }

  getHistData(symbolId: string, request: SymbolGraphRequest): Promise<SymbolGraphModel | null> {
    return this.optionalRecord(SymbolGraphModel, {
      path: path`/marketdata/symbols/${symbolId}/histdata`,
      query: request.toJson(),
      extra: { nullOn404: true },
    });
  }

  getOrderBook(symbolId: string): Promise<OrderBookModel | null> {
    return this.optionalRecord(OrderBookModel, {
      path: path`/marketdata/symbols/${symbolId}/orderbook`,
      extra: { nullOn404: true },
    });
  }

  getNews(symbolId: string, request: NewsRequest): Promise<readonly NewsModel[]> {
    const query = request.toJson() as Query;
    return this.records(NewsModel, { path: path`/marketdata/symbols/${symbolId}/news`, query });
  }

  getWatchlists(query: Query = {}): Promise<readonly WatchlistModel[]> {
    return this.records(WatchlistModel, { path: '/watchlists', query });
  }

  /** Null once another device has removed it. */
  getWatchlistById(watchlistId: Id): Promise<WatchlistModel | null> {
    return this.optionalRecord(WatchlistModel, {
      path: path`/watchlists/${watchlistId}`,
      extra: { nullOn404: true },
    });
  }

  createWatchlist(content: WatchlistContent): Promise<WatchlistModel> {
    return this.record(WatchlistModel, { method: 'POST', path: '/watchlists', body: content });
  }

  updateWatchlist(watchlistId: Id, content: WatchlistContent): Promise<void> {
    return this.nothing({ method: 'PUT', path: path`/watchlists/${watchlistId}`, body: content });
  }

  getPriceAlerts(
    given: PageRequest & { active: boolean; symbol?: string | null },
  ): Promise<PaginatedList<PriceAlertModel>> {
    const { symbol, active, page, pageSize, orderBy } = given;
    const query = present({ symbol, active, page, pagesize: pageSize, pagination: true, orderby: orderBy });
    return this.page(PriceAlertModel, { path: '/marketdata/pricealerts', query }, given);
  }

  createPriceAlert(given: {
    symbol: string;
    /** What the instrument costs now. */
    createPrice: number;
    price: number;
  }): Promise<PriceAlertModel> {
    const symbol = JSON.stringify(given.symbol);
    const [price, createPrice] = [given.price, given.createPrice].map(realText);
    return this.record(PriceAlertModel, {
      method: 'POST',
      path: '/marketdata/pricealerts',
      // Written out, because a whole price has to keep its fraction: 100.0.
      body: `{"symbol":${symbol},"price":${price},"createPrice":${createPrice},"active":true}`,
    });
  }

  /** Does nothing where another device has removed it already. */
  deletePriceAlert(priceAlertId: Id): Promise<void> {
    return this.nothing({
      method: 'DELETE',
      path: path`/marketdata/pricealerts/${priceAlertId}`,
      extra: { nullOn404: true },
    });
  }

  getAvailableStrategies(given: {
    type?: string | null;
    tags?: readonly string[] | null;
    statuses?: readonly string[] | null;
    pageSize?: number | null;
    pagination?: boolean | null;
    orderBy?: string | null;
  }): Promise<readonly StrategyModel[]> {
    const { type, tags, statuses, pageSize, pagination, orderBy } = given;
    const query = present({ type, tags, statuses, pagesize: pageSize, pagination, orderby: orderBy });
    return this.records(StrategyModel, { path: '/autofollow/strategies', query });
  }

  getStrategy(strategyId: Id): Promise<StrategyModel> {
    return this.record(StrategyModel, { path: path`/autofollow/strategies/${strategyId}` });
  }

  getStrategyGraph(
    strategyId: Id,
    given: { count: number; from: string; withoutFees?: boolean | null },
  ): Promise<StrategyGraph> {
    const query = present({ count: given.count, from: given.from, withoutfees: given.withoutFees });
    return this.record(StrategyGraph, { path: path`/autofollow/strategies/${strategyId}/equitypct`, query });
  }

  getStrategySignals(
    strategyId: Id,
    given: { valid: boolean; pageSize: number; pagination: boolean; orderBy: string },
  ): Promise<readonly SignalModel[]> {
    const { valid, pageSize, pagination, orderBy } = given;
    const query = { valid, pagesize: pageSize, pagination, orderby: orderBy };
    return this.records(SignalModel, { path: path`/autofollow/strategies/${strategyId}/signals`, query });
  }

  getStrategyComments(strategyId: Id): Promise<readonly CommentModel[]> {
    return this.records(CommentModel, { path: path`/autofollow/strategies/${strategyId}/comments` });
  }

  getAuthors(): Promise<readonly AuthorModel[]> {
    return this.records(AuthorModel, { path: '/autofollow/authors' });
  }

  getAdvicesPaginated(request: PageRequest): Promise<PaginatedList<AdviceModel>> {
    return this.page(AdviceModel, { path: '/autofollow/advices', query: pageQuery(request) }, request);
  }

  acceptAdvice(adviceId: Id): Promise<void> {
    return this.nothing({ method: 'PUT', path: path`/autofollow/advices/${adviceId}/accept` });
  }

  declineAdvice(adviceId: Id): Promise<void> {
    return this.nothing({ method: 'PUT', path: path`/autofollow/advices/${adviceId}/decline` });
  }

  acceptAll(): Promise<void> {
    return this.nothing({ method: 'PUT', path: '/autofollow/advices/acceptall' });
  }

  getInvestProfile(userId: Id): Promise<UserModel> {
    return this.record(UserModel, { path: path`/client/users/${userId}` });
  }

  getUserAgreements(): Promise<readonly AgreementModel[]> {
    return this.records(AgreementModel, { path: '/client/agreements?statuses=pending&statuses=active' });
  }

  getAgreements(userId: Id): Promise<readonly AgreementModel[]> {
    return this.records(AgreementModel, {
      path: path`/client/users/${userId}/agreements?statuses=pending&statuses=active&statuses=blocked`,
    });
  }

  getAgreementsById(agreementId: Id): Promise<AgreementModel> {
    return this.record(AgreementModel, { path: path`/client/agreements/${agreementId}` });
  }

  getNotificationsPaginated(request: PageRequest): Promise<PaginatedList<NotificationModel>> {
    return this.page(NotificationModel, { path: '/client/notifications', query: pageQuery(request) }, request);
  }

  loadReportTrades(request: ReportRequest): Promise<Uint8Array<ArrayBuffer>> {
    return this.bytes({ path: '/report/trades', query: reportQuery(request) });
  }

  loadReportAdvices(request: ReportRequest): Promise<Uint8Array<ArrayBuffer>> {
    return this.bytes({ path: '/report/advices', query: reportQuery(request) });
  }

  /** A refusal must not undo the registration. */
  applyPromo(userId: string, promoCode: string): Promise<void> {
    const body = { promocode: promoCode };
    const extra = { mayBeRefused: true };
    return this.nothing({ method: 'PUT', path: path`/client/users/${userId}/applypromocode`, body, extra });
  }

  changeLocale(culture: string, userId: string): Promise<void> {
    return this.nothing({ method: 'PUT', path: path`/client/users/${userId}/culture`, query: { culture } });
  }
}
