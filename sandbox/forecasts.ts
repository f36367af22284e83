import { type Backend, bodyOf, json } from './backend.ts';
import { textIn } from './languages.ts';
import { itemBy } from './lookup.ts';
import { DAY, dateOf, now } from './world/dates.ts';
import { type Instrument, instruments, sectorNames, unitCost } from './world/instruments.ts';
import { logoOf } from './world/logos.ts';
import { dailyBars, thinOut, yearOf } from './world/price_history.ts';
import { round } from './world/random.ts';
import { categories, type Theme, themes } from './world/themes_data.ts';
import type { World } from './world/world.ts';

const PAGE_SIZE = 8;
/** A share that gained this much in a year, in percent, fits an opinion best. */
const GOOD_YEAR = 15;
/** How well any bond fits an opinion, on the scale of `matchOf`. */
const BOND_MATCH = 0.5;
const WEEKS = 53;
/** The part of a budget that is kept for commissions, and for prices that rise before the order. */
const RESERVE = 0.01;

/** The research provider's codes of sectors. */
const codes: Readonly<Record<string, string>> = {
  Energy: '10',
  Materials: '15',
  Industrials: '20',
  Consumer: '25',
  Healthcare: '35',
  Financials: '40',
  Technology: '45',
  Telecom: '50',
  Utilities: '55',
  'Real Estate': '60',
};

/** Reads "+Energy" for a sector that rises, or "-Energy" for one that falls. */
function readMove(move: string) {
  const sector = move.slice(1);
  return { sector, dir: move.startsWith('+') ? 1 : -1 };
}

function writeGroup(sector: string, dir: number, language: string) {
  const name = textIn(language, sectorNames[sector] ?? sector);
  return { classificationCode: codes[sector], level: 1, dir, shortName: name, name };
}

function writeTheme({ id, category, question, market, ...moves }: Theme, language: string) {
  const branch = (answer: 'yes' | 'no') => ({
    groups: moves[answer].map(readMove).map(({ sector, dir }, index) => ({
      ...writeGroup(sector, dir, language),
      strength: index === 0 ? 'high' : 'medium',
    })),
  });
  const [probability, volume] = market ?? [];
  return {
    id,
    category: { key: category, label: textIn(language, categories[category]) },
    question: textIn(language, question),
    availableAnswers: ['yes', 'no'],
    market: market && { probability, volume, sources: [{ key: 'foresight', name: 'Foresight', probability, volume }] },
    impact: { yes: branch('yes'), no: branch('no') },
  };
}

interface Answer {
  readonly themeId: string;
  readonly answer: 'yes' | 'no';
}

/** The sectors that rise or fall by the client's answers. An answer that agrees with prediction markets moves none. */
function movedSectors(answers: readonly Answer[]) {
  const moved = new Map<string, { dir: number; symbols: number }>();
  for (const { themeId, answer } of answers) {
    const theme = itemBy(themes, 'id', themeId);
    const [probability = null] = theme.market ?? [];
    if (probability !== null && probability >= 0.5 === (answer === 'yes')) continue;
    for (const { sector, dir } of theme[answer].map(readMove)) {
      const before = moved.get(sector) ?? { dir: 0, symbols: 0 };
      moved.set(sector, { dir: before.dir + dir, symbols: before.symbols + 1 });
    }
  }
  return [...moved].map(([sector, sums]) => ({ sector, ...sums })).filter(({ dir }) => dir !== 0);
}

/** The largest fall from an earlier peak, in percent. */
function drawdownOf(gains: readonly number[]): number {
  let highest = 0;
  const falls = gains.map((gain) => {
    highest = Math.max(highest, gain);
    return ((100 + gain) / (100 + highest) - 1) * 100;
  });
  return round(Math.min(...falls));
}

interface Position {
  readonly symbol: string;
  readonly side: string;
}

const instrumentOf = ({ symbol }: Position): Instrument => itemBy(instruments, 'ticker', symbol);
const languageOf = (url: URL) => url.searchParams.get('lang') ?? 'en';

