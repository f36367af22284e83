import { expect, it } from 'vitest';
import { SignalModel, type SignalType } from '~/core/src/common/data/models/signal/signal_model';
import { targetReturn, ticker } from './idea_texts';

it.each<[SignalType | null, price: number | null, target: number | null, text: string]>([
  ['buy', 100, 112.5, '13'],
  ['cover', 100, 95.5, '-5'],
  ['short', 100, 90, '10'],
  ['sell', 200, 201, '-1'],
  [null, 1000, 996, '0'],
  ['buy', null, 112, '0'],
  ['buy', 100, null, '-100'],
  ['sell', 100, null, '0'],
])('tells what to expect of a %s at %s with a target of %s', (type, price, takeProfit, text) => {
  expect(`${targetReturn(new SignalModel({ type, price, takeProfit }))}`).toBe(text);
});

it('names the instrument', () => {
  const tickers = ['XNAS:QVTA', 'QVTA', 'XNAS:', '', null].map((symbol) => ticker(new SignalModel({ symbol })));
  expect(tickers).toEqual(['QVTA', 'QVTA', 'XNAS:', '', '']);
});
