import { bodyOf, empty, json, type RoutesFor } from '../backend.ts';
import { itemBy } from '../lookup.ts';
import { page } from '../paging.ts';
import { Refusal } from '../refusal.ts';
import type { Client, PriceAlert } from '../world/client.ts';
import { now } from '../world/dates.ts';
import { findInstrument } from '../world/instruments.ts';
import { round } from '../world/random.ts';
import type { World } from '../world/world.ts';

function writeAlert(client: Client, { instrument, price, createPrice, ...alert }: PriceAlert) {
  return {
    priceAlertId: alert.priceAlertId,
    userId: client.userId,
    symbol: instrument.id,
    symbolName: instrument.name,
    marketCode: instrument.ticker,
    price,
    createPrice,
    priceChangePct: round((price / createPrice - 1) * 100),
    comment: null,
    active: alert.active,
    userCulture: client.culture,
    createDate: alert.createdAt,
    updateDate: alert.updatedAt,
  };
}

interface AlertRequest {
  readonly symbol: string;
  readonly price: number;
  readonly createPrice: number;
}

export const priceAlertRoutes = (world: World): RoutesFor<Client> => ({
  'GET /marketdata/pricealerts': (request, client) => {
    const query = request.url.searchParams;
    const symbol = query.get('symbol');
    const active = query.get('active');
    const found = client.priceAlerts.filter(
      (alert) =>
        (symbol === null || alert.instrument.id === symbol) && (active === null || String(alert.active) === active),
    );
    return page(
      request,
      found.map((alert) => writeAlert(client, alert)),
    );
  },

  'POST /marketdata/pricealerts': (request, client) => {
    const { symbol = '', price = 0, createPrice = 0 } = bodyOf<AlertRequest>(request);
    const instrument = findInstrument(symbol);
    if (instrument === null || price <= 0) throw new Refusal(7001, 'The alert is not valid');
    const times = { createdAt: now(), updatedAt: now() };
    const alert = { priceAlertId: world.nextId(), instrument, price, createPrice, active: true, ...times };
    client.priceAlerts.unshift(alert);
    return json(writeAlert(client, alert));
  },

  'DELETE /marketdata/pricealerts/:id': ({ params }, client) => {
    const alert = itemBy(client.priceAlerts, 'priceAlertId', params.id);
    client.priceAlerts.splice(client.priceAlerts.indexOf(alert), 1);
    return empty();
  },
});
