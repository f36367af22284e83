import { beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { locator, sl } from '~/platform/locator';
import { HeldOperation } from '~/platform/testing/held_operation';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import { FavoritesCubit } from '~/trading_app/quenna_invest/modules/market/common/favorites_cubit';
import { VelkorMarketMainCubit } from './velkor_market_main_cubit';

let loading: HeldOperation<[{ orderBy: string }], readonly SymbolSnapshotModel[]>;
let cubit: VelkorMarketMainCubit;
const leaders = (...symbols: readonly string[]) => symbols.map((symbol) => new SymbolSnapshotModel({ symbol }));
const shown = () => [cubit.state.isLoading, cubit.state.leaders.map(({ symbol }) => symbol).join('')];

beforeEach(async () => {
  await CoreL10n.load('en');
  loading = new HeldOperation();
  locator.standIn(FavoritesCubit, { load: async () => {} });
  locator.standIn(AppRemoteConfig, { market: 'GTN' });
  locator.standIn(MainApiService, {
    getSymbolSnapshots: loading.execute,
    getAvailableStrategies: async () => [],
  });
  cubit = new VelkorMarketMainCubit();
});

it('shows leaders under the filter that they were asked for', async () => {
  cubit.changeLeadersFilter('fall');
  cubit.changeLeadersFilter('fall');
  await loading.end(0, leaders('U'));
  expect(shown()).toEqual([true, '']);
  await loading.end(1, leaders('D'));
  expect(shown()).toEqual([false, 'D']);
  expect(loading.given.map(([{ orderBy }]) => orderBy)).toEqual(['changepct desc', 'changepct asc']);
});

it('keeps the leaders when a refresh fails, and says why there are none', async () => {
  await loading.end(0, leaders('U'));
  void cubit.refresh();
  await loading.end(1, new Error('offline'));
  expect(shown()).toEqual([false, 'U']);
  cubit.changeLeadersFilter('volume');
  await loading.end(2, new Error('offline'));
  expect([...shown(), cubit.state.message === '']).toEqual([false, '', false]);
  const ideas = vi.spyOn(sl(MainApiService), 'getAvailableStrategies');
  cubit.retry();
  expect(ideas).toHaveBeenCalledOnce();
});
