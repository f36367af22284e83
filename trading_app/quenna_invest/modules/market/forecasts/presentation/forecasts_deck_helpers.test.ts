import { beforeEach, expect, it } from 'vitest';
import { readSettings } from '~/platform/settings';
import exampleSettings from '~/settings.example.json';
import {
  BuildPickModel,
  PortfolioBuildResponseModel,
  PortfolioPerformanceResponseModel,
  ThemeModel,
} from '~/trading_app/quenna_invest/modules/market/forecasts/data/models/kestor_models';
import { type ForecastAnswer, ForecastsDeckHelpers as rules } from './forecasts_deck_helpers';

function theme(id: string, market: object | null, impact: object | null = null): ThemeModel {
  const category = { key: 'k', label: 'l' };
  return ThemeModel.fromJson({ id, category, question: '?', availableAnswers: [], market, impact });
}

function pick(given: object): BuildPickModel {
  const facts = { pe: 0, return1y: 0 };
  return BuildPickModel.fromJson({
    symbol: 'A',
    name: 'A',
    side: '',
    classificationCode: '',
    strength: '',
    facts,
    ...given,
  });
}

const group = (classificationCode: string, dir = 1) => ({ classificationCode, dir, shortName: 'IT', name: 'IT' });
const source = (probability: number | null) => ({ key: 's', name: 'S', probability, volume: 999 });

beforeEach(() => readSettings(exampleSettings));

it.each([
  ['its own word', { probability: 1.2, sources: [source(0)] }, 'yes', 100, 0],
  ['the mean of its sources', { sources: [source(0.6), source(null), source(0.65)] }, 'yes', 63, 37],
  ['a draw', { probability: 0.5 }, 'yes', 50, 50],
  ['a certain no', { probability: 0 }, 'no', 0, 100],
  ['no word', { sources: [source(null)] }, null, 0, 0],
])('takes what a market thinks from %s', (_from, market, lean, yes, no) => {
  const asked = theme('t', market);
  expect([rules.marketLeanAnswer(asked), rules.marketYesPercent(asked), rules.marketNoPercent(asked)]).toEqual([
    lean,
    yes,
    no,
  ]);
});

it.each<[string, Record<string, ForecastAnswer>, boolean]>([
  ['who agrees', { 1: 'yes' }, true],
  ['who agrees where there is a market', { 1: 'yes', 3: 'no' }, true],
  ['who disagrees once', { 1: 'yes', 2: 'yes' }, false],
  ['whom no market contradicts', { 3: 'yes' }, false],
])('knows a client %s', (_who, answers, isWith) => {
  const themes = [theme('1', { probability: 0.7 }), theme('2', { probability: 0.3 }), theme('3', null)];
  expect(rules.allAnsweredThemesWithMarket(themes, new Map(Object.entries(answers)))).toBe(isWith);
});

it('writes volumes, percentages, facts and matches', () => {
  expect([2.5e9, 1_234_567, 999_999, 999, 0, null].map(rules.formatVolume)).toEqual([
    '$2.5B',
    '$1.2M',
    '$1000.0K',
    '$999',
    '',
    '',
  ]);
  expect([12.34, -3.06, 0, -0.04].map((value) => rules.formatSignedPercent(value))).toEqual([
    '+12,3%',
    '-3,1%',
    '+0,0%',
    '-0,0%',
  ]);
  const facts = [
    { pe: 15.26, return1y: 12.34 },
    { pe: -3, return1y: -3.06 },
    { pe: 0, return1y: 0 },
  ];
  expect(facts.map((one) => rules.pickFactsLine(pick({ facts: one })))).toEqual([
    'P/E 15.3 · +12,3% г.',
    '-3,1% г.',
    '',
  ]);
  expect([0.873, 1, 87.4, 1.4, -0.2, 150].map((match) => rules.pickMatchPercent(pick({ match })))).toEqual([
    87, 100, 87, 1, 0, 100,
  ]);
});

it('removes the shares of a sector and of the sectors within it, and no others', () => {
  const [it45, it4510, it40] = ['45', '4510', '40'].map((code) => pick({ symbol: code, classificationCode: code }));
  const build = new PortfolioBuildResponseModel({
    ...{ asOf: '', pricesAsOf: '', skipped: [], groups: [] },
    picks: [it45, it4510, it40] as BuildPickModel[],
  });
  expect(rules.filteredBuildPicks(build, ['45'])).toEqual([it40]);
  const groups = PortfolioBuildResponseModel.fromJson({
    ...build.toJson(),
    groups: [group('45', -0.5), group('4510', -1)],
  });
  expect(rules.visibleBuildGroups(groups, ['45']).map(({ classificationCode: code }) => code)).toEqual(['4510']);
  expect(groups.groups.map(rules.isUp)).toEqual([true, false]);
});

it('gives neighbouring sectors different colours, and otherwise each sector always the same', () => {
  const { groups } = theme('t', null, { yes: { groups: [group('45'), group('45'), group('45')] } }).impact?.yes ?? {};
  const [first, second, third] = rules.sectorDotColors(groups ?? []);
  expect(second).not.toBe(first);
  expect(third).toBe(first);
});

it('finds logos', () => {
  expect(['', '/logo/A.svg', 'https://a.example/A.svg', 'data:image/svg+xml,'].map(rules.resolveKestorLogoUrl)).toEqual(
    ['', 'https://api.kestor.example/logo/A.svg', 'https://a.example/A.svg', 'data:image/svg+xml,'],
  );
});

it('draws a year from 100 on, with the gaps of the market and as long as the portfolio', () => {
  const benchmark = { key: '', name: '', returns: '', proxy: '', series: [0, null, 3, 70] };
  const answer = { asOf: '', range: '', summary: {}, benchmark, portfolio: [0, 5, -2] };
  expect(rules.buildPortfolioChartData(PortfolioPerformanceResponseModel.fromJson(answer))).toEqual({
    portfolioSpots: [100, 105, 98],
    benchmarkSpots: [100, null, 103],
    minY: 94,
    maxY: 109,
  });
});
