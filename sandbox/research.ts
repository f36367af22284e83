import { type Backend, guarded, json } from './backend.ts';
import { forecasts } from './forecasts.ts';
import { type Text, text, textIn } from './languages.ts';
import { itemBy } from './lookup.ts';
import { dateOf, daysAgo } from './world/dates.ts';
import { type Instrument, instruments, unitCost } from './world/instruments.ts';
import type { Quote } from './world/market.ts';
import { payoutDays, payoutOf, RECORDED_BEFORE } from './world/payouts.ts';
import { dailyBars, gainOf, yearOf } from './world/price_history.ts';
import { round, seeded } from './world/random.ts';
import type { World } from './world/world.ts';

const KEY = 'Bearer sandbox';
/** The countries of the exchanges outside the USA. */
const countryOf: Readonly<Record<string, Text>> = {
  XARM: text('Армения', 'Armenia', 'Հայաստան'),
  MISX: text('Россия', 'Russia', 'Ռուսաստան'),
};
const people = ['Laura Hendriks', 'Samuel Okafor', 'Mei Tanaka', 'Jonas Lindqvist', 'Elena Duarte'];

/**
 * What analysts know of a company. The company's own sums are in millions, those for a share are not. Relative values
 * are in percent, except `pctOfPrice` and the `pct` of `range52w`: these are fractions.
 */
function writeResearch(quote: Quote, language: string) {
  const { instrument, price, previousClose } = quote;
  const { id, ticker, name, currency, exchange, startPrice } = instrument;
  const sector = textIn(language, instrument.sector);
  const next = seeded(`research ${id}`);
  const thisYear = new Date().getFullYear();
  const revenue = Math.round(400 + next() * 24_000);
  const marginShare = 0.05 + next() * 0.2;
  const growth = 0.02 + next() * 0.18;
  const payout = payoutOf(instrument);
  const dividends = round(payout * 4);
  const [paidAt = 0] = payoutDays(instrument);
  const { low, high, gain } = yearOf(quote);
  const earnings = startPrice / (8 + next() * 30);
  const priceToEarnings = price / earnings;
  const payoutPct = round((dividends / earnings) * 100);
  const marketCap = Math.round(revenue * marginShare * priceToEarnings);
  const countries = Math.ceil(next() * 60) + 3;
  const target = round(startPrice * (0.98 + next() * 0.3));
  const [strongBuy, buy, hold, sell] = [3, 9, 6, 2].map((most) => Math.round(next() * most)) as [
    number,
    number,
    number,
    number,
  ];
  const total = strongBuy + buy + hold + sell;
  const isAttractive = target > price * 1.1;
  const years = [5, 4, 3, 2, 1].map((back) => {
    const sales = Math.round(revenue / (1 + growth) ** (back - 1));
    const fy = thisYear - back;
    return { fy, label: String(fy), revenue: sales, netIncome: Math.round(sales * marginShare), forecast: false };
  });
  return {
    symbol: ticker,
    isin: null,
    asOf: dateOf(Date.now()),
    overview: {
      name,
      exchange,
      sector,
      subIndustry: null,
      industry: null,
      logo: null,
      currency,
      price,
      changeAbs: round(price - previousClose),
      changePct: round((price / previousClose - 1) * 100),
      marketCap,
      marketCapRank: Math.ceil(4_000_000 / (marketCap + 2000)),
      return1y: gain,
      returnYtd: gainOf(quote, dailyBars(quote, Date.UTC(thisYear, 0, 0))),
      range52w: { low, high, pct: round((price - low) / (high - low)) },
      verdict: isAttractive
        ? { code: 'buy', label: textIn(language, { ru: 'Привлекательна', en: 'Attractive', hy: 'Գրավիչ' }) }
        : { code: 'hold', label: textIn(language, { ru: 'Оценена верно', en: 'Fairly valued', hy: 'Ճիշտ գնահատված' }) },
    },
    profile: {
      description: textIn(language, {
        ru: `${name} работает в отрасли «${sector}». Клиенты есть в ${countries} ${/(?<!1)1$/.test(String(countries)) ? 'стране' : 'странах'}.`,
        en: `${name} works in the sector “${sector}” and sells in ${countries} countries.`,
        hy: `${name} ընկերությունն աշխատում է «${sector}» ոլորտում և վաճառում է ${countries} երկրում։`,
      }),
      funFact: textIn(language, {
        ru: 'Первым офисом был съёмный гараж с двумя столами и одним телефоном.',
        en: 'The first office was a rented garage with two desks and one telephone.',
        hy: 'Առաջին գրասենյակը վարձակալած ավտոտնակ էր՝ երկու սեղանով և մեկ հեռախոսով։',
      }),
      industry: sector,
      ceo: people[Math.floor(next() * people.length)],
      exchange,
      ipo: `${1988 + Math.floor(next() * 30)}-05-14`,
      country: textIn(language, countryOf[exchange] ?? text('США', 'USA', 'ԱՄՆ')),
      currency,
      sharesOutstanding: Math.round((marketCap * 1_000_000) / price),
      weburl: `https://www.${ticker.toLowerCase()}.example`,
    },
    metrics: {
      peTTM: round(priceToEarnings),
      forwardPE: round(7 + next() * 25),
      epsTTM: round(earnings),
      epsGrowthTTMYoy: round(growth * 100),
      debtToEquity: round(next() * 2),
      interestCoverage: round(2 + next() * 20),
      divYield: round((dividends * 100) / price),
      payoutRatio: payoutPct,
    },
    financials: {
      years,
      revenueGrowthYoy: round(growth * 100),
      netIncomeGrowthYoy: round(growth * 100),
    },
    dividends: {
      yieldPct: round((dividends * 100) / price),
      lastAmount: payout,
      annualAmount: dividends,
      payoutPct,
      growth5yPct: round(next() * 12),
      lastExDate: dateOf(daysAgo(paidAt + RECORDED_BEFORE)),
      lastPayDate: dateOf(daysAgo(paidAt)),
      consecutiveGrowthYears: Math.floor(next() * 20),
      currency,
      frequency: 'quarterly',
      byYear: [1, 2, 3, 4].map((back) => ({
        year: thisYear - back,
        amount: round(dividends * 0.94 ** (back - 1)),
        currency,
        payments: 4,
        pctOfPrice: round((dividends * 0.94 ** (back - 1)) / price, 4),
      })),
    },
    forecast: {
      low: round(target * 0.8),
      high: round(target * 1.25),
      mean: target,
      median: target,
      analystCount: total,
      updatedAt: dateOf(daysAgo(3)),
      recoPeriod: dateOf(daysAgo(20)),
      upsideMedian: round((target / price - 1) * 100),
      upsideLow: round(((target * 0.8) / price - 1) * 100),
      upsideHigh: round(((target * 1.25) / price - 1) * 100),
      recommendations: {
        strongBuy,
        buy,
        hold,
        sell,
        strongSell: 0,
        total,
        buyPct: total === 0 ? 0 : round(((strongBuy + buy) / total) * 100),
      },
    },
  };
}

