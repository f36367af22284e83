import { Refusal } from '../refusal.ts';
import type { Account } from './accounts.ts';
import { book, convert } from './bookings.ts';
import type { Client } from './client.ts';
import { bankRate } from './currencies.ts';
import { changeMoney } from './following.ts';
import { money, notify, topUpText } from './notices.ts';
import { freeCash } from './orders.ts';
import type { World } from './world.ts';

/** The part of what a client gets for their money. */
const CONVERSION_COMMISSION = 0.01;

function requireCash(client: Client, account: Account, currency: string, amount: number): void {
  if (!(amount > 0)) throw new Refusal(6002, 'The amount is not valid');
  if (freeCash(client, account, currency) < amount)
    throw new Refusal(6001, 'Insufficient funds', { type: 'InsufficientFunds' });
}

export function topUp(world: World, client: Client, account: Account, amount: number, currency: string): void {
  const comment = { ru: 'Онлайн-платёж', en: 'Online payment', hy: 'Առցանց վճարում' };
  changeMoney(world, client, account, () =>
    book(world, client, account, { kind: 'Deposit', amount, currency, comment }),
  );
  notify(world, client, 'Deposit', topUpText(account, money(amount, currency)));
}

export function withdraw(world: World, client: Client, account: Account, amount: number, currency: string): void {
  requireCash(client, account, currency, amount);
  const comment = { ru: 'На банковский счёт', en: 'To a bank account', hy: 'Բանկային հաշվին' };
  changeMoney(world, client, account, () =>
    book(world, client, account, { kind: 'Withdrawal', amount: -amount, currency, comment }),
  );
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
  changeMoney(world, client, from, () =>
    book(world, client, from, { kind: 'Withdrawal', amount: -amount, currency, comment }),
  );
  changeMoney(world, client, to, () => book(world, client, to, { kind: 'Deposit', amount, currency, comment }));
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
  changeMoney(world, client, account, () => {
    convert(world, client, account, { sold, bought, amount, rate });
    const commission = amount * rate * CONVERSION_COMMISSION;
    const comment = `${sold} → ${bought}`;
    book(world, client, account, { kind: 'Commission', amount: -commission, currency: bought, comment });
  });
}
