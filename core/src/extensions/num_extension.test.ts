import { expect, it } from 'vitest';
import { type MoneyFormat, priceDecimals, XNum } from './num_extension';

const dots = (text: string) => text.replaceAll('\u00a0', '·');

it.each<[number, MoneyFormat, string]>([
  [1234.5, { currency: 'USD' }, '1·234,5 $'],
  [1234, { currency: 'RUB' }, '1·234 ₽'],
  [1234.5, { currency: 'EUR', fixed: 2 }, '1·234,50 €'],
  [1234, { currency: 'EUR', fixed: 2 }, '1·234 €'],
  [1234, { currency: 'USD', fixed: 2, keepDecimals: true }, '1·234,00 $'],
  [1234.5, { currency: 'USD', locale: 'en', fixed: 2, keepDecimals: true }, '1,234.50 $'],
  [1234.5, { currency: 'AMD', locale: 'hy', fixed: 2 }, '1·234,50 Dram'],
  [1234.5, {}, '1·234,5'],
  [1234.5, { currency: 'USD', symbol: '$', locale: 'en' }, '$1,234.5'],
  [-1234.5, { currency: 'USD' }, '-1·234,5 $'],
  [0.125, { currency: 'USD', fixed: 2 }, '0,13 $'],
  [1, { currency: 'USD', fixed: 3 }, '1,000 $'],
  [2.5, { currency: 'XYZ' }, '2,5 XYZ'],
  [4.2e-7, { currency: 'USD' }, '0,00000042 $'],
  [1234567890.12, { currency: 'AMD' }, '1·234·567·890,12 Dram'],
  [143333826.27 + 9251445.24, { currency: 'AMD' }, '152·585·271,51 Dram'],
])('shows %d as money with %o', (value, format, text) => {
  expect(dots(XNum.moneyFormat(value, format))).toBe(text);
});

it.each([
  [412.6, 2, '412.60'],
  [0.126, 2, '0.13'],
  [0.0151, 2, '0.015'],
  [0.0004, 2, '0.0004'],
  [-0.00042, 2, '-0.00042'],
  [0, 2, '0.00'],
  [96.2, 0, '96'],
  [3.56, 0, '3.6'],
])('writes a price of %d with %d decimals at least as "%s"', (price, least, text) => {
  expect(price.toFixed(priceDecimals(price, least))).toBe(text);
});

it('shortens money', () => {
  const { shortMoneyFormat } = XNum;
  expect([shortMoneyFormat(1.2e9, 'USD', 'en'), shortMoneyFormat(-5e6, null, 'en')]).toEqual(['$1.2B', '-5M']);
  expect(dots(shortMoneyFormat(-1.2e9, 'AMD', 'en'))).toBe('-1.2B·Dram');
  expect(dots(shortMoneyFormat(1.2e9, 'USD', 'ru'))).toBe('1,2·млрд·$');
});

it('shows percentages and changes', () => {
  expect(dots(XNum.percentFormatLocalized(1234.5, 'ru'))).toBe('1·234,5%');
  expect(XNum.percentFormatLocalized(12.3456, 'en')).toBe('12.35%');
  expect([1, -2.5, 0, -0].map((value) => XNum.positivePercent(value))).toEqual([
    '+1.0 %',
    '-2.5 %',
    '+0.0 %',
    '+0.0 %',
  ]);
  expect(XNum.positivePercent(5, 'integer')).toBe('+5 %');
  expect([XNum.plusMinus(1.5), XNum.plusMinus(0), XNum.withPercent(5)]).toEqual(['+ 1.5', '0.0', '5.0%']);
  expect([XNum.withPercent(0.1 + 0.2), XNum.positivePercent(-0.7 - 0.1)]).toEqual(['0.3%', '-0.8 %']);
  expect([0.5, 0, 0.001234, 12.345].map(XNum.formatToPercent)).toEqual(['50.0%', '0.00%', '0.123%', '1.23e+3%']);
});
