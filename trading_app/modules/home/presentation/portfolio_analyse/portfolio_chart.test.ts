import { describe, expect, it } from 'vitest';
import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { partsOf } from './positions_tab';
import { labelsOf } from './segment_labels';
import { segmentsOf } from './segments';

describe('the parts of an account', () => {
  const partsOfSizes = (...sizes: readonly number[]) => {
    const positions = sizes.map((size, index) => ({ symbol: `X:${index}`, size }));
    return partsOf(AccountModel.fromJson({ positions }), 'free').map(({ symbolCode, symbolName, size }) => [
      symbolCode ?? symbolName,
      size,
    ]);
  };

  it.each([
    [
      'positions of equal size',
      [20, 30, 20],
      [
        ['1', 30],
        ['0', 20],
        ['2', 20],
        ['free', 30],
      ],
    ],
    [
      'bought on credit',
      [80, 60],
      [
        ['0', 80],
        ['1', 60],
      ],
    ],
    ['nothing but money', [], [['free', 100]]],
  ])('are all there: %s', (_, sizes, parts) => {
    expect(partsOfSizes(...sizes)).toEqual(parts);
  });
});

describe('the ring', () => {
  it.each([
    [[1], [[0, 360, '#f44336']]],
    [
      [0.75, 0.25],
      [
        [0, 264.6, '#f44336'],
        [268.2, 88.2, '#ff6632'],
      ],
    ],
    [
      [1.5, 0.5, 0],
      [
        [0, 261.9, '#f44336'],
        [265.5, 87.3, '#ff6632'],
        [356.4, 0, '#ffeb3b'],
      ],
    ],
  ])('turns %j into angles and colours', (shares, expected) => {
    const degrees = (part: number) => Number((360 * part).toFixed(6));
    const segments = segmentsOf(shares).map(({ start, length, color }) => [degrees(start), degrees(length), color]);
    expect(segments).toEqual(expected);
  });

  it('falls back to one colour beyond the palette', () => {
    const colors = segmentsOf(Array(22).fill(1)).map(({ color }) => color);
    expect([colors[9], colors[10], colors[19], colors[20], colors[21]]).toEqual([
      '#ffc107',
      '#f44336',
      '#ffc107',
      '#f44336',
      '#f44336',
    ]);
  });

  it('gives every label a line of its own within the chart, and none to the smallest without room', () => {
    const shares = [0.6, ...Array(40).fill(0.01)];
    const labels = labelsOf(segmentsOf(shares), { ring: 112, distance: 126, height: 140 });
    for (const isLeft of [true, false]) {
      const heights = labels.filter((label) => label.isLeft === isLeft).map(({ to }) => to.y);
      expect(heights.length).toBeLessThanOrEqual(18);
      for (const [index, height] of heights.entries()) {
        expect(Math.abs(height)).toBeLessThanOrEqual(140);
        expect(height - (heights[index - 1] ?? -1000)).toBeGreaterThanOrEqual(16);
      }
    }
    expect(labels.some(({ index }) => index === 0)).toBe(true);
  });
});
