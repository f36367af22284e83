import { beforeAll, describe, expect, it } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { DateTime } from '~/platform/date_time';
import { SymbolGraphModel } from './price_history/symbol_graph_model';
import { SymbolGraphRequest } from './price_history/symbol_graph_request';
import { SymbolSnapshotModel } from './quote/symbol_snapshot_model';
import { SymbolModel } from './symbol/symbol';

beforeAll(() => CoreL10n.load('ru'));

describe('SymbolSnapshotModel', () => {
  const quote = SymbolSnapshotModel.fromJson({
    price: 10,
    change: 0.5,
    symbol: 'MOEX:SBER',
    symbolName: 'SBER',
    classCode: 'TQBR',
    currency: 'USD',
    symbolType: 'Stock',
  });

  it('takes from an update what it tells, zeros and empty texts too', () => {
    const update = { price: 0, symbolName: '', timeStamp: '2024-03-01T10:00:00Z' };
    const merged = quote.merge(SymbolSnapshotModel.fromJson({ ...update, channel: 'Quotes' }));
    expect(merged.equals(SymbolSnapshotModel.fromJson({ ...quote.toJson(), ...update }))).toBe(true);
    expect(quote.merge(new SymbolSnapshotModel()).equals(quote)).toBe(true);
  });

  it('keeps the class, the currency and the kind of the instrument, present or absent', () => {
    const update = SymbolSnapshotModel.fromJson({ classCode: 'X', currency: 'EUR', symbolType: 'Bond' });
    expect(quote.merge(update).equals(quote)).toBe(true);
    expect(new SymbolSnapshotModel().merge(update).equals(new SymbolSnapshotModel())).toBe(true);
  });

  it('shows its price in its own currency unless another one is given', () => {
    expect([quote.valuePrice(), quote.valuePrice({ currency: 'EUR' })]).toEqual(['10 $', '10 €']);
  });

  it('takes the place of the record until that has loaded', () => {
    expect(quote.toSymbolModel()).toMatchObject({ id: 'MOEX:SBER', symbol: 'SBER', coupons: [], requiredTest: null });
  });
});

it('reads an instrument back from the store as it was', () => {
  const symbol = SymbolModel.fromJson({
    id: 'MOEX:SBER',
    securitytype: 'Stock',
    requiredTest: 3,
    sector: { b: 1, a: [2] },
    expirationDate: '2024-03-01',
    coupons: [{ accruedInterest: 12.7, rate: '5%' }],
    tradingPeriods: [{ start: '2024-03-01T10:00:00.123456Z' }],
  });
  expect(symbol).toMatchObject({ requiredTest: [3], dividends: [], coupons: [{ accruedInterest: 12 }] });
  expect(SymbolModel.fromJson(JSON.parse(JSON.stringify(symbol.toJson()))).equals(symbol)).toBe(true);
});

describe('the price history', () => {
  it('is read column by column', () => {
    const history = SymbolGraphModel.fromJson({ close: [1, 2.5], volume: [10, 12.9], date: ['2024-03-01', null] });
    expect(history).toMatchObject({ close: [1, 2.5], volume: [10, 12], open: null });
    expect(history.toJson()).toMatchObject({ date: ['2024-03-01T00:00:00.000', null] });
    expect(() => SymbolGraphModel.fromJson({ close: [1, null] })).toThrow('SymbolGraphModel "close"');
  });

  it('is asked for from a day on, or whole', () => {
    const from = DateTime.local(2024, 3, 1, 15, 30);
    const others = { count: 10, ghost: true, interpolate: true };
    expect(new SymbolGraphRequest({ timeframe: 'd', from }).toJson()).toEqual({
      timeframe: 'd',
      from: '2024-03-01',
      ...others,
    });
    expect(new SymbolGraphRequest({ timeframe: 'd' }).toJson()).toEqual({ timeframe: 'd', ...others });
  });
});