/** The research provider's questions about the future, and the portfolios that it builds from a client's answers. */
export function forecasts(world: World, factsOf: (instrument: Instrument) => object): Backend {
  /** What an instrument gained since a year ago, week by week, in percent. */
  function gainsOf(instrument: Instrument): readonly number[] {
    const bars = thinOut(dailyBars(world.market.quote(instrument), Date.now() - 365 * DAY), WEEKS);
    return bars.map(({ close }) => (close / (bars[0]?.close ?? close) - 1) * 100);
  }

  /** How well a company fits an opinion by which its sector rises, from 0 to 1: best if it gained `GOOD_YEAR`. */
  const matchOf = (instrument: Instrument) =>
    round(Math.max(0.97 - Math.abs(yearOf(world.market.quote(instrument)).gain - GOOD_YEAR) / 250, 0.4));

  /** The best matches, then a bond. Small companies, whose tickers have three letters, are left out. */
  function picksIn({ sector, symbols }: { sector: string; symbols: number }, count: number) {
    const companies = instruments.filter(
      (one) =>
        one.kind === 'Stock' && one.sector === sectorNames[sector] && one.market === 'GTN' && one.ticker.length > 3,
    );
    const known = companies.map((instrument) => ({ instrument, match: matchOf(instrument) }));
    const best = known.sort((one, other) => other.match - one.match);
    const bond = instruments.find(
      ({ kind, name }) => kind === 'Bond' && companies.some((company) => name.startsWith(company.name)),
    );
    const careful = bond === undefined ? [] : [{ instrument: bond, match: BOND_MATCH }];
    return [...best.slice(0, count - careful.length), ...careful].map(({ instrument, match }) => ({
      symbol: instrument.ticker,
      name: instrument.name,
      logo: logoOf(instrument),
      side: 'buy',
      classificationCode: `${codes[sector]}10`,
      match,
      strength: match > 0.8 ? 'high' : 'medium',
      answersCount: symbols,
      facts: factsOf(instrument),
      hasResearch: instrument.kind === 'Stock',
    }));
  }

  return {
    'GET /v2/themes': ({ url }) => {
      const start = Number(url.searchParams.get('cursor') ?? 0);
      const end = start + PAGE_SIZE;
      return json({
        asOf: now(),
        items: themes.slice(start, end).map((theme) => writeTheme(theme, languageOf(url))),
        nextCursor: end < themes.length ? String(end) : null,
      });
    },

    'POST /v2/portfolio/build': (request) => {
      const { answers = [], limit = 10 } = bodyOf<{ answers: readonly Answer[]; limit: number }>(request);
      const moved = movedSectors(answers);
      const rising = moved.filter(({ dir }) => dir > 0);
      const picks = rising.flatMap((group) => picksIn(group, Math.ceil(limit / rising.length)));
      return json({
        asOf: now(),
        pricesAsOf: now(),
        groups: moved.map(({ sector, dir, symbols }) => ({
          ...writeGroup(sector, Math.sign(dir), languageOf(request.url)),
          symbols,
        })),
        picks: picks.sort((one, other) => other.match - one.match).slice(0, limit),
        skipped: [],
        basis: { hypothetical: true, advice: false, personalized: false, currency: 'USD' },
      });
    },

    'POST /v2/portfolio/performance': (request) => {
      const { positions = [] } = bodyOf<{ positions: readonly Position[] }>(request);
      const held = positions.map((position) => ({
        gains: gainsOf(instrumentOf(position)),
        direction: position.side === 'short' ? -1 : 1,
      }));
      const weeks = Array.from({ length: WEEKS }, (_, week) => week);
      const portfolio = weeks.map((week) =>
        round(held.reduce((sum, { gains, direction }) => sum + direction * (gains[week] ?? 0), 0) / held.length),
      );
      const market = gainsOf(itemBy(instruments, 'ticker', 'USLX')).map((gain) => round(gain));
      const [portfolioReturn = 0, benchmarkReturn = 0] = [portfolio.at(-1), market.at(-1)];
      return json({
        asOf: now(),
        range: '1y',
        dates: weeks.map((week) => dateOf(Date.now() - (WEEKS - 1 - week) * 7 * DAY)),
        portfolio,
        // Some weeks have no value, since the benchmark's exchange is closed on other days.
        benchmark: {
          key: 'sp500',
          name: 'S&P 500',
          returns: 'price',
          proxy: 'USLX',
          series: market.map((gain, week) => (week % 17 === 16 ? null : gain)),
        },
        summary: {
          portfolioReturn,
          portfolioDrawdown: drawdownOf(portfolio),
          benchmarkReturn,
          benchmarkDrawdown: drawdownOf(market),
          vsBenchmark: round(portfolioReturn - benchmarkReturn),
        },
        used: positions.map(({ symbol }) => symbol),
      });
    },

    'POST /v2/portfolio/allocate': (request) => {
      const { budget = 0, positions = [] } = bodyOf<{ budget: number; positions: readonly Position[] }>(request);
      const part = (budget * (1 - RESERVE)) / positions.length;
      const rows = positions.map((position) => {
        const instrument = instrumentOf(position);
        const price = unitCost(instrument, world.market.quote(instrument).price);
        const shares = Math.floor(part / price);
        return { ...position, name: instrument.name, price, shares, cost: round(shares * price) };
      });
      const invested = round(rows.reduce((sum, { cost }) => sum + cost, 0));
      return json({
        asOf: now(),
        pricesAsOf: now(),
        budget,
        rows,
        invested,
        free: round(budget - invested),
        investedLong: invested,
        investedShort: 0,
      });
    },
  };
}
