import { type Account, addCash } from './accounts.ts';
import type { Client, Transaction } from './client.ts';
import { now } from './dates.ts';
import type { World } from './world.ts';

type Booking = Pick<Transaction, 'kind' | 'amount' | 'currency' | 'comment'>;

/** Moves money, and lists that among the client's transactions. */
export function book(world: World, client: Client, account: Account, booking: Booking): void {
  addCash(account, booking.currency, booking.amount);
  client.transactions.unshift({ ...booking, transactionId: world.nextId(), account, at: now() });
  world.announce(client, 'AccountUpdated', 'account', account);
}

/** Turns money of one currency into another, at a rate in units bought for one unit sold. */
export function convert(
  world: World,
  client: Client,
  account: Account,
  { sold, bought, amount, rate }: Record<'sold' | 'bought', string> & Record<'amount' | 'rate', number>,
): void {
  const comment = `${sold} → ${bought}`;
  book(world, client, account, { kind: 'Withdrawal', amount: -amount, currency: sold, comment });
  book(world, client, account, { kind: 'Deposit', amount: amount * rate, currency: bought, comment });
}
