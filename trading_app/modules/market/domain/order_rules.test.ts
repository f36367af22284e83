import { expect, it } from 'vitest';
import { isMultipleOfTick, isWithinLimits, parsePrice } from './order_rules';

it.each([
  ['1\u00a0234,50 ₽', 1234.5],
  ['10.', 10],
  ['1,234.5', null],
  ['1.234.5', null],
  ['.', null],
  ['', null],
  ['$', null],
])('reads "%s" as %s', (text, price) => {
  expect(parsePrice(text)).toBe(price);
});

it('finds prices between the steps', () => {
  expect([10.02, 2.01, 1_000_000.07].every((price) => isMultipleOfTick(price, 0.01))).toBe(true);
  expect([10.015, 2.015].some((price) => isMultipleOfTick(price, 0.01))).toBe(false);
  expect(isMultipleOfTick(1.23456789, 0.000_000_4)).toBe(true);
});

it('has limits only where both are known', () => {
  const within = (minPrice: number | null, maxPrice: number | null) => isWithinLimits(5, { minPrice, maxPrice });
  expect([within(5, 5), within(0, 4), within(6, null), within(6, 9)]).toEqual([true, true, true, false]);
});
