import { expect, it } from 'vitest';
import { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import { withLatest } from './use_quote';

const quote = (price: number, second?: number) =>
  SymbolSnapshotModel.fromJson({
    price,
    currency: 'USD',
    timeStamp: second === undefined ? null : `2026-05-05T12:00:0${second}Z`,
  });

it('shows the loaded price or the streamed one, whichever is newer', () => {
  const loaded = quote(1, 5).copyWith({ symbolName: 'Quvanta' });
  const prices = [quote(2, 6), quote(2), quote(2, 4), null].map((told) => withLatest(loaded, told).price);
  expect(prices).toEqual([2, 2, 1, 1]);
  expect(withLatest(loaded, quote(2, 6)).symbolName).toBe('Quvanta');
});