/** What analysts know of a fund: it has a price and payouts, but no company's figures. */
function writeFundResearch(quote: Quote, language: string) {
  const { symbol, isin, asOf, overview, dividends } = writeResearch(quote, language);
  const { name, exchange, currency } = overview;
  const description = textIn(language, {
    ru: `${name} повторяет индекс: в фонде те же ценные бумаги, и в тех же долях.`,
    en: `${name} follows an index: it holds the same securities in the same proportions.`,
    hy: `${name}-ը հետևում է ինդեքսին. ունի նույն արժեթղթերը՝ նույն մասնաբաժիններով։`,
  });
  return {
    symbol,
    isin,
    asOf,
    overview: { ...overview, marketCap: null, marketCapRank: null, verdict: null },
    profile: { description, exchange, currency },
    metrics: null,
    financials: null,
    dividends: { ...dividends, payoutPct: null },
    forecast: null,
  };
}

/** Companies are covered in full, and funds in part; bonds and futures are not. */
const isCovered = ({ kind }: Instrument) => kind === 'Stock';
const isFund = ({ kind }: Instrument) => kind === 'ETF';

export function research(world: World): Backend {
  /** The key figures that forecasts show for an instrument. Those from research are null where it has none. */
  const factsOf = (instrument: Instrument) => {
    const quote = world.market.quote(instrument);
    const { overview, metrics } = writeResearch(quote, 'en');
    const price = unitCost(instrument, quote.price);
    const { return1y } = overview;
    if (!isCovered(instrument)) return { price, pe: null, return1y, dividendYieldPct: null };
    return { price, pe: metrics.peTTM, return1y, dividendYieldPct: metrics.divYield };
  };
  return guarded(({ headers }) => (headers.authorization === KEY ? KEY : null), {
    'GET /v2/research/:ticker': ({ params, url }) => {
      const covered = instruments.filter((one) => isCovered(one) || isFund(one));
      const instrument = itemBy(covered, 'ticker', params.ticker);
      const write = isFund(instrument) ? writeFundResearch : writeResearch;
      return json(write(world.market.quote(instrument), url.searchParams.get('lang') ?? 'en'));
    },
    ...forecasts(world, factsOf),
  });
}
