import { json, type RoutesFor, type SandboxRequest } from '../backend.ts';
import { textIn } from '../languages.ts';
import { itemBy } from '../lookup.ts';
import { page } from '../paging.ts';
import type { Client } from '../world/client.ts';
import { DAY, daysAgo } from '../world/dates.ts';
import { FACE_VALUE, type Instrument, instruments } from '../world/instruments.ts';
import { logoOf } from '../world/logos.ts';
import type { Quote } from '../world/market.ts';
import { newsAbout } from '../world/news.ts';
import { type Level, orderBook } from '../world/order_book.ts';
import { couponRate, payoutDays, payoutOf, RECORDED_BEFORE } from '../world/payouts.ts';
import { dailyBars, sessionBars, thinOut, yearOf } from '../world/price_history.ts';
import { round, seeded } from '../world/random.ts';
import type { World } from '../world/world.ts';

const LONGEST_HISTORY = 5 * 365 * DAY;

export function writeSnapshot({ instrument, price, previousClose, open, ...quote }: Quote) {
  const change = price - previousClose;
  return {
    ask: round(price * 1.0002),
    bid: round(price * 0.9998),
    previousClose,
    price,
    size: 10,
    volume: quote.volume,
    symbol: instrument.id,
    timeStamp: quote.at,
    tradeNum: Math.round(quote.volume / 40),
    changePct: round((change / previousClose) * 100),
    change: round(change),
    symbolName: instrument.name,
    marketCode: instrument.ticker,
    classCode: instrument.exchange,
    image: logoOf(instrument),
    currency: instrument.currency,
    low: quote.low,
    high: quote.high,
    symbolType: instrument.kind,
  };
}

/** Round the clock: the sandbox never closes. */
const tradingPeriods = () =>
  [0, 1, 2].map((day) => {
    const midnight = Math.floor(Date.now() / DAY + day) * DAY;
    return { start: new Date(midnight).toISOString(), finish: new Date(midnight + DAY).toISOString() };
  });

/** The name of a bond ends with the year in which it matures. */
function endOf({ kind, name }: Instrument): string | null {
  if (kind === 'Future') return daysAgo(-80);
  const [year] = /20\d\d$/.exec(name) ?? [];
  return kind === 'Bond' && year !== undefined ? `${year}-11-15T00:00:00Z` : null;
}

/** What a company paid to its shareholders in each of the last quarters. */
function dividendsOf(instrument: Instrument) {
  if (instrument.kind !== 'Stock') return [];
  const recorded = payoutDays(instrument).map((days) => days + RECORDED_BEFORE);
  return recorded.reverse().map((days) => {
    const recordDate = daysAgo(days);
    return {
      amount: payoutOf(instrument),
      yield: 0.6,
      recordDate,
      fixDate: recordDate,
      lastDate: daysAgo(days + 2),
    };
  });
}

/** The days until a bond's next coupons: each comes a year after one of the latest. */
const comingCoupons = (bond: Instrument) =>
  payoutDays(bond)
    .map((days) => 364 - days)
    .reverse();

function writeSymbol({ culture }: Client, instrument: Instrument) {
  const { id, ticker, kind, startPrice, currency } = instrument;
  const sector = textIn(culture, instrument.sector);
  const next = seeded(`reference ${id}`);
  const isBond = kind === 'Bond';
  const risk = round(0.12 + next() * 0.3);
  return {
    id,
    lotSize: 1,
    minLotSize: 1,
    classCode: instrument.exchange,
    symbol: ticker,
    symbolName: instrument.name,
    marketName: instrument.market,
    marketCode: ticker,
    securitytype: kind,
    pointValue: 1,
    tick: 0.01,
    decimals: 2,
    sector,
    minPrice: round(startPrice * 0.8),
    maxPrice: round(startPrice * 1.2),
    faceValue: isBond ? FACE_VALUE : null,
    accruedInterest: isBond ? round(next() * 30) : null,
    marginCurrency: currency,
    netCurrency: currency,
    isExpired: false,
    expirationDate: endOf(instrument),
    isin: `XX${ticker.padEnd(9, '0')}${Math.floor(next() * 10)}`,
    requiredTest: kind === 'Future' ? [2] : [],
    image: logoOf(instrument),
    description: `${instrument.name} (${currency}, ${sector})`,
    dividends: dividendsOf(instrument),
    coupons: isBond
      ? comingCoupons(instrument).map((days) => ({
          date: daysAgo(-days),
          fixDate: daysAgo(2 - days),
          amount: payoutOf(instrument),
          rate: couponRate(instrument),
        }))
      : [],
    yield: isBond ? round(4 + next() * 6) : null,
    rating: Math.round(next() * 1000),
    riskRateLong: risk,
    riskRateShort: round(risk * 1.2),
    tradingPeriods: tradingPeriods(),
  };
}

