import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { OrderBookModel } from '~/core/src/common/data/models/order_book/order_book_model';
import { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import { KestorResearchModel } from '~/core/src/common/data/models/research/kestor_research_model';
import { SymbolModel } from '~/core/src/common/data/models/symbol/symbol';
import { alertPriceText } from '~/trading_app/quenna_invest/modules/market/price_alerts/alert_price';
import * as formats from './asset_formats';
import { VelkorAssetDetailsState } from './velkor_asset_details_state';

beforeEach(() => CoreL10n.load('en'));

const symbol = new SymbolModel({ id: 'XNAS:QVTA', symbol: 'QVTA', riskRateShort: 0.62, riskRateLong: 1.5 });
const researched = (json: object) =>
  new VelkorAssetDetailsState({ symbol, research: KestorResearchModel.fromJson(json) });

it('takes fractions and percentages', () => {
  expect([0.62, 62, 1, 1.5, null].map(formats.formatPercent)).toEqual(['62%', '62%', '100%', '2%', '—']);
  expect([0.05, 0, -3.21, -0.0001].map(formats.formatSignedPercent)).toEqual(['+5.0%', '0.0%', '-3.2%', '0.0%']);
  const { reviewCards } = new VelkorAssetDetailsState({ symbol });
  expect(reviewCards.slice(-2).map(({ title, value }) => `${title} ${value}`)).toEqual([
    'Long risk rate 62%',
    'Short risk rate 2%',
  ]);
});

it('tells in its alerts what a share costs in its own currency', () => {
  const share = new VelkorAssetDetailsState({ symbol: new SymbolModel({ netCurrency: 'AMD' }) });
  expect(alertPriceText(1950, share.alertFormat)).toBe('1,950.00 Dram');
});

it('shows no day that has passed as that of the next payment', () => {
  onTestFinished(() => void vi.useRealTimers());
  vi.useFakeTimers({ now: new Date(2024, 2, 19, 23) });
  const dividends = { lastExDate: '2024-03-05', lastPayDate: '2024-03-19', byYear: [{ year: 2023, amount: 2 }] };
  const { dividendTexts } = researched({ dividends });
  expect(dividendTexts).toMatchObject({ nextExDateText: '—', nextPaymentDateText: '19 March 2024' });
  vi.setSystemTime(new Date(2024, 2, 20));
  const later = researched({ dividends }).dividendTexts;
  expect(later).toMatchObject({ lastDividendSubtitle: '19 March 2024', nextPaymentDateText: '—' });
});

it.each([
  [{ change: -1, changePct: -0.5 }, true],
  [{ changePct: -0.5 }, true],
  [{ changePct: 0.5 }, false],
  [{}, false],
])('tells a fall from a rise, also where only percent are known: %j', (quote, isNegative) => {
  const snapshot = new SymbolSnapshotModel(quote);
  expect(new VelkorAssetDetailsState({ snapshot }).isChangeNegative).toBe(isNegative);
});

it('writes what is known, and a dash for the rest', () => {
  expect(['QUARTERLY ', 'biweekly', '', null].map(formats.formatDividendFrequency)).toEqual([
    'Quarterly',
    'Biweekly',
    '—',
    '—',
  ]);
  expect(['2024-03-05', 'soon', null].map(formats.formatDateString)).toEqual(['5 March 2024', 'soon', '—']);
  expect(['www.a.example/b', 'https://b.example', ':'].map(formats.extractDomain)).toEqual([
    'a.example',
    'b.example',
    null,
  ]);
  expect([formats.formatChangeText(0.84, null, 'USD'), formats.formatChangeText(-1, -2.5, 'USD')]).toEqual([
    '+0.84% today',
    '-2.5 $ • -1.00% today',
  ]);
});

it('names the instrument once', () => {
  expect(new VelkorAssetDetailsState({ symbol }).assetIdentityText).toBe('QVTA');
  const snapshot = new SymbolSnapshotModel({ price: 5, change: 0, changePct: 0, currency: 'USD' });
  const state = researched({ overview: { name: 'Quvanta', price: 4 } }).copyWith({ snapshot });
  expect([state.assetIdentityText, state.priceText, state.changeText]).toEqual([
    'Quvanta · QVTA',
    '5 $',
    '0 $ • 0.00% today',
  ]);
});

it('quotes a bond in percent, as orders do, and knows no website where there is none', () => {
  const snapshot = new SymbolSnapshotModel({ price: 99.05, low: 98, change: 0.2, changePct: 0.2, currency: 'USD' });
  const bond = researched({ profile: { weburl: null } }).copyWith({
    snapshot,
    symbol: symbol.copyWith({ securityType: 'bond' }),
  });
  expect([bond.priceText, bond.changeText, bond.reviewCards[0]?.value]).toEqual(['99.05%', '+0.20% today', '98.0%']);
  expect(bond.companyDetails.at(-1)).toMatchObject({ value: '—', displayValue: null });
});

it('weighs the sides of the order book', () => {
  const book = (json: object) => new VelkorAssetDetailsState({ orderBook: OrderBookModel.fromJson(json) });
  const { asksShare, bidsShare, asksSummaryText, bidsSummaryText } = book({ asksVolumePct: 0.3, bidsVolume: 1200 });
  expect([asksShare, bidsShare, asksSummaryText, bidsSummaryText]).toEqual([30, 70, '30% sell', '1.2K buy']);
  expect([book({}).asksShare, book({ asksVolumePct: 120 }).asksShare, book({}).bidsSummaryText]).toEqual([
    50,
    100,
    '—',
  ]);
  const few = book({ bidsVolumePct: 0.8, asksVolumePct: 99.2 });
  expect([few.bidsSummaryText, few.bidsShare, few.asksShare]).toEqual(['1% buy', 1, 99]);
  const levels = Array.from({ length: 20 }, (_, volume) => ({ price: 1, volume }));
  const { askLevels, bidLevels } = book({ asks: levels, bids: [{ price: 1 }] });
  expect([askLevels.length, askLevels.at(-1)?.volumeRatio, bidLevels[0]?.volumeRatio]).toEqual([12, 1, 0]);
});

it('leaves forecasts out of what a company has earned', () => {
  const years = [
    { fy: 2025, revenue: 2, forecast: true },
    { fy: 2024, label: 'FY24', revenue: 1200, netIncome: -5 },
    { fy: 2023, revenue: 900 },
  ];
  const state = researched({ overview: { currency: 'USD' }, financials: { years, revenueGrowthYoy: -0.1 } });
  expect(state.indicatorChartData).toEqual([
    { label: '2023.0', revenue: 900, netIncome: 0 },
    { label: 'FY24', revenue: 1200, netIncome: -5 },
  ]);
  expect(state.indicatorCards).toMatchObject([
    { value: '—', changeText: null },
    { value: '$1.2B', periodText: 'FY24', changeText: 'YoY -10.0%', isNegative: true },
    { value: '-$5M', changeText: null, isNegative: false },
  ]);
});

it.each([
  [0.8, 1008, '+0.8%'],
  [0.008, 1008, '+0.8%'],
  [0.8, 1800, '+80.0%'],
  [12, 1120, '+12.0%'],
  [1.5, 2500, '+150.0%'],
  [-1.6, -600, '-160.0%'],
])('reads a growth of %d to %d as %s', (revenueGrowthYoy, revenue, growth) => {
  const years = [
    { fy: 2023, revenue: 1000 },
    { fy: 2024, revenue },
  ];
  const { indicatorCards } = researched({ financials: { years, revenueGrowthYoy } });
  expect(indicatorCards[1]?.changeText).toBe(`YoY ${growth}`);
});

it.each([
  [0.5, 0.52, 1, '1%'],
  [0.5, 0.0052, 1, '1%'],
  [3.1, 0.03, 1, '3%'],
  [null, 0.03, 1, '3%'],
  // A special dividend, and a year that has only begun.
  [0.4, 0.05, 12.5, '5%'],
  [6, 0.5, 0.1, '1%'],
])(
  'where the yield is %d, reads dividends of %d of the price as such, for %d of a year',
  (yieldPct, pctOfPrice, amount, details) => {
    const byYear = [{ year: 2023, pctOfPrice, amount }];
    const { dividendHistory } = researched({ dividends: { yieldPct, annualAmount: 1, byYear } });
    expect(dividendHistory[0]?.detailsText).toBe(details);
  },
);

it('opens only web pages', () => {
  const row = (weburl: string) => researched({ profile: { weburl } }).companyDetails.at(-1);
  expect(row(' https://www.a.example/ ')).toMatchObject({
    value: 'https://www.a.example/',
    displayValue: 'a.example',
    isLink: true,
  });
  expect(['a.example', 'javascript:alert(1)', 'tel:1'].some((address) => row(address)?.isLink)).toBe(false);
});
