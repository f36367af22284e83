import { empty, json, type RoutesFor } from '../backend.ts';
import { textIn } from '../languages.ts';
import { itemBy } from '../lookup.ts';
import { page } from '../paging.ts';
import { type Account, cashIn, cashValue, type Holding, holdingValue, valuation } from '../world/accounts.ts';
import { type Client, type Transaction, tradedAccounts } from '../world/client.ts';
import { currencyIds, worth } from '../world/currencies.ts';
import { dateOf, now } from '../world/dates.ts';
import { closeAll, synchronise } from '../world/following.ts';
import { logoOf } from '../world/logos.ts';
import { blockedCash, freeCash } from '../world/orders.ts';
import { round } from '../world/random.ts';
import type { World } from '../world/world.ts';

/** Ignores the sign of `whole`: the cost of shares that were sold short is negative. */
const percentOf = (part: number, whole: number) => (whole === 0 ? 0 : round((part / Math.abs(whole)) * 100));

/** The parts of a whole in percent, rounded so that they still add up to 100. */
function sizesOf(values: readonly number[]): readonly number[] {
  const total = values.reduce((sum, value) => sum + value, 0);
  let reached = 0;
  let told = 0;
  return values.map((value) => {
    reached += value;
    const size = round(percentOf(reached, total) - told);
    told += size;
    return size;
  });
}

function writePosition(world: World, account: Account, holding: Holding) {
  const { instrument, shares, averagePrice } = holding;
  const { price, at } = world.market.quote(instrument);
  const value = holdingValue(holding, price, account.currency);
  const cost = holdingValue(holding, averagePrice, account.currency);
  return {
    marketCode: instrument.ticker,
    symbol: instrument.id,
    symbolName: instrument.name,
    shares,
    price,
    timestamp: at,
    profitLoss: round(value - cost),
    profitLossPct: percentOf(value - cost, cost),
    value,
    securitytype: instrument.kind,
    image: logoOf(instrument),
  };
}

function writeCurrency(account: Account, currency: string, amount: number) {
  return {
    marketCode: currency,
    symbol: currency,
    symbolName: currency,
    shares: amount,
    price: round(worth(1, currency, account.currency), 8),
    timestamp: now(),
    profitLoss: 0,
    profitLossPct: 0,
    value: cashValue(amount, currency, account.currency),
    securitytype: 'Currency',
    image: null,
  };
}

/** What the client has taken out of an account today, beyond what they have put in, in its currency. */
function takenToday({ transactions }: Client, account: Account): number {
  const today = dateOf(now());
  let taken = 0;
  for (const { at, kind, amount, currency, account: moved } of transactions) {
    if (dateOf(at) !== today) break;
    const isMove = kind === 'Withdrawal' || kind === 'Deposit';
    if (isMove && moved === account) taken -= cashValue(amount, currency, account.currency);
  }
  return Math.max(0, taken);
}

export function writeAccount(world: World, client: Client, account: Account) {
  const { value, change, profit, invested } = valuation(account, world.market);
  const agreement = client.agreements.find(({ agreementId }) => agreementId === account.agreementId);
  const positions = [
    ...account.holdings.map((holding) => writePosition(world, account, holding)),
    ...Object.entries(account.cash)
      .filter(([currency, amount]) => amount !== 0 && currency !== account.currency)
      .map(([currency, amount]) => writeCurrency(account, currency, amount)),
  ].sort((one, other) => other.value - one.value);
  // Money in the account's own currency is not among the positions, but counts for their percentages.
  const ownCash = cashIn(account, account.currency);
  const sizes = sizesOf([...positions.map((position) => position.value), ownCash]);
  return {
    accountId: account.accountId,
    userId: client.userId,
    userLogin: `+${client.phone}`,
    sessionId: client.sessions[0]?.sessionId ?? null,
    marketName: account.market,
    type: account.iis ? 'IIS' : 'Brokerage',
    typeId: account.iis ? 2 : 1,
    status: account.status,
    statusId: account.status === 'Active' ? 1 : 2,
    currency: account.currency,
    currencyId: currencyIds[account.currency],
    account: account.code,
    value: round(value),
    cash: freeCash(client, account, account.currency),
    blocked: round(blockedCash(client, account, account.currency)),
    change: round(change),
    // Else an account that was emptied today would have lost or gained everything.
    changePercent: percentOf(change, round(value - change + takenToday(client, account))),
    profitLoss: round(profit),
    profitLossPct: percentOf(profit, invested),
    leverage: 1,
    marginLevel: 0,
    positions: positions.map((position, index) => ({ ...position, size: sizes[index] })),
    timestamp: now(),
    comments: null,
    demo: false,
    iis: account.iis,
    agreement: agreement?.number ?? null,
    agreementId: account.agreementId,
  };
}

const transactionKinds = ['Unknown', 'Deposit', 'Withdrawal', 'Tax', 'Dividend', 'Coupon', 'Par', 'Commission'];

function writeTransaction(
  { culture }: Client,
  { transactionId, account, amount, kind, at, comment, currency }: Transaction,
) {
  return {
    transactionId,
    accountId: account.accountId,
    account: account.code,
    amount: round(amount),
    type: kind,
    typeId: transactionKinds.indexOf(kind),
    status: 'Completed',
    statusId: 1,
    timestamp: at,
    comment: textIn(culture, comment),
    externalId: null,
    currency,
  };
}

export function accountOf(client: Client, accountId: unknown): Account {
  return itemBy(tradedAccounts(client), 'accountId', accountId);
}

export const accountRoutes = (world: World): RoutesFor<Client> => ({
  'GET /cloud/accounts': (request, client) => {
    const statuses = request.url.searchParams.getAll('statuses');
    const accounts = tradedAccounts(client).filter(({ status }) => statuses.includes(status.toLowerCase()));
    const rows = accounts.map((account) => writeAccount(world, client, account));
    // Sums in different currencies compare by what they are worth.
    return page(request, rows, (row, key) => (key === 'value' ? worth(row.value, row.currency, 'USD') : row[key]));
  },

  'GET /cloud/accounts/:id': ({ params }, client) => json(writeAccount(world, client, accountOf(client, params.id))),

  'GET /cloud/accounts/:id/transactions': (request, client) => {
    const account = accountOf(client, request.params.id);
    const transactions = client.transactions.filter((transaction) => transaction.account === account);
    return page(
      request,
      transactions.map((transaction) => writeTransaction(client, transaction)),
    );
  },

  'POST /cloud/accounts/:id/sync': ({ params }, client) => {
    synchronise(world, client, accountOf(client, params.id));
    return empty();
  },

  'POST /cloud/accounts/:id/closeall': ({ params }, client) => {
    closeAll(world, client, accountOf(client, params.id));
    return empty();
  },
});
