import { json, type RoutesFor } from '../backend.ts';
import { textIn } from '../languages.ts';
import { itemBy } from '../lookup.ts';
import { page } from '../paging.ts';
import type { Client } from '../world/client.ts';
import { DAY, daysAgo } from '../world/dates.ts';
import { type Idea, ideas } from '../world/ideas_data.ts';
import { instruments, kindNames } from '../world/instruments.ts';
import { thinOut } from '../world/price_history.ts';
import { round, seeded, swing } from '../world/random.ts';
import { riskProfiles } from '../world/risk_profiles.ts';
import { followingCost, type Strategy } from '../world/strategies.ts';
import { authors, authorsComments, strategies } from '../world/strategies_data.ts';

const YEAR = 365;
const LONGEST = 5 * YEAR;

/** An invented curve of gains over so many days, in percent. It fluctuates, and gains `apr` in the last year. */
function curve(seed: string, apr: number, drawdown: number, days: number): readonly number[] {
  const next = seeded(seed);
  let lead = 0;
  const leads = Array.from({ length: LONGEST + 1 }, () => {
    lead = lead * 0.98 + (swing(next) * drawdown) / 14;
    return lead;
  });
  const yearAgo = LONGEST - YEAR;
  const gained = lead - (leads[yearAgo] ?? 0);
  const all = leads.map((ahead, day) => ahead + (apr * day - gained * Math.max(0, day - yearAgo)) / YEAR);
  const shown = all.slice(-days - 1);
  return shown.map((percent) => round(percent - (shown[0] ?? 0)));
}

const equityOf = ({ strategyId, apr, drawdown }: Strategy, days: number) =>
  curve(`strategy ${strategyId}`, apr, drawdown, days);

export const strategyOf = (strategyId: unknown) => itemBy(strategies, 'strategyId', strategyId);

const typeOf = ({ status }: Strategy) => (status === 'internal' ? 'ideas' : 'signals');

/** The kinds of instruments that it holds, as in "Shares, Funds". */
function instrumentTypes(culture: string, { symbols }: Strategy): string {
  const kinds = new Set(symbols.map((symbol) => itemBy(instruments, 'id', symbol).kind));
  return [...kinds].map((kind) => textIn(culture, kindNames[kind])).join(', ');
}

const fullNameOf = (
  culture: string,
  { firstName, lastName }: Pick<(typeof authors)[number], 'firstName' | 'lastName'>,
) => `${textIn(culture, firstName)} ${textIn(culture, lastName)}`;

function writeStrategy({ culture }: Client, strategy: Strategy) {
  const author = itemBy(authors, 'userId', strategy.authorId);
  const fullName = fullNameOf(culture, author);
  return {
    strategyId: strategy.strategyId,
    userId: strategy.authorId,
    type: typeOf(strategy),
    status: strategy.status,
    author: fullName,
    authorName: fullName,
    authorId: strategy.authorId,
    authorDescription: `${fullName}. ${textIn(culture, author.comments)}`,
    name: textIn(culture, strategy.name),
    description: textIn(culture, strategy.description),
    symbols: strategy.symbols,
    apr: strategy.apr,
    drawdown: strategy.drawdown,
    marketName: strategy.market,
    minimumInvestment: strategy.minimumInvestment,
    riskLevelId: strategy.riskLevel,
    riskLevelName: textIn(culture, riskProfiles[strategy.riskLevel]?.name ?? ''),
    riskLevelDescription: textIn(culture, {
      ru: `По пути стоимость может снизиться на ${strategy.drawdown}%`,
      en: `The value may fall by ${strategy.drawdown}% on the way`,
      hy: `Ճանապարհին արժեքը կարող է նվազել ${strategy.drawdown}%-ով`,
    }),
    requiredTests: [],
    creationDate: daysAgo(900),
    updateDate: daysAgo(1),
    followAccuracy: 97.2,
    tags: strategy.tags.map((tag) => textIn(culture, tag)),
    instrumentTypes: instrumentTypes(culture, strategy),
    rateId: 40,
    rateName: textIn(culture, { ru: 'Автоследование', en: 'Auto-following', hy: 'Ավտոհետևում' }),
    rateDescription: textIn(culture, followingCost),
    currency: strategy.currency,
    benchmark: textIn(culture, { ru: 'Акции мира', en: 'World shares', hy: 'Աշխարհի բաժնետոմսեր' }),
    autofollow: true,
    margin: strategy.margin,
    iisAllowed: false,
    featured: strategy.strategyId < 14,
    permissions: [],
    execPermissions: [],
    rateExternalId: 40,
    rateAFExternalId: 41,
    rateACExternalId: 42,
    taskResult: { equityPct: thinOut(equityOf(strategy, YEAR), 40) },
    tags_EN: strategy.tags.map(({ en }) => en),
    tags_RU: strategy.tags.map(({ ru }) => ru),
    tags_HY: strategy.tags.map(({ hy }) => hy),
  };
}

