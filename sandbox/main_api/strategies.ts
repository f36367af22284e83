import { json, type RoutesFor } from '../backend.ts';
import { page } from '../paging.ts';
import { Refusal } from '../refusal.ts';
import type { Client } from '../world/client.ts';
import { DAY, daysAgo } from '../world/dates.ts';
import { type Idea, ideas } from '../world/ideas_data.ts';
import { findInstrument } from '../world/instruments.ts';
import { thinOut } from '../world/price_history.ts';
import { round, seeded, swing } from '../world/random.ts';
import { findStrategy, riskLevels, type Strategy } from '../world/strategies.ts';
import { authors, strategies } from '../world/strategies_data.ts';

interface Point {
  readonly date: string;
  readonly equityPct: number;
  readonly buyAndHoldPct: number;
}

const LONGEST = 5 * 365;

/** How a strategy did, day by day and in percent, since so many days ago. */
function equity({ strategyId, apr, drawdown }: Strategy, days: number): Point[] {
  const next = seeded(`strategy ${strategyId}`);
  const moves = Array.from({ length: LONGEST }, () => ({
    own: apr / 365 + (swing(next) * drawdown) / 14,
    market: 8 / 365 + swing(next) * 1.1,
  }));
  let own = 0;
  let market = 0;
  const points = moves.slice(-days).map((move, index) => {
    own += move.own;
    market += move.market;
    return { date: daysAgo(days - index - 1), equityPct: round(own), buyAndHoldPct: round(market) };
  });
  return [{ date: daysAgo(days), equityPct: 0, buyAndHoldPct: 0 }, ...points];
}

export function strategyOf(strategyId: unknown): Strategy {
  const strategy = findStrategy(Number(strategyId));
  if (strategy === null) throw new Refusal(404, 'There is no such strategy', { status: 404 });
  return strategy;
}

const typeOf = ({ status }: Strategy) => (status === 'internal' ? 'ideas' : 'signals');

function writeStrategy(strategy: Strategy) {
  const author = authors.find(({ userId }) => userId === strategy.authorId);
  const fullName = `${author?.firstName} ${author?.lastName}`;
  return {
    strategyId: strategy.strategyId,
    userId: strategy.authorId,
    type: typeOf(strategy),
    status: strategy.status,
    author: fullName,
    authorName: fullName,
    authorId: strategy.authorId,
    authorDescription: author?.comments,
    name: strategy.name,
    description: strategy.description,
    symbols: strategy.symbols,
    apr: strategy.apr,
    drawdown: strategy.drawdown,
    marketName: strategy.market,
    minimumInvestment: strategy.minimumInvestment,
    riskLevelId: strategy.riskLevel,
    riskLevelName: riskLevels[strategy.riskLevel],
    riskLevelDescription: `The value may fall by ${strategy.drawdown}% on the way`,
    requiredTests: [],
    creationDate: daysAgo(900),
    updateDate: daysAgo(1),
    followAccuracy: 97.2,
    tags: strategy.tags.map(({ ru }) => ru),
    instrumentTypes: strategy.instrumentTypes,
    rateId: 40,
    rateName: 'Following',
    rateDescription: '1.5% of the portfolio a year',
    currency: strategy.currency,
    benchmark: 'World shares',
    autofollow: true,
    margin: strategy.margin,
    iisAllowed: false,
    featured: strategy.strategyId < 14,
    permissions: [],
    execPermissions: [],
    rateExternalId: 40,
    rateAFExternalId: 41,
    rateACExternalId: 42,
    taskResult: { equityPct: thinOut(equity(strategy, 365), 40).map(({ equityPct }) => equityPct) },
    tags_EN: strategy.tags.map(({ en }) => en),
    tags_RU: strategy.tags.map(({ ru }) => ru),
    tags_HY: strategy.tags.map(({ hy }) => hy),
  };
}

function writeGraph(strategy: Strategy, from: string | null, count: number) {
  const start = from === null ? Date.now() - 365 * DAY : Date.parse(from);
  const points = thinOut(equity(strategy, Math.max(1, Math.floor((Date.now() - start) / DAY))), count);
  const last = points[points.length - 1];
  return {
    taskId: strategy.strategyId,
    firstDate: points[0]?.date,
    lastDate: last?.date,
    firstValue: 100,
    lastValue: round(100 + (last?.equityPct ?? 0)),
    changePct: last?.equityPct,
    barCount: points.length,
    date: points.map(({ date }) => date),
    equityPct: points.map(({ equityPct }) => equityPct),
    buyAndHoldPct: points.map(({ buyAndHoldPct }) => buyAndHoldPct),
  };
}

function writeSignal(idea: Idea, index: number) {
  const price = round((findInstrument(idea.symbol)?.startPrice ?? 0) * 0.985);
  return {
    signalId: 9000 + ideas.length - index,
    strategyId: 90,
    timestamp: daysAgo(1 + index * 6),
    type: idea.type,
    symbol: idea.symbol,
    price,
    takeProfit: round(price * (1 + idea.goal / 100)),
    stopLoss: round(price * (1 - idea.goal / 200)),
    forecast: idea.goal,
    validTo: daysAgo(-(60 + index * 20)),
    comment: idea.comment,
    visible: true,
  };
}

export const strategyRoutes: RoutesFor<Client> = {
  'GET /autofollow/strategies': (request) => {
    const query = request.url.searchParams;
    const statuses = query.getAll('statuses');
    const tags = query.getAll('tags');
    const type = query.get('type');
    const found = strategies.filter(
      (strategy) =>
        (statuses.length === 0 || statuses.includes(strategy.status)) &&
        (type === null || type === typeOf(strategy)) &&
        (tags.length === 0 || strategy.tags.some(({ ru, en }) => tags.includes(ru) || tags.includes(en))),
    );
    return page(request, found.map(writeStrategy));
  },

  'GET /autofollow/strategies/:id': ({ params }) => json(writeStrategy(strategyOf(params.id))),

  'GET /autofollow/strategies/:id/equitypct': ({ url, params }) =>
    json(writeGraph(strategyOf(params.id), url.searchParams.get('from'), Number(url.searchParams.get('count') ?? 10))),

  'GET /autofollow/strategies/:id/signals': (request) =>
    page(request, typeOf(strategyOf(request.params.id)) === 'ideas' ? ideas.map(writeSignal) : []),

  'GET /autofollow/strategies/:id/comments': ({ params }) => {
    const { strategyId, authorId, name } = strategyOf(params.id);
    const texts = [
      ['The month in brief', `${name} kept its course. One position was reduced after a strong rise.`],
      [
        'What we look at now',
        'Results of the quarter arrive in the next weeks. We keep a little more cash than usual.',
      ],
    ];
    return json(
      texts.map(([title, content], index) => ({
        commentId: strategyId * 100 + index,
        strategyId,
        userId: authorId,
        title,
        content,
        tags: null,
        creationDate: daysAgo(5 + index * 31),
      })),
    );
  },

  'GET /autofollow/authors': () =>
    json(authors.map((author) => ({ ...author, fullName: `${author.firstName} ${author.lastName}`, avatar: null }))),
};
