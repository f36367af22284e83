import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { locator } from '~/platform/locator';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import { VelkorAssetsListCubit } from './velkor_assets_list_cubit';

let asked: string[];
let cubit: VelkorAssetsListCubit;
const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds);

beforeEach(async () => {
  vi.useFakeTimers();
  asked = [];
  locator.standIn(AppRemoteConfig, { market: 'GTN' });
  locator.standIn(MainApiService, {
    async getSymbolSnapshotsPaginated({ type, orderBy, search, page }: Record<string, unknown>) {
      const query = [type, orderBy ?? `"${search}"`, page].join(' ');
      asked.push(query);
      const items = Array.from({ length: 50 }, (_, row) => new SymbolSnapshotModel({ symbol: `${query} ${row}` }));
      return { items, meta: { hasNext: true } };
    },
  });
  cubit = new VelkorAssetsListCubit('etf');
  await pass(0);
});
afterEach(() => {
  cubit.close();
  vi.useRealTimers();
});

it('reverses the order when the same field is chosen again', async () => {
  for (const field of ['price', 'price', 'growth'] as const) cubit.changeSort(field);
  await pass(0);
  expect(asked).toEqual(['ETF price desc 1', 'ETF price asc 1', 'ETF price desc 1', 'ETF changepct desc 1']);
});

it('searches once the client stops typing, and until then loads more of the former list', async () => {
  cubit.onSearch(' g');
  await pass(300);
  cubit.onSearch(' go ');
  await pass(300);
  await cubit.loadMore();
  expect(cubit.state.items.at(-1)?.symbol).toBe('ETF price desc 2 49');
  await pass(300);
  await cubit.loadMore();
  cubit.onSearch('  ');
  await pass(500);
  expect(asked.slice(1)).toEqual(['ETF price desc 2', 'ETF "go" 1', 'ETF "go" 2', 'ETF price desc 1']);
  cubit.onSearch('left');
  cubit.close();
  await pass(500);
  expect(asked).toHaveLength(5);
});
