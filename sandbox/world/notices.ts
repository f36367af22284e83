import type { Client } from './client.ts';
import { now } from './dates.ts';
import type { World } from './world.ts';

/** Tells a client something, in the list of notifications and at once. */
export function notify(world: World, client: Client, kind: string, message: string): void {
  const notice = { notificationId: world.nextId(), at: now(), kind, message };
  client.notices.unshift(notice);
  world.announce(client, 'NotificationCreated', 'notification', notice);
}

export function filledText(buy: boolean, shares: number, name: string, price: string): string {
  return `Order executed: ${buy ? 'bought' : 'sold'} ${shares} × ${name} at ${price}`;
}

const signs: Readonly<Record<string, string>> = { USD: '$', EUR: '€', RUB: '₽', AMD: '֏' };

export function money(amount: number, currency: string): string {
  return `${amount.toFixed(2)} ${signs[currency] ?? currency}`;
}
