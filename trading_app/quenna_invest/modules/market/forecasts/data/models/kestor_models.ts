import { lenient, listWithGaps } from '~/core/src/common/data/network/network_parser';
import { boolean, list, number, one, real, text } from '~/platform/fields';
import { record } from '~/platform/record';

/** A number that the provider may also leave out or garble: it then counts as 0. */
const anyNumber = (key: string) => lenient(number(key).or(0));
const anyText = (key: string) => lenient(text(key).or(''));

/** What the provider has left out, and why. */
export class SkippedModel extends record('SkippedModel', {
  kind: text('kind').required(),
  id: text('id').required(),
  reason: text('reason').required(),
  message: text('message').required(),
}) {}

// Themes: questions to be answered with yes or no

export class ThemeCategoryModel extends record('ThemeCategoryModel', {
  key: text('key').required(),
  label: text('label').required(),
}) {}

/** A group of instruments that an answer moves. */
export class ThemeGroupModel extends record('ThemeGroupModel', {
  classificationCode: text('classificationCode').required(),
  level: anyNumber('level'),
  /** Below 0 the group falls. */
  dir: anyNumber('dir'),
  shortName: anyText('shortName'),
  name: anyText('name'),
  strength: anyText('strength'),
  why: anyText('why'),
}) {}

export class ThemeBranchModel extends record('ThemeBranchModel', {
  groups: list('groups', ThemeGroupModel).or([]),
}) {}

export class ThemeImpactModel extends record('ThemeImpactModel', {
  yes: one('yes', ThemeBranchModel),
  no: one('no', ThemeBranchModel),
}) {}

export class ThemeSourceModel extends record('ThemeSourceModel', {
  key: text('key').required(),
  name: text('name').required(),
  /** Of the answer "yes", from 0 to 1. */
  probability: real('probability'),
  /** In dollars. */
  volume: real('volume'),
}) {}

/** What prediction markets make of a theme. */
export class ThemeMarketModel extends record('ThemeMarketModel', {
  /** Of the answer "yes", from 0 to 1. */
  probability: real('probability'),
  /** In dollars. */
  volume: real('volume'),
  endsAt: text('endsAt'),
  createdAt: text('createdAt'),
  /** The first is the primary one. */
  sources: list('sources', ThemeSourceModel).or([]),
}) {}

export class ThemeModel extends record('ThemeModel', {
  id: text('id').required(),
  category: one('category', ThemeCategoryModel).required(),
  question: text('question').required(),
  availableAnswers: list('availableAnswers', text()).required(),
  market: one('market', ThemeMarketModel),
  rules: lenient(text('rules')),
  impact: one('impact', ThemeImpactModel),
}) {}

export class ThemesResponseModel extends record('ThemesResponseModel', {
  asOf: text('asOf').required(),
  items: list('items', ThemeModel).required(),
  /** Empty on the last page. */
  nextCursor: anyText('nextCursor'),
  skipped: list('skipped', SkippedModel).or([]),
}) {}

/** How the provider has computed a portfolio. */
export class PortfolioBasisModel extends record('PortfolioBasisModel', {
  hypothetical: lenient(boolean('hypothetical').or(false)),
  advice: boolean('advice'),
  personalized: boolean('personalized'),
  currency: text('currency'),
  excluded: list('excluded', text()).or([]),
  marginModel: text('marginModel'),
  returns: text('returns'),
  adjusted: list('adjusted', text()).or([]),
  weighting: text('weighting'),
  rebalance: text('rebalance'),
}) {}

// A portfolio built from the answers

export class BuildFactsModel extends record('BuildFactsModel', {
  price: anyNumber('price'),
  pe: anyNumber('pe'),
  /** In percent. */
  return1y: anyNumber('return1y'),
  dividendYieldPct: anyNumber('dividendYieldPct'),
}) {}

export class BuildPickModel extends record('BuildPickModel', {
  symbol: text('symbol').required(),
  name: text('name').required(),
  logo: anyText('logo'),
  /** "buy", "long" and the like. */
  side: text('side').required(),
  classificationCode: text('classificationCode').required(),
  /** A fraction up to 1, or a percentage. */
  match: anyNumber('match'),
  strength: text('strength').required(),
  answersCount: anyNumber('answersCount'),
  facts: one('facts', BuildFactsModel).required(),
  hasResearch: lenient(boolean('hasResearch').or(false)),
  why: anyText('why'),
  whyAll: lenient(text('whyAll')),
}) {}

export class BuildGroupModel extends record('BuildGroupModel', {
  classificationCode: text('classificationCode').required(),
  level: anyNumber('level'),
  /** Below 0 the group falls. */
  dir: anyNumber('dir'),
  shortName: text('shortName').required(),
  name: text('name').required(),
  /** How many answers against the market point to the group. */
  symbols: anyNumber('symbols'),
}) {}

export class PortfolioBuildResponseModel extends record('PortfolioBuildResponseModel', {
  asOf: text('asOf').required(),
  pricesAsOf: text('pricesAsOf').required(),
  groups: list('groups', BuildGroupModel).required(),
  picks: list('picks', BuildPickModel).required(),
  skipped: list('skipped', SkippedModel).required(),
  basis: one('basis', PortfolioBasisModel),
}) {}

// How the portfolio would have done in the past

export class PerformanceBenchmarkModel extends record('PerformanceBenchmarkModel', {
  key: text('key').required(),
  name: text('name').required(),
  returns: text('returns').required(),
  proxy: text('proxy').required(),
  /** One value or gap for each date. */
  series: listWithGaps('series', number()).or([]),
}) {}

/** All in percent. */
export class PerformanceSummaryModel extends record('PerformanceSummaryModel', {
  portfolioReturn: lenient(number('portfolioReturn')),
  portfolioDrawdown: lenient(number('portfolioDrawdown')),
  benchmarkReturn: lenient(number('benchmarkReturn')),
  benchmarkDrawdown: lenient(number('benchmarkDrawdown')),
  vsBenchmark: lenient(number('vsBenchmark')),
}) {}

export class PortfolioPerformanceResponseModel extends record('PortfolioPerformanceResponseModel', {
  asOf: text('asOf').required(),
  range: text('range').required(),
  windowStart: lenient(text('windowStart')),
  dates: list('dates', text()).or([]),
  portfolio: list('portfolio', number()).or([]),
  benchmark: one('benchmark', PerformanceBenchmarkModel).required(),
  summary: one('summary', PerformanceSummaryModel).required(),
  basis: one('basis', PortfolioBasisModel),
  used: list('used', text()).or([]),
  skipped: list('skipped', SkippedModel).or([]),
}) {}

// How an amount of money is spread over the portfolio

export class AllocatePortfolioRowModel extends record('AllocatePortfolioRowModel', {
  symbol: text('symbol').required(),
  name: text('name').required(),
  logo: lenient(text('logo')),
  side: text('side').required(),
  price: anyNumber('price'),
  shares: anyNumber('shares'),
  cost: anyNumber('cost'),
}) {}

export class AllocatePortfolioResponseModel extends record('AllocatePortfolioResponseModel', {
  asOf: text('asOf').required(),
  pricesAsOf: text('pricesAsOf').required(),
  budget: anyNumber('budget'),
  rows: list('rows', AllocatePortfolioRowModel).or([]),
  invested: anyNumber('invested'),
  free: anyNumber('free'),
  investedLong: anyNumber('investedLong'),
  investedShort: anyNumber('investedShort'),
  skipped: list('skipped', SkippedModel).or([]),
  basis: one('basis', PortfolioBasisModel),
}) {}
