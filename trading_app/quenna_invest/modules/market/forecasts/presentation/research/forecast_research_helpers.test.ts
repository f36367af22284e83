import { beforeEach, expect, it } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import {
  KestorDividendsModel,
  KestorMetricsModel,
  KestorRecommendationsModel,
} from '~/core/src/common/data/models/research/kestor_research_model';
import { ForecastResearchHelpers as helpers } from './forecast_research_helpers';

beforeEach(() => CoreL10n.load('en'));

it('writes prices, changes and percentages', () => {
  const { formatPrice, formatPriceValue, formatCompactPrice, formatChangeAbs, formatSignedPercent } = helpers;
  expect([formatPrice(1234.5, 'USD'), formatPrice(1234.5, ''), formatPrice(null, 'USD')]).toEqual([
    '$1,234.50 USD',
    '1,234.50',
    '—',
  ]);
  const written = (price: number, currency: string | null) =>
    [formatPrice, formatPriceValue, formatCompactPrice].map((format) => format(price, currency));
  expect(written(1234.6, 'USD')).toEqual(['$1,234.60 USD', '$1,234.60', '$1,235']);
  expect(written(1950, 'AMD')).toEqual(['1,950.00 AMD', '1,950.00 Dram', '1,950 Dram']);
  expect(written(0.0004, null)).toEqual(['0.0004', '0.0004', '0.0004']);
  expect([3.562, 0.42, -0.3, null].map(helpers.formatEarnings)).toEqual(['3.56', '0.42', '-0.3', '—']);
  expect([1.5, 0, -2.5, -0.001, null].map(formatChangeAbs)).toEqual(['+1.5', '0', '-2.5', '-0.001', '—']);
  expect([12.34, -4, 0, null].map(formatSignedPercent)).toEqual(['+12.3%', '-4%', '—', '—']);
  expect([helpers.formatDailyChange(null, 1.2), helpers.formatDailyChange(null, null)]).toEqual([
    '— (+1.2%) today',
    '—',
  ]);
  expect([helpers.formatMarketCap(1200, 'USD'), helpers.formatMarketCap(null, 'USD')]).toEqual(['$1.2B', '—']);
  expect(['2024-06-01', 'Q3', '', null].map(helpers.formatForecastDate)).toEqual(['01.06.2024', 'Q3', '—', '—']);
});

it('tells what stands under a figure, or nothing', () => {
  expect([12.4, 3.46, 3, -1].map(helpers.interestCoverageSubtitle)).toEqual([
    'coverage x12',
    'coverage x3.5',
    'coverage x3.0',
    null,
  ]);
  expect([3.4, 0].map(helpers.marketCapRankSubtitle)).toEqual(['No. 3 by cap.', null]);
  expect([0, null].map(helpers.returnYtdSubtitle)).toEqual(['YTD —', null]);
  expect([12.5, 0].map(helpers.payoutSubtitle)).toEqual(['payout 12,5%', null]);
});

it('finds the place in a range', () => {
  const { rangePosition } = helpers;
  expect([rangePosition(200, 100, 150), rangePosition(200, 100, 250), rangePosition(100, 100, 100)]).toEqual([
    0.5,
    1,
    null,
  ]);
  expect(rangePosition(null, null, null, 1.7)).toBe(1);
});

it('counts analysts, and takes the first known yield', () => {
  const counts = { strongBuy: 5, buy: 10, hold: 3, sell: 1 };
  const recommendations = [null, 0.4, 30].map((total) => new KestorRecommendationsModel({ ...counts, total }));
  expect(recommendations.map(helpers.totalRecommendations)).toEqual([19, 19, 30]);
  expect(recommendations.map(helpers.buyRecommendationsCount)).toEqual([15, 15, 15]);
  const metrics = new KestorMetricsModel({ divYield: 0 });
  expect(helpers.dividendYieldPct(new KestorDividendsModel({ yieldPct: 2.1 }), null, metrics)).toBe(2.1);
  expect(helpers.dividendYieldPct(new KestorDividendsModel({ yieldPct: 0 }), null, metrics)).toBeNull();
});

it.each([
  ['Semiconductors', null, ' ', 'Semiconductors'],
  ['Chips', 'Technology', 'Semiconductors', 'Semiconductors · Technology'],
  [null, ' Tech ', null, 'Tech'],
  ['Tech', 'Tech', null, 'Tech'],
  [null, null, null, ''],
])('places the industry %s, sector %s and sub-industry %s in one line', (industry, sector, subIndustry, line) => {
  expect(helpers.sectorLine(industry, sector, subIndustry)).toBe(line);
});
