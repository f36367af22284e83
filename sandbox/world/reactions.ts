import type { Client, PriceAlert } from './client.ts';
import { now } from './dates.ts';
import type { Quote } from './market.ts';
import { notify, priceText } from './notices.ts';
import { fillIfReached } from './orders.ts';
import type { World } from './world.ts';

function isReached({ price: wanted, createPrice }: PriceAlert, price: number): boolean {
  return wanted >= createPrice ? price >= wanted : price <= wanted;
}

function fire(world: World, client: Client, alert: PriceAlert): void {
  alert.active = false;
  alert.updatedAt = now();
  const { instrument, price } = alert;
  const reached = priceText(instrument, price);
  const text = {
    ru: `${instrument.name}: цена достигла ${reached}`,
    en: `${instrument.name} has reached ${reached}`,
    hy: `${instrument.name}՝ գինը հասել է ${reached}`,
  };
  notify(world, client, 'PriceAlert', text, {
    title: instrument.name,
    data: { action: 'showSymbol', symbolId: instrument.id },
  });
}

/** What a new price sets off: waiting orders, and alerts. */
export function react(world: World, { instrument, price }: Quote): void {
  for (const client of world.clients) {
    for (const order of client.orders) {
      if (order.kind === 'Limit' && order.instrument === instrument) fillIfReached(world, client, order);
    }
    for (const alert of client.priceAlerts) {
      if (alert.active && alert.instrument === instrument && isReached(alert, price)) fire(world, client, alert);
    }
  }
}
