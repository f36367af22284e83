import type { Text } from '../languages.ts';
import type { Account } from './accounts.ts';
import type { Client, Notice, Order } from './client.ts';
import { now } from './dates.ts';
import type { Instrument } from './instruments.ts';
import type { World } from './world.ts';

/** Adds to the client's list of notifications, and pushes it to the app. */
export function notify(world: World, client: Client, kind: string, message: Text, push?: Notice['push']): void {
  const notice: Notice = {
    notificationId: world.nextId(),
    at: now(),
    kind,
    message,
    ...(push && { push }),
  };
  client.notices.unshift(notice);
  world.announce(client, 'NotificationCreated', 'notification', notice);
}

export function filledText({ buy, shares, instrument }: Order, price: number): Text {
  const deal = `${shares} × ${instrument.name}`;
  const sum = priceText(instrument, price);
  return {
    ru: `Заявка исполнена: ${buy ? 'куплено' : 'продано'} ${deal} по ${sum}`,
    en: `Order executed: ${buy ? 'bought' : 'sold'} ${deal} at ${sum}`,
    hy: `Հայտը կատարված է. ${buy ? 'գնվել' : 'վաճառվել'} է ${deal}, գինը՝ ${sum}`,
  };
}

export function topUpText({ code }: Account, sum: string): Text {
  return {
    ru: `Счёт №${code} пополнен на ${sum}`,
    en: `Account №${code} was topped up by ${sum}`,
    hy: `№${code} հաշվի համալրում՝ ${sum}`,
  };
}

/** What an instrument has paid to its holders. */
export function paidText(name: string, sum: string): Text {
  return { ru: `${name}: выплата ${sum}`, en: `${name} paid ${sum}`, hy: `${name}՝ վճարում ${sum}` };
}

/** Drams have none here, since many phones cannot show theirs. */
const signs: Readonly<Record<string, string>> = { USD: '$', EUR: '€', RUB: '₽' };
const russian = new Intl.NumberFormat('ru', { minimumFractionDigits: 2, trailingZeroDisplay: 'stripIfInteger' });

/** As the app writes it in every language, but with "AMD" for drams. */
export function money(amount: number, currency: string): string {
  return `${russian.format(amount)}\u00a0${signs[currency] ?? currency}`;
}

export function priceText({ kind, currency }: Instrument, price: number): string {
  return kind === 'Bond' ? `${russian.format(price)}%` : money(price, currency);
}
