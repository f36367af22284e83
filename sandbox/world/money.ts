import { Refusal } from '../refusal.ts';
import { type Account, addCash, cashIn } from './accounts.ts';
import type { Client, TransactionKind } from './client.ts';
import { bankRate } from './currencies.ts';
import { now } from './dates.ts';
import { money, notify } from './notices.ts';
import type { World } from './world.ts';

function book(
  world: World,
  client: Client,
  account: Account,
  { kind, amount, currency, comment }: { kind: TransactionKind; amount: number; currency: string; comment: string },
): void {
  addCash(account, currency, amount);
  client.transactions.unshift({
    transactionId: world.nextId(),
    account,
    kind,
    amount,
    currency,
    at: now(),
    comment,
  });
  world.announce(client, 'AccountUpdated', 'account', account);
}

function requireCash(account: Account, currency: string, amount: number): void {
  if (!(amount > 0)) throw new Refusal(6002, 'The amount is not valid');
  if (cashIn(account, currency) < amount) throw new Refusal(6001, 'Insufficient funds', { type: 'InsufficientFunds' });
}

export function topUp(world: World, client: Client, account: Account, amount: number, currency: string): void {
  book(world, client, account, { kind: 'Deposit', amount, currency, comment: 'Card top-up' });
  notify(world, client, 'Deposit', `Account №${account.code} was topped up by ${money(amount, currency)}`);
}

export function withdraw(world: World, client: Client, account: Account, amount: number, currency: string): void {
  requireCash(account, currency, amount);
  book(world, client, account, { kind: 'Withdrawal', amount: -amount, currency, comment: 'To a bank account' });
  notify(world, client, 'Withdrawal', `${money(amount, currency)} are on their way to your bank`);
}

export function transfer(
  world: World,
  client: Client,
  from: Account,
  to: Account,
  amount: number,
  currency: string,
): void {
  requireCash(from, currency, amount);
  book(world, client, from, { kind: 'Withdrawal', amount: -amount, currency, comment: `To account №${to.code}` });
  book(world, client, to, { kind: 'Deposit', amount, currency, comment: `From account №${from.code}` });
}

export function exchange(
  world: World,
  client: Client,
  account: Account,
  sold: string,
  bought: string,
  amount: number,
): void {
  requireCash(account, sold, amount);
  const rate = bankRate(sold, bought);
  if (rate === null) throw new Refusal(6003, 'The bank does not trade these currencies');
  const comment = `Conversion ${sold} → ${bought}`;
  book(world, client, account, { kind: 'Withdrawal', amount: -amount, currency: sold, comment });
  book(world, client, account, { kind: 'Deposit', amount: amount * rate, currency: bought, comment });
}
