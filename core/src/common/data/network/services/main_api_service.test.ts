import { expect, it } from 'vitest';
import { ConnectionRequest } from '~/core/src/common/data/models/connection/connection_model';
import { NewsRequest } from '~/core/src/common/data/models/news/news_model';
import { OrderRequest } from '~/core/src/common/data/models/order/order_request';
import { SymbolGraphRequest } from '~/core/src/common/data/models/price_history/symbol_graph_request';
import { SessionRequest } from '~/core/src/common/data/models/session/session_model';
import { DateTime } from '~/platform/date_time';
import { operate } from '~/platform/testing/wire';
import { MainApiService } from './main_api_service';

const page = { orderBy: 'timestamp desc', page: 2, pageSize: 50 };
const binding = { login: 'refresh', password: 'access', sessionId: 7 };
const order = new OrderRequest({ accountId: 42, type: 'limit', buy: true, shares: 3, symbol: 'SBER' });
const report = { accountId: 42, from: '2024-03-01', to: '2024-03-31' };
const historyOf = (from: DateTime | null) => new SymbolGraphRequest({ timeframe: '1D', from });

it.each<[result: string, request: string, call: (api: MainApiService) => Promise<unknown>]>([
  // Accounts and portfolios
  [
    'AccountModel[]',
    'GET /cloud/accounts?statuses=pending&pagination=false&statuses=active',
    (api) => api.getAccounts(),
  ],
  [
    'AccountModel[]',
    'GET /cloud/accounts?statuses=pending&pagination=false&statuses=active&orderby=value+desc%2Ctypeid',
    (api) => api.getAccounts({ orderBy: 'value desc,typeid' }),
  ],
  ['AccountModel', 'GET /cloud/accounts/42', (api) => api.getAccountById('42')],
  ['nothing', 'POST /cloud/accounts/42/sync?minvalue=1000', (api) => api.syncAccounts('42', 1000)],
  ['nothing', 'POST /cloud/accounts/42/closeall', (api) => api.closeAll('42')],
  [
    'page of TransactionModel',
    'GET /cloud/accounts/42/transactions?pagination=true&orderby=timestamp+desc&pagesize=50&page=2',
    (api) => api.getTransactionsByAccountPaginated('42', page),
  ],
  ['PortfolioModel[]', 'GET /cloud/portfolios?status=active&pagination=false', (api) => api.getPortfolios('active')],
  [
    'PortfolioModel[]',
    'GET /cloud/portfolios?status=active&strategyid=5&pagination=false',
    (api) => api.getPortfolios('active', 5),
  ],
  [
    'nothing',
    'POST /cloud/portfolios/start {"strategyid":5,"accountid":42,"autofollow":false,"skipservicecheck":true}',
    (api) => api.startPortfolio({ strategyId: 5, accountId: 42, autoFollow: false, skipServiceCheck: true }),
  ],
  ['nothing', 'POST /cloud/portfolios/9/stop', (api) => api.portfolioStop(9)],
  [
    'nothing',
    'POST /cloud/portfolios/check {"strategyId":5,"skipServiceCheck":false}',
    (api) => api.checkConnectionToStrategy({ strategyId: 5, skipServiceCheck: false }),
  ],
  [
    'nothing',
    'POST /cloud/portfolios/check {"strategyId":5,"accountId":42,"userId":1,"skipServiceCheck":true}',
    (api) => api.checkConnectionToStrategy({ skipServiceCheck: true, strategyId: 5, accountId: 42, userId: 1 }),
  ],
  // Sessions, connections and commands
  ['SessionModel[]', 'GET /cloud/sessions', (api) => api.getSessions()],
  [
    'SessionModel',
    'POST /cloud/sessions {"userId":1,"mode":"Automatic","status":"None"}',
    (api) => api.createSession(new SessionRequest({ userId: 1, mode: 'Automatic', status: 'None' })),
  ],
  ['ConnectionModel[]', 'GET /cloud/connections', (api) => api.getConnections()],
  [
    'ConnectionModel',
    'POST /cloud/connections {"connectorId":2,"sessionId":7,"login":"refresh","password":"access","active":true,"connectionString":"ALL_AGREEMENTS"}',
    (api) => api.createConnection(ConnectionRequest.prod(binding)),
  ],
  [
    'nothing',
    'PUT /cloud/connections/12 {"connectorId":2,"sessionId":7,"login":"refresh","password":"access","active":true,"connectionString":"SANDBOX;ALL_AGREEMENTS"}',
    (api) => api.updateConnection('12', ConnectionRequest.dev(binding)),
  ],
  ['nothing', 'POST /cloud/commands {"type":"X"}', (api) => api.sendCommand({ type: 'X' })],
  // Orders
  [
    'OrderEstimateModel',
    'POST /cloud/accounts/42/orders/estimate {"AccountId":42,"Type":"Limit","Buy":true,"Price":0,"Shares":3,"Symbol":"SBER"}',
    (api) => api.estimateOrder(order),
  ],
  [
    'nothing',
    'POST /cloud/accounts/42/orders {"AccountId":42,"Type":"Market","Buy":true,"Price":98.5,"Shares":3,"Symbol":"SBER"}',
    (api) => api.createOrder(order.copyWith({ type: 'market', price: 98.5 })),
  ],
  ['nothing', 'DELETE /cloud/orders/7', (api) => api.cancelOrder(7)],
  [
    'page of OrderModel',
    'GET /cloud/orders?pagination=true&orderby=timestamp+desc&pagesize=50&page=2&origins=autoconsult&origins=user',
    (api) => api.getOrdersPaginated({ ...page, origins: ['autoconsult', 'user'] }),
  ],
  // Market data
  ['SymbolModel', 'GET /marketdata/symbols/BRK%2FB', (api) => api.getSymbol('BRK/B')],
  ['SymbolSnapshotModel', 'GET /marketdata/symbols/SBER/snapshot', (api) => api.getSnapshot('SBER')],
  ['SymbolSnapshotModel[]', 'GET /marketdata/symbols/SBER,GAZP/snapshots', (api) => api.getSnapshotsByIds('SBER,GAZP')],
  [
    'SymbolSnapshotModel[]',
    'GET /marketdata/symbols/snapshots?symbols=SBER%2CGAZP',
    (api) => api.getSymbolSnapshots({ symbols: 'SBER,GAZP' }),
  ],
  [
    'SymbolSnapshotModel[]',
    'GET /marketdata/symbols/snapshots?market=MOEX&orderby=changepct+desc&pagesize=3&pagination=true',
    (api) => api.getSymbolSnapshots({ pagination: true, market: 'MOEX', orderBy: 'changepct desc', pageSize: 3 }),
  ],
  [
    'page of SymbolSnapshotModel',
    'GET /marketdata/symbols/snapshots?market=MOEX&orderby=timestamp+desc&pagesize=50&pagination=true&page=2&type=Bond&search=a',
    (api) => api.getSymbolSnapshotsPaginated({ ...page, market: 'MOEX', search: 'a', type: 'Bond' }),
  ],
  [
    'SymbolModel[]',
    'GET /marketdata/symbols?pagesize=5&pagination=true&orderby=rating+desc&search=a&type=Bond&expired=false',
    (api) =>
      api.getMarketSymbols({
        search: 'a',
        type: 'Bond',
        expired: false,
        orderBy: 'rating desc',
        pageSize: 5,
        pagination: true,
      }),
  ],
  [
    'SymbolGraphModel',
    'GET /marketdata/symbols/SBER/histdata?timeframe=1D&from=2024-03-01&count=10&ghost=true&interpolate=true',
    (api) => api.getHistData('SBER', historyOf(DateTime.parse('2024-03-01'))),
  ],
  ['OrderBookModel', 'GET /marketdata/symbols/SBER/orderbook', (api) => api.getOrderBook('SBER')],
  [
    'NewsModel[]',
    'GET /marketdata/symbols/SBER/news?orderby=timestamp+desc&pagesize=5&pagination=true',
    (api) => api.getNews('SBER', new NewsRequest()),
  ],
  // Watchlists and price alerts
  ['WatchlistModel[]', 'GET /watchlists', (api) => api.getWatchlists()],
  ['WatchlistModel', 'GET /watchlists/3', (api) => api.getWatchlistById(3)],
  [
    'WatchlistModel',
    'POST /watchlists {"name":"favorites","symbols":[]}',
    (api) => api.createWatchlist({ name: 'favorites', symbols: [] }),
  ],
  [
    'nothing',
    'PUT /watchlists/3 {"name":"favorites","symbols":["SBER"]}',
    (api) => api.updateWatchlist(3, { name: 'favorites', symbols: ['SBER'] }),
  ],
  [
    'page of PriceAlertModel',
    'GET /marketdata/pricealerts?symbol=SBER&active=true&page=2&pagesize=50&pagination=true&orderby=timestamp+desc',
    (api) => api.getPriceAlerts({ ...page, active: true, symbol: 'SBER' }),
  ],
  [
    'PriceAlertModel',
    'POST /marketdata/pricealerts {"symbol":"A\\"B","price":100.0,"createPrice":98.5,"active":true}',
    (api) => api.createPriceAlert({ symbol: 'A"B', createPrice: 98.5, price: 100 }),
  ],
  ['nothing', 'DELETE /marketdata/pricealerts/4', (api) => api.deletePriceAlert(4)],
  // Strategies and advices
  [
    'StrategyModel[]',
    'GET /autofollow/strategies?type=signals&statuses=published&statuses=closed&pagesize=3&pagination=true&orderby=apr',
    (api) =>
      api.getAvailableStrategies({
        statuses: ['published', 'closed'],
        type: 'signals',
        pagination: true,
        pageSize: 3,
        orderBy: 'apr',
      }),
  ],
  [
    'StrategyModel[]',
    'GET /autofollow/strategies?tags=%D0%98%D0%B4%D0%B5%D0%B8',
    (api) => api.getAvailableStrategies({ tags: ['Идеи'] }),
  ],
  ['StrategyModel', 'GET /autofollow/strategies/5', (api) => api.getStrategy(5)],
  [
    'StrategyGraph',
    'GET /autofollow/strategies/5/equitypct?count=10&from=2024-03-01',
    (api) => api.getStrategyGraph(5, { count: 10, from: '2024-03-01' }),
  ],
  [
    'StrategyGraph',
    'GET /autofollow/strategies/5/equitypct?count=10&from=2024-03-01&withoutfees=false',
    (api) => api.getStrategyGraph(5, { count: 10, from: '2024-03-01', withoutFees: false }),
  ],
  [
    'SignalModel[]',
    'GET /autofollow/strategies/5/signals?valid=true&pagesize=20&pagination=true&orderby=signalid+desc',
    (api) => api.getStrategySignals(5, { orderBy: 'signalid desc', pageSize: 20, valid: true, pagination: true }),
  ],
  ['CommentModel[]', 'GET /autofollow/strategies/5/comments', (api) => api.getStrategyComments(5)],
  ['AuthorModel[]', 'GET /autofollow/authors', (api) => api.getAuthors()],
  [
    'page of AdviceModel',
    'GET /autofollow/advices?pagination=true&orderby=timestamp+desc&pagesize=50&page=2',
    (api) => api.getAdvicesPaginated(page),
  ],
  ['nothing', 'PUT /autofollow/advices/6/accept', (api) => api.acceptAdvice(6)],
  ['nothing', 'PUT /autofollow/advices/6/decline', (api) => api.declineAdvice(6)],
  ['nothing', 'PUT /autofollow/advices/acceptall', (api) => api.acceptAll()],
  // The client's own affairs
  ['UserModel', 'GET /client/users/1', (api) => api.getInvestProfile(1)],
  ['AgreementModel[]', 'GET /client/agreements?statuses=pending&statuses=active', (api) => api.getUserAgreements()],
  [
    'AgreementModel[]',
    'GET /client/users/1/agreements?statuses=pending&statuses=active&statuses=blocked',
    (api) => api.getAgreements(1),
  ],
  ['AgreementModel', 'GET /client/agreements/8', (api) => api.getAgreementsById(8)],
  [
    'page of NotificationModel',
    'GET /client/notifications?pagination=true&orderby=timestamp+desc&pagesize=50&page=2',
    (api) => api.getNotificationsPaginated(page),
  ],
  ['bytes', 'GET /report/trades?accountId=42&from=2024-03-01&to=2024-03-31', (api) => api.loadReportTrades(report)],
  [
    'bytes',
    'GET /report/advices?accountId=42&from=2024-03-01&to=2024-03-31&contenttype=email',
    (api) => api.loadReportAdvices({ ...report, contentType: 'email' }),
  ],
  ['nothing', 'PUT /client/users/1/applypromocode {"promocode":"START"}', (api) => api.applyPromo('1', 'START')],
  ['nothing', 'PUT /client/users/1/culture?culture=ru-AM', (api) => api.changeLocale('ru-AM', '1')],
])('reads %s from %s', async (result, request, call) => {
  const isList = /\[\]$|^page/.test(result);
  expect(await operate(MainApiService, isList ? '[{}]' : '{}', call)).toEqual({ result, requests: [request] });
});

it.each<[json: string, call: (api: MainApiService) => Promise<unknown>]>([
  ['null', (api) => api.getSessions()],
  ['{}', (api) => api.getSessions()],
  ['[1]', (api) => api.getSessions()],
  ['null', (api) => api.getSymbol('SBER')],
])('refuses %s as an answer of another shape', async (json, call) => {
  await expect(operate(MainApiService, json, call)).rejects.toBeInstanceOf(TypeError);
});

it('takes an empty answer for no order book', async () => {
  expect(await operate(MainApiService, '', (api) => api.getOrderBook('SBER'))).toMatchObject({ result: 'null' });
});

it('counts an order as placed, whatever the answer holds', async () => {
  expect(await operate(MainApiService, '{"orderId":', (api) => api.createOrder(order))).toMatchObject({
    result: 'nothing',
  });
});

it.each([
  [{ shares: 1.5 }, 'OrderRequest "Shares": expected a whole number'],
  [{ price: Number.NaN }, 'OrderRequest "Price": expected a finite number'],
])('places no order with %o', async (odd, reason) => {
  const placing = operate(MainApiService, '{}', (api) => api.createOrder(order.copyWith(odd)));
  await expect(placing).rejects.toThrow(reason);
});
