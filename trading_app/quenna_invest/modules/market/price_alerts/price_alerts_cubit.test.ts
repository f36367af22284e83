import { expect, it } from 'vitest';
import { PriceAlertModel } from '~/core/src/common/data/models/price_alert/price_alert_model';
import type { PaginatedList } from '~/core/src/common/data/network/pagination';
import { locator } from '~/platform/locator';
import { HeldOperation } from '~/platform/testing/held_operation';
import { PriceAlertRepository } from './price_alert_repository';
import { PriceAlertsCubit } from './price_alerts_cubit';

it('does not bring back a removed alert with an answer that is older', async () => {
  const loading = new HeldOperation<[], PaginatedList<PriceAlertModel>>();
  locator.singleton<object>(PriceAlertRepository, { getAlerts: loading.execute, delete: async () => {} });
  const cubit = new PriceAlertsCubit('A', true);
  const items = [1, 2].map((priceAlertId) => new PriceAlertModel({ priceAlertId }));
  const answer = { items, meta: { currentPage: 1, totalCount: 2, hasNext: false } };
  await loading.end(0, answer);
  void cubit.get();
  if (await cubit.delete(1)) cubit.removeLocal(1);
  await loading.end(1, answer);
  expect(cubit.state.items).toEqual([items[1]]);
});
