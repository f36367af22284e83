import type { Text } from '../languages.ts';
import { Refusal } from '../refusal.ts';
import { type Account, addCash, cashIn } from './accounts.ts';
import type { Client, TransactionKind } from './client.ts';
import { bankRate } from './currencies.ts';
import { now } from './dates.ts';
import { changeMoney } from './following.ts';
import { money, notify, topUpText } from './notices.ts';
import { blockedCash } from './orders.ts';
import { round } from './random.ts';
import type { World } from './world.ts';

function book(
  world: World,
  client: Client,
  account: Account,
  { kind, amount, currency, comment }: { kind: TransactionKind; amount: number; currency: string; comment: Text },
): void {
  changeMoney(world, client, account, () => addCash(account, currency, amount));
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

/** The cash that no waiting order has set aside. */
export function freeCash(client: Client, account: Account, currency: string): number {
  return round(cashIn(account, currency) - blockedCash(client, account, currency));
}

function requireCash(client: Client, account: Account, currency: string, amount: number): void {
  if (!(amount > 0)) throw new Refusal(6002, 'The amount is not valid');
  if (freeCash(client, account, currency) < amount)
    throw new Refusal(6001, 'Insufficient funds', { type: 'InsufficientFunds' });
}

export function topUp(world: World, client: Client, account: Account, amount: number, currency: string): void {
  const comment = { ru: 'Пополнение картой', en: 'Card top-up', hy: 'Համալրում քարտով' };
  book(world, client, account, { kind: 'Deposit', amount, currency, comment });
  notify(world, client, 'Deposit', topUpText(account, money(amount, currency)));
}

export function withdraw(world: World, client: Client, account: Account, amount: number, currency: string): void {
  requireCash(client, account, currency, amount);
  const comment = { ru: 'На банковский счёт', en: 'To a bank account', hy: 'Բանկային հաշվին' };
  book(world, client, account, { kind: 'Withdrawal', amount: -amount, currency, comment });
  const sum = money(amount, currency);
  notify(world, client, 'Withdrawal', {
    ru: `${sum} отправлены в ваш банк`,
    en: `${sum} are on their way to your bank`,
    hy: `${sum} ուղարկված է ձեր բանկ`,
  });
}

export function transfer(
  world: World,
  client: Client,
  from: Account,
  to: Account,
  amount: number,
  currency: string,
): void {
  if (from === to || from.iis || to.iis || from.currency !== to.currency) {
    throw new Refusal(6004, 'There are no transfers between these accounts');
  }
  requireCash(client, from, currency, amount);
  const comment = `№${from.code} → №${to.code}`;
  book(world, client, from, { kind: 'Withdrawal', amount: -amount, currency, comment });
  book(world, client, to, { kind: 'Deposit', amount, currency, comment });
}

export function exchange(
  world: World,
  client: Client,
  account: Account,
  sold: string,
  bought: string,
  amount: number,
): void {
  requireCash(client, account, sold, amount);
  const rate = bankRate(sold, bought);
  if (rate === null) throw new Refusal(6003, 'The bank does not trade these currencies');
  const comment = `${sold} → ${bought}`;
  book(world, client, account, { kind: 'Withdrawal', amount: -amount, currency: sold, comment });
  book(world, client, account, { kind: 'Deposit', amount: amount * rate, currency: bought, comment });
}
