import { textIn } from '../languages.ts';
import type { Account } from './accounts.ts';
import type { Notice, Order, Transaction } from './client.ts';
import { officeHour } from './dates.ts';
import { unitCost } from './instruments.ts';
import type { Market } from './market.ts';
import { filledText, money, paidText, topUpText } from './notices.ts';
import { COMMISSION } from './orders.ts';
import { payoutDays, payoutOf } from './payouts.ts';
import { closeOn } from './price_history.ts';
import { round, seeded } from './random.ts';

const ORDERS = 68;
const DAYS_BETWEEN = 4;
const MONTHS = 12;

/** Orders for what the accounts hold, and some that came to nothing; newest first. */
export function pastOrders(accounts: readonly Account[], market: Market, nextId: () => number): Order[] {
  const next = seeded('orders');
  const held = accounts.flatMap((account) => account.holdings.map((holding) => ({ account, holding })));
  return Array.from({ length: ORDERS }, (_, index): Order => {
    const { account, holding } = held[index % held.length] as (typeof held)[number];
    const at = officeHour(1 + index * DAYS_BETWEEN, next);
    return {
      orderId: nextId(),
      commandId: nextId(),
      adviceId: null,
      account,
      instrument: holding.instrument,
      kind: next() < 0.4 ? 'Limit' : 'Market',
      buy: next() < 0.8,
      shares: Math.max(1, Math.floor(holding.shares * (0.2 + next() * 0.3))),
      price: closeOn(market.quote(holding.instrument), at),
      at,
      status: next() < 0.12 ? 'Canceled' : 'Filled',
      message: null,
    };
  });
}

/** Has each holding cost what its past orders paid on average. */
export function priceHoldings(accounts: readonly Account[], orders: readonly Order[]): void {
  for (const account of accounts) {
    for (const holding of account.holdings) {
      const bought = orders.filter(
        (order) =>
          order.account === account &&
          order.instrument === holding.instrument &&
          order.buy &&
          order.status === 'Filled',
      );
      const shares = bought.reduce((sum, order) => sum + order.shares, 0);
      if (shares > 0)
        holding.averagePrice = bought.reduce((sum, order) => sum + order.shares * order.price, 0) / shares;
    }
  }
}

/** A deposit each month, what the holdings paid in the last months, and what the orders cost; newest first. */
export function pastTransactions(
  accounts: readonly Account[],
  orders: readonly Order[],
  nextId: () => number,
): Transaction[] {
  const next = seeded('transactions');
  const bankTransfer = { ru: 'Банковский перевод', en: 'Bank transfer', hy: 'Բանկային փոխանցում' };
  const transactions = accounts.flatMap((account): Transaction[] => {
    const invested = account.holdings.reduce(
      (sum, { instrument, shares, averagePrice }) => sum + unitCost(instrument, averagePrice) * shares,
      0,
    );
    const deposits = Array.from({ length: invested > 0 ? MONTHS : 0 }, (_, month) => ({
      kind: 'Deposit' as const,
      amount: Number((invested / MONTHS).toPrecision(2)),
      currency: account.currency,
      at: officeHour(5 + month * 30.4, next),
      comment: bankTransfer,
    }));
    const payments = account.holdings.flatMap(({ instrument, shares }) =>
      payoutDays(instrument).map((days) => ({
        kind: instrument.kind === 'Bond' ? ('Coupon' as const) : ('Dividend' as const),
        amount: round(payoutOf(instrument) * shares),
        currency: instrument.currency,
        at: officeHour(days, next),
        comment: instrument.name,
      })),
    );
    return [...deposits, ...payments].map((one) => ({ transactionId: nextId(), account, ...one }));
  });
  const commissions = orders
    .filter(({ status }) => status === 'Filled')
    .map(({ account, instrument, price, shares, at }) => ({
      transactionId: nextId(),
      account,
      kind: 'Commission' as const,
      amount: -unitCost(instrument, price) * shares * COMMISSION,
      currency: instrument.currency,
      at,
      comment: instrument.name,
    }));
  return [...transactions, ...commissions].sort((one, other) => other.at.localeCompare(one.at));
}

/** The notifications about those orders and transactions; newest first. */
export function pastNotices(
  orders: readonly Order[],
  transactions: readonly Transaction[],
  nextId: () => number,
): Notice[] {
  const ofOrders = orders
    .filter(({ status }) => status === 'Filled')
    .map((order) => ({ at: order.at, kind: 'OrderFilled', message: filledText(order, order.price) }));
  const paid = transactions.filter(({ kind }) => kind !== 'Commission');
  const ofTransactions = paid.map(({ account, at, kind, amount, currency, comment }) => {
    const sum = money(amount, currency);
    const message = kind === 'Deposit' ? topUpText(account, sum) : paidText(textIn('en', comment), sum);
    return { at, kind, message };
  });
  return [...ofOrders, ...ofTransactions]
    .sort((one, other) => one.at.localeCompare(other.at))
    .map((notice) => ({ ...notice, notificationId: nextId() }))
    .reverse();
}
