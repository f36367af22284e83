import type { Account } from './accounts.ts';
import type { Notice, Order, Transaction } from './client.ts';
import { daysAgo } from './dates.ts';
import { filledText, money } from './notices.ts';
import { round, seeded } from './random.ts';

const ORDERS = 68;
const DAYS_BETWEEN = 4;

/** The orders that led to what the accounts hold, and some that came to nothing; newest first. */
export function pastOrders(accounts: readonly Account[], nextId: () => number): Order[] {
  const next = seeded('orders');
  const held = accounts.flatMap((account) => account.holdings.map((holding) => ({ account, holding })));
  return Array.from({ length: ORDERS }, (_, index): Order => {
    const { account, holding } = held[index % held.length] as (typeof held)[number];
    return {
      orderId: nextId(),
      commandId: nextId(),
      adviceId: null,
      account,
      instrument: holding.instrument,
      kind: next() < 0.4 ? 'Limit' : 'Market',
      buy: next() < 0.8,
      shares: Math.ceil(holding.shares * (0.2 + next() * 0.5)),
      price: round(holding.averagePrice * (0.97 + next() * 0.06)),
      at: daysAgo(0.3 + index * DAYS_BETWEEN + next()),
      status: next() < 0.12 ? 'Canceled' : 'Filled',
      message: null,
    };
  });
}

/** A deposit each month, and what the holdings paid; newest first. */
export function pastTransactions(accounts: readonly Account[], nextId: () => number): Transaction[] {
  const next = seeded('transactions');
  const transactions = accounts.flatMap((account) =>
    account.holdings.flatMap(({ instrument, shares, averagePrice }, index): Transaction[] =>
      [0, 1, 2, 3].map((quarter) => ({
        transactionId: nextId(),
        account,
        kind: quarter === 0 ? 'Deposit' : instrument.kind === 'Bond' ? 'Coupon' : 'Dividend',
        amount: round(quarter === 0 ? averagePrice * shares : averagePrice * shares * 0.008),
        currency: instrument.currency,
        at: daysAgo(2 + quarter * 91 + index * 5 + next()),
        comment: quarter === 0 ? 'Bank transfer' : instrument.name,
      })),
    ),
  );
  return transactions.sort((one, other) => other.at.localeCompare(one.at));
}

/** What the client was told of all that; newest first. */
export function pastNotices(
  orders: readonly Order[],
  transactions: readonly Transaction[],
  nextId: () => number,
): Notice[] {
  const ofOrders = orders
    .filter(({ status }) => status === 'Filled')
    .map((order) => ({ at: order.at, kind: 'OrderFilled', message: filledText(order, order.price) }));
  const ofTransactions = transactions.map(({ at, kind, amount, currency, comment }) => ({
    at,
    kind,
    message: kind === 'Deposit' ? `Received ${money(amount, currency)}` : `${comment} paid ${money(amount, currency)}`,
  }));
  return [...ofOrders, ...ofTransactions]
    .sort((one, other) => one.at.localeCompare(other.at))
    .map((notice) => ({ ...notice, notificationId: nextId() }))
    .reverse();
}
