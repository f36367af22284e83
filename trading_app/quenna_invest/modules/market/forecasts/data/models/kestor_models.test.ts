import { expect, it } from 'vitest';
import {
  AllocatePortfolioResponseModel,
  PortfolioBuildResponseModel,
  PortfolioPerformanceResponseModel,
  ThemesResponseModel,
} from './kestor_models';

const category = { key: 'k', label: 'l' };
const theme = { id: 't', category, question: 'q', availableAnswers: ['yes', 'no'] };
const pick = {
  symbol: 'A',
  name: 'A',
  side: 'buy',
  classificationCode: '45',
  strength: 'high',
  facts: { price: null },
};
const group = { classificationCode: '45', level: '2', shortName: 'IT', name: 'Technology' };
const build = { asOf: 'now', pricesAsOf: 'now', groups: [group], picks: [pick], skipped: [] };
const benchmark = { key: 'k', name: 'n', returns: 'r', proxy: 'p', series: [1, null, 'x', 2.5] };
const performance = { asOf: 'now', range: '1y', benchmark, summary: { portfolioReturn: '5' } };

it('reads themes whose minor values are missing or garbled', () => {
  const impact = { yes: { groups: [{ classificationCode: '45', level: '2', shortName: 5 }] }, no: null };
  const page = ThemesResponseModel.fromJson({ asOf: 'now', items: [{ ...theme, rules: {}, impact }], nextCursor: 7 });
  expect(page).toMatchObject({ nextCursor: '', skipped: [], items: [{ market: null, rules: null }] });
  expect(page.items[0]?.impact?.yes?.groups).toMatchObject([{ level: 0, dir: 0, shortName: '', why: '' }]);
  expect(ThemesResponseModel.fromJson(page.toJson()).equals(page)).toBe(true);
});

it('gives a stored portfolio back as it was', () => {
  const basis = { hypothetical: null, excluded: null, currency: 'USD' };
  const built = PortfolioBuildResponseModel.fromJson({ ...build, basis });
  const [read] = built.picks;
  expect(read).toMatchObject({ logo: '', match: 0, hasResearch: false, whyAll: null, facts: { price: 0 } });
  expect(built.basis).toMatchObject({ hypothetical: false, excluded: [], advice: null });
  expect(PortfolioBuildResponseModel.fromJson(JSON.parse(JSON.stringify(built.toJson()))).equals(built)).toBe(true);
});

it('keeps the gaps in the series of a benchmark', () => {
  const read = PortfolioPerformanceResponseModel.fromJson(performance);
  expect(read.benchmark.series).toEqual([1, null, null, 2.5]);
  expect(read).toMatchObject({ dates: [], portfolio: [], summary: { portfolioReturn: null } });
});

it('reads an allocation', () => {
  const row = { symbol: 'A', name: 'A', side: 'buy', logo: 5 };
  const read = AllocatePortfolioResponseModel.fromJson({ asOf: 'now', pricesAsOf: 'now', budget: '9', rows: [row] });
  expect(read).toMatchObject({ budget: 0, rows: [{ logo: null, shares: 0 }], skipped: [], basis: null });
});

it.each([
  [
    'a theme with a garbled answer',
    () => ThemesResponseModel.fromJson({ asOf: '', items: [{ ...theme, availableAnswers: [1] }] }),
  ],
  ['a pick without facts', () => PortfolioBuildResponseModel.fromJson({ ...build, picks: [{ ...pick, facts: null }] })],
  [
    'a portfolio that does not say what was skipped',
    () => PortfolioBuildResponseModel.fromJson({ ...build, skipped: null }),
  ],
  ['a series with a gap', () => PortfolioPerformanceResponseModel.fromJson({ ...performance, portfolio: [1, null] })],
])('refuses %s', (_what, read) => {
  expect(read).toThrow(TypeError);
});