function writeGraph(strategy: Strategy, from: string | null, count: number) {
  const asked = from === null ? YEAR : Math.floor((Date.now() - Date.parse(from)) / DAY);
  const days = Math.min(Math.max(asked, 1), LONGEST);
  const worldShares = curve('world shares', 8, 16, days);
  const all = equityOf(strategy, days).map((equityPct, index) => ({
    date: daysAgo(days - index),
    equityPct,
    buyAndHoldPct: worldShares[index],
  }));
  const points = thinOut(all, count);
  const changePct = all.at(-1)?.equityPct ?? 0;
  return {
    taskId: strategy.strategyId,
    firstDate: points.at(0)?.date,
    lastDate: points.at(-1)?.date,
    firstValue: 100,
    lastValue: round(100 + changePct),
    changePct,
    barCount: points.length,
    date: points.map(({ date }) => date),
    equityPct: points.map(({ equityPct }) => equityPct),
    buyAndHoldPct: points.map(({ buyAndHoldPct }) => buyAndHoldPct),
  };
}

function writeSignal({ culture }: Client, idea: Idea, index: number) {
  const price = round(itemBy(instruments, 'id', idea.symbol).startPrice * 0.985);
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
    comment: textIn(culture, idea.comment),
    visible: true,
  };
}

export const strategyRoutes: RoutesFor<Client> = {
  'GET /autofollow/strategies': (request, client) => {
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
    return page(
      request,
      found.map((strategy) => writeStrategy(client, strategy)),
    );
  },

  'GET /autofollow/strategies/:id': ({ params }, client) => json(writeStrategy(client, strategyOf(params.id))),

  'GET /autofollow/strategies/:id/equitypct': ({ url, params }) =>
    json(writeGraph(strategyOf(params.id), url.searchParams.get('from'), Number(url.searchParams.get('count') ?? 10))),

  'GET /autofollow/strategies/:id/signals': (request, client) => {
    const given = typeOf(strategyOf(request.params.id)) === 'ideas' ? ideas : [];
    return page(
      request,
      given.map((idea, index) => writeSignal(client, idea, index)),
    );
  },

  'GET /autofollow/strategies/:id/comments': ({ params }, { culture }) => {
    const { strategyId, authorId } = strategyOf(params.id);
    return json(
      authorsComments.map(({ title, content }, index) => ({
        commentId: strategyId * 100 + index,
        strategyId,
        userId: authorId,
        title: textIn(culture, title),
        content: textIn(culture, content),
        tags: null,
        creationDate: daysAgo(5 + index * 31),
      })),
    );
  },

  'GET /autofollow/authors': (_request, { culture }) =>
    json(
      authors.map(({ comments, ...author }) => ({
        ...author,
        comments: textIn(culture, comments),
        firstName: textIn(culture, author.firstName),
        lastName: textIn(culture, author.lastName),
        fullName: fullNameOf(culture, author),
        avatar: null,
      })),
    ),
};
