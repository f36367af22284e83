import type { Client, Order } from './client.ts';
import { now } from './dates.ts';
import type { Instrument } from './instruments.ts';
import type { World } from './world.ts';

/** Tells a client something, in the list of notifications and at once. */
export function notify(world: World, client: Client, kind: string, message: string): void {
  const notice = { notificationId: world.nextId(), at: now(), kind, message };
  client.notices.unshift(notice);
  world.announce(client, 'NotificationCreated', 'notification', notice);
}

export function filledText({ buy, shares, instrument }: Order, price: number): string {
  return `Order executed: ${buy ? 'bought' : 'sold'} ${shares} × ${instrument.name} at ${priceText(instrument, price)}`;
}

const signs: Readonly<Record<string, string>> = { USD: '$', EUR: '€', RUB: '₽', AMD: '֏' };

export function money(amount: number, currency: string): string {
  return `${amount.toFixed(2)} ${signs[currency] ?? currency}`;
}

export function priceText({ kind, currency }: Instrument, price: number): string {
  return kind === 'Bond' ? `${price}%` : money(price, currency);
}
