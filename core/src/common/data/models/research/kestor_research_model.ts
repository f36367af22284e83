import { boolean, list, number, one, real, text } from '~/platform/fields';
import { record } from '~/platform/record';

export class KestorRange52wModel extends record('KestorRange52wModel', {
  low: real('low'),
  high: real('high'),
  /** Where the price stands between them, from 0 to 1. */
  pct: real('pct'),
}) {}

export class KestorVerdictModel extends record('KestorVerdictModel', {
  code: text('code'),
  label: text('label'),
}) {}

export class KestorOverviewModel extends record('KestorOverviewModel', {
  name: text('name'),
  exchange: text('exchange'),
  sector: text('sector'),
  subIndustry: text('subIndustry'),
  industry: text('industry'),
  logo: text('logo'),
  currency: text('currency'),
  price: real('price'),
  changeAbs: real('changeAbs'),
  changePct: real('changePct'),
  marketCap: real('marketCap'),
  marketCapRank: real('marketCapRank'),
  return1y: real('return1y'),
  returnYtd: real('returnYtd'),
  range52w: one('range52w', KestorRange52wModel),
  verdict: one('verdict', KestorVerdictModel),
}) {}

export class KestorProfileModel extends record('KestorProfileModel', {
  description: text('description'),
  funFact: text('funFact'),
  industry: text('industry'),
  ceo: text('ceo'),
  exchange: text('exchange'),
  ipo: text('ipo'),
  country: text('country'),
  currency: text('currency'),
  sharesOutstanding: real('sharesOutstanding'),
  weburl: text('weburl'),
}) {}

export class KestorMetricsModel extends record('KestorMetricsModel', {
  peTTM: real('peTTM'),
  forwardPE: real('forwardPE'),
  epsTTM: real('epsTTM'),
  epsGrowthTTMYoy: real('epsGrowthTTMYoy'),
  debtToEquity: real('debtToEquity'),
  interestCoverage: real('interestCoverage'),
  divYield: real('divYield'),
  payoutRatio: real('payoutRatio'),
}) {}

export class KestorFinancialYearModel extends record('KestorFinancialYearModel', {
  fy: real('fy'),
  label: text('label'),
  revenue: real('revenue'),
  netIncome: real('netIncome'),
  forecast: boolean('forecast').or(false),
}) {}

export class KestorFinancialsModel extends record('KestorFinancialsModel', {
  years: list('years', KestorFinancialYearModel).or([]),
  revenueGrowthYoy: real('revenueGrowthYoy'),
  netIncomeGrowthYoy: real('netIncomeGrowthYoy'),
}) {}

export class KestorDividendYearModel extends record('KestorDividendYearModel', {
  year: number('year'),
  amount: real('amount'),
  currency: text('currency'),
  payments: number('payments'),
  specialAmount: real('specialAmount'),
  pctOfPrice: real('pctOfPrice'),
  /** The payments of the year depart from the usual frequency. */
  cadenceOff: boolean('cadenceOff').or(false),
  /** The figures of the year are incomplete. */
  partial: boolean('partial').or(false),
}) {}

export class KestorDividendsModel extends record('KestorDividendsModel', {
  yieldPct: real('yieldPct'),
  lastAmount: real('lastAmount'),
  annualAmount: real('annualAmount'),
  payoutPct: real('payoutPct'),
  growth5yPct: real('growth5yPct'),
  lastExDate: text('lastExDate'),
  lastPayDate: text('lastPayDate'),
  consecutiveGrowthYears: number('consecutiveGrowthYears'),
  currency: text('currency'),
  frequency: text('frequency'),
  byYear: list('byYear', KestorDividendYearModel).or([]),
}) {}

/** How many analysts recommend what. */
export class KestorRecommendationsModel extends record('KestorRecommendationsModel', {
  strongBuy: real('strongBuy'),
  buy: real('buy'),
  hold: real('hold'),
  sell: real('sell'),
  strongSell: real('strongSell'),
  total: real('total'),
  buyPct: real('buyPct'),
}) {}

/** The analysts' price targets. */
export class KestorForecastModel extends record('KestorForecastModel', {
  low: real('low'),
  high: real('high'),
  mean: real('mean'),
  median: real('median'),
  analystCount: real('analystCount'),
  updatedAt: text('updatedAt'),
  recoPeriod: text('recoPeriod'),
  upsideMedian: real('upsideMedian'),
  upsideLow: real('upsideLow'),
  upsideHigh: real('upsideHigh'),
  recommendations: one('recommendations', KestorRecommendationsModel),
}) {}

/** What is known about an instrument. Relative values are fractions in some fields, and percentages in others. */
export class KestorResearchModel extends record('KestorResearchModel', {
  symbol: text('symbol'),
  isin: text('isin'),
  asOf: text('asOf'),
  overview: one('overview', KestorOverviewModel),
  profile: one('profile', KestorProfileModel),
  metrics: one('metrics', KestorMetricsModel),
  financials: one('financials', KestorFinancialsModel),
  dividends: one('dividends', KestorDividendsModel),
  forecast: one('forecast', KestorForecastModel),
}) {}
