import { expect, it, vi } from 'vitest';
import { serverClock } from '~/core/src/common/data/network/server_clock';
import { DateTime } from '~/platform/date_time';
import { VelkorAssetGraphPeriod } from './velkor_asset_graph_period';

it('asks for the prices of today, not of tomorrow, on a phone that is a day ahead', () => {
  vi.useFakeTimers({ now: new Date(2026, 2, 3, 9) });
  vi.spyOn(serverClock, 'now').mockReturnValue(DateTime.local(2026, 3, 2, 9));
  expect(VelkorAssetGraphPeriod.request('day').from).toEqual(DateTime.local(2026, 3, 2));
  vi.useRealTimers();
});
