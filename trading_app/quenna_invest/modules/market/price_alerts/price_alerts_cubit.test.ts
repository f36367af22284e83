import { expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { PriceAlertModel } from '~/core/src/common/data/models/price_alert/price_alert_model';
import type { PaginatedList } from '~/core/src/common/data/network/pagination';
import { locator } from '~/platform/locator';
import { HeldOperation } from '~/platform/testing/held_operation';
import { settle } from '~/platform/testing/settle';
import { refusal } from '~/platform/testing/wire';
import { SETTLING } from '~/trading_app/core/common/settled';
import { PriceAlertRepository } from './price_alert_repository';
import { PriceAlertsCubit } from './price_alerts_cubit';

/** Of a list with a single page. */
const meta = { hasNext: false };

it('does not bring back a removed alert with an answer that is older', async () => {
  const loading = new HeldOperation<[], PaginatedList<PriceAlertModel>>();
  locator.standIn(PriceAlertRepository, { getAlerts: loading.execute, delete: async () => {} });
  const cubit = new PriceAlertsCubit('A', true);
  const items = [1, 2].map((priceAlertId) => new PriceAlertModel({ priceAlertId }));
  const answer = { items, meta: { currentPage: 1, totalCount: 2, hasNext: false } };
  await loading.end(0, answer);
  void cubit.get();
  if (await cubit.delete(1)) cubit.removeLocal(1);
  await loading.end(1, answer);
  expect(cubit.state.items).toEqual([items[1]]);
});

it('no longer lists an alert that has fired by the time the client removes it', async () => {
  const listed = [1, 2].map((priceAlertId) => new PriceAlertModel({ priceAlertId }));
  locator.standIn(PriceAlertRepository, {
    getAlerts: async () => ({ items: [...listed], meta: { currentPage: 1, totalCount: 2, hasNext: false } }),
    delete: async () => Promise.reject(refusal('Not found', 404)),
  });
  const cubit = new PriceAlertsCubit('A', true);
  await settle();
  listed.shift();
  expect(await cubit.delete(1)).toBe(false);
  await settle();
  expect(cubit.state.items).toEqual(listed);
});

it('lists what the client has just made, and nothing that they have removed, while servers are behind', async () => {
  vi.useFakeTimers();
  const alertOf = (priceAlertId: number, symbol = 'A') => new PriceAlertModel({ priceAlertId, symbol });
  const made = [alertOf(3), alertOf(4, 'B')];
  const api = {
    getPriceAlerts: async () => ({ items: [alertOf(2), alertOf(1)], meta }),
    createPriceAlert: async () => made.shift(),
    deletePriceAlert: async () => {},
  };
  const repository = new PriceAlertRepository(api as never);
  const listed = async (active: boolean) => {
    const { items } = await repository.getAlerts({ active, page: 1, symbol: 'A' });
    return items.map(({ priceAlertId }) => priceAlertId);
  };
  for (const symbol of ['A', 'B']) await repository.create({ symbol, createPrice: 1, price: 2 });
  await repository.delete(1);
  expect([await listed(true), await listed(false)]).toEqual([[3, 2], [2]]);
  await vi.advanceTimersByTimeAsync(SETTLING);
  expect(await listed(true)).toEqual([2, 1]);
  vi.useRealTimers();
});

it('looks up a new alert when the answer to its request is lost, but not among those that have fired', async () => {
  await CoreL10n.load('en');
  const alert = new PriceAlertModel({ priceAlertId: 1, symbol: 'A', price: 90 });
  const listed = [alert];
  const createPriceAlert = vi.fn(async () => alert).mockRejectedValueOnce(refusal(null, 504));
  const api = { getPriceAlerts: async () => ({ items: [...listed], meta }), createPriceAlert };
  const repository = new PriceAlertRepository(api as never);
  const create = () => repository.create({ symbol: 'A', createPrice: 100, price: 90 });
  await create();
  expect(createPriceAlert).toHaveBeenCalledTimes(1);
  listed.pop();
  for (let fired = 0; fired < 2; fired++) await create();
  expect(createPriceAlert).toHaveBeenCalledTimes(3);
});