function writeHistory(quote: Quote, query: URLSearchParams) {
  const isIntraday = query.get('timeframe') === 'm1';
  const count = Number(query.get('count') ?? 10);
  const from = Date.parse(query.get('from') ?? '') || Date.now() - LONGEST_HISTORY;
  const bars = isIntraday ? sessionBars(quote, count) : thinOut(dailyBars(quote, from), count);
  const change = quote.price - (bars[0]?.open ?? quote.price);
  return {
    symbolName: quote.instrument.name,
    dataScale: { scale: isIntraday ? 'Minute' : 'Day', barInterval: 1, isIntraday },
    firstDate: bars[0]?.at,
    lastDate: bars[bars.length - 1]?.at,
    lastClose: quote.price,
    changePct: round((change / (quote.price - change)) * 100),
    change: round(change),
    barCount: bars.length,
    open: bars.map(({ open }) => open),
    high: bars.map(({ high }) => high),
    low: bars.map(({ low }) => low),
    close: bars.map(({ close }) => close),
    volume: bars.map(({ volume }) => volume),
    date: bars.map(({ at }) => at),
  };
}

function writeOrderBook(quote: Quote) {
  const { bids, asks } = orderBook(quote);
  const sum = (levels: readonly Level[]) => levels.reduce((total, { volume }) => total + volume, 0);
  const [bidsVolume, asksVolume] = [sum(bids), sum(asks)];
  const totalVolume = bidsVolume + asksVolume;
  const spread = (asks[0]?.price ?? 0) - (bids[0]?.price ?? 0);
  return {
    bids,
    asks,
    timeStamp: quote.at,
    totalVolume,
    bidsVolume,
    bidsVolumePct: round((bidsVolume / totalVolume) * 100),
    asksVolume,
    asksVolumePct: round((asksVolume / totalVolume) * 100),
    spread: round(spread),
    spreadPct: round((spread / quote.price) * 100, 4),
  };
}

const instrumentOf = (id: string | undefined) => itemBy(instruments, 'id', id);

/** The instruments that a request asks for, by market, kind, identifiers, or a text in ticker or name. */
function wanted({ url }: SandboxRequest): readonly Instrument[] {
  const query = url.searchParams;
  const symbols = query.get('symbols')?.split(',');
  const market = query.get('market') || null;
  // Requests for quotes write "Stock", searches write "stock".
  const type = query.get('type')?.toLowerCase();
  const search = query.get('search')?.toLowerCase() ?? '';
  return instruments.filter(
    (instrument) =>
      (symbols === undefined || symbols.includes(instrument.id)) &&
      (market === null || instrument.market === market || search !== '') &&
      (type === undefined || instrument.kind.toLowerCase() === type) &&
      `${instrument.id} ${instrument.name}`.toLowerCase().includes(search),
  );
}

export function marketDataRoutes({ market }: World): RoutesFor<Client> {
  const snapshots = (found: readonly Instrument[]) => found.map((one) => writeSnapshot(market.quote(one)));
  return {
    'GET /marketdata/symbols': (request, client) =>
      page(
        request,
        wanted(request).map((one) => writeSymbol(client, one)),
      ),
    'GET /marketdata/symbols/snapshots': (request) => page(request, snapshots(wanted(request))),
    'GET /marketdata/symbols/:id': ({ params }, client) => {
      const instrument = instrumentOf(params.id);
      const { low: w52Low, high: w52High } = yearOf(market.quote(instrument));
      return json({ ...writeSymbol(client, instrument), w52Low, w52High });
    },
    'GET /marketdata/symbols/:id/snapshot': ({ params }) => json(writeSnapshot(market.quote(instrumentOf(params.id)))),
    'GET /marketdata/symbols/:ids/snapshots': ({ params }) =>
      json(snapshots((params.ids ?? '').split(',').map(instrumentOf))),
    'GET /marketdata/symbols/:id/histdata': ({ url, params }) =>
      json(writeHistory(market.quote(instrumentOf(params.id)), url.searchParams)),
    'GET /marketdata/symbols/:id/orderbook': ({ params }) =>
      json(writeOrderBook(market.quote(instrumentOf(params.id)))),
    'GET /marketdata/symbols/:id/news': (request, { culture }) =>
      page(request, newsAbout(instrumentOf(request.params.id), culture)),
  };
}
