import { renderToStaticMarkup } from 'react-dom/server';
import { expect, it } from 'vitest';
import { rangeAround, valuesBetween } from './chart_range';
import { LineChart } from './line_chart';

it.each([
  [[7, 7], { low: 6, high: 8, step: 0.5 }, [6.5, 7, 7.5]],
  [[0, 10, 4], { low: -1.5, high: 11.5, step: 3.25 }, [1.75, 5, 8.25]],
])('leaves room around the values %o, and divides it by grid lines', (values, range, between) => {
  expect(rangeAround(values)).toEqual(range);
  expect(valuesBetween(range)).toEqual(between);
});

it('has no grid line at its top or bottom, despite rounding errors', () => {
  expect(valuesBetween({ low: 0, high: 0.3, step: 0.1 })).toHaveLength(2);
  expect(valuesBetween({ low: 96, high: 98, step: 1 })).toEqual([97]);
  expect(valuesBetween({ low: 0, high: 1, step: 4 })).toEqual([]);
});

it('draws a single point in the middle', () => {
  const range = rangeAround([5]);
  const line = { values: [5], color: 'red', fill: 0.2, hasEnd: true };
  const drawn = renderToStaticMarkup(<LineChart lines={[line]} range={range} valueLabel={String} />);
  expect(drawn).toContain('d="M50 50"');
  expect(drawn).toContain('left:50%;top:50%');
});
