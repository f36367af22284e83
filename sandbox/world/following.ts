import { itemBy } from '../lookup.ts';
import { Refusal } from '../refusal.ts';
import { type Account, holdingValue, valuation } from './accounts.ts';
import { convert } from './bookings.ts';
import type { Advice, Client, Portfolio } from './client.ts';
import { worth } from './currencies.ts';
import { daysAgo, now } from './dates.ts';
import { instruments, unitCost } from './instruments.ts';
import { estimateOrder, freeCash, placeOrder } from './orders.ts';
import type { Strategy } from './strategies.ts';
import type { Command, World } from './world.ts';

/** How long the broker takes to connect an account to a strategy, or to end that. */
const DONE_AFTER = 1200;
/** By then, whatever a strategy does not hold is sold. */
const SOLD_AFTER = 1500;

function activePortfolio({ portfolios }: Client, account: Account): Portfolio | null {
  return portfolios.find((portfolio) => portfolio.account === account && portfolio.status === 'Active') ?? null;
}

/** Whether the account has too little for its strategy, which begins once there is enough. */
export function isTopUpNeeded({ market }: World, { account, strategy }: Portfolio): boolean {
  return valuation(account, market).value < strategy.minimumInvestment;
}

/** Throws if the account may not follow the strategy. Without an account, checks only the strategy and the client. */
export function checkFollowing(
  client: Client,
  strategy: Strategy,
  account: Account | null,
  isServiceNeeded: boolean,
): void {
  if (strategy.status !== 'published') throw new Refusal(2001, 'The strategy takes no new money');
  if (client.riskProfileId === 0) throw new Refusal(2005, '');
  if (account === null) return;
  if (account.market !== strategy.market) throw new Refusal(2003, 'The account is on another market');
  if (activePortfolio(client, account) !== null) throw new Refusal(2004, 'The account follows a strategy already');
  const agreement = client.agreements.find(({ agreementId }) => agreementId === account.agreementId);
  if (isServiceNeeded && strategy.margin && !agreement?.isMarginEnabled) {
    throw new Refusal(2002, 'The strategy needs margin trading');
  }
}

function report(world: World, client: Client, portfolio: Portfolio, kind: string): void {
  const command = { commandId: world.nextId(), kind, account: portfolio.account, portfolio, message: null };
  const say = (status: Command['status']) =>
    world.announce(client, 'CommandStatusChanged', 'command', { ...command, status });
  say('Progress');
  world.later(DONE_AFTER, () => say('Completed'));
}

export function startFollowing(
  world: World,
  client: Client,
  strategy: Strategy,
  account: Account,
  autofollow: boolean,
): Portfolio {
  checkFollowing(client, strategy, account, false);
  const portfolio: Portfolio = {
    portfolioId: world.nextId(),
    account,
    strategy,
    autofollow,
    startedAt: now(),
    startingValue: valuation(account, world.market).value,
    status: 'Active',
  };
  client.portfolios.unshift(portfolio);
  world.announce(client, 'PortfolioCreated', 'portfolio', portfolio);
  world.later(DONE_AFTER, () => world.announce(client, 'PortfolioStarted', 'portfolio', portfolio));
  report(world, client, portfolio, 'StartPortfolio');
  return portfolio;
}

export function stopFollowing(world: World, client: Client, portfolio: Portfolio): void {
  if (portfolio.status !== 'Active') throw new Refusal(2008, 'The portfolio was stopped before');
  portfolio.status = 'Stopped';
  world.announce(client, 'PortfolioStopped', 'portfolio', portfolio);
  report(world, client, portfolio, 'StopPortfolio');
}

/** Brings an account in line with its strategy: by orders, or by advices when the client decides on each trade. */
export function synchronise(world: World, client: Client, account: Account): void {
  const portfolio = activePortfolio(client, account);
  if (portfolio === null || isTopUpNeeded(world, portfolio)) return;
  const { currency, symbols } = portfolio.strategy;
  for (const [held, amount] of Object.entries(account.cash)) {
    if (held === currency || amount <= 0) continue;
    convert(world, client, account, { sold: held, bought: currency, amount, rate: worth(1, held, currency) });
  }
  if (portfolio.autofollow) closeAll(world, client, account, symbols);
  world.later(SOLD_AFTER, () => invest(world, client, portfolio));
}

/** Spends the account's money on equal parts of what the strategy holds. */
function invest(world: World, client: Client, portfolio: Portfolio): void {
  const { account, strategy, autofollow, status } = portfolio;
  if (status !== 'Active' || account.status !== 'Active') return;
  const share = (freeCash(client, account, strategy.currency) * 0.95) / strategy.symbols.length;
  for (const symbol of strategy.symbols) {
    const instrument = itemBy(instruments, 'id', symbol);
    const { price } = world.market.quote(instrument);
    const shares = Math.floor(share / unitCost(instrument, price));
    if (shares < 1) continue;
    if (autofollow) placeOrder(world, client, account, { kind: 'Market', buy: true, price, shares, symbol });
    else advise(world, client, { portfolio, instrument, buy: true, shares, price, comment: strategy.description });
  }
}

/**
 * Moves money. If the account's strategy had too little to begin, and now has enough, it begins. The app is told of
 * that, and also if there is too little now.
 */
export function changeMoney(world: World, client: Client, account: Account, move: () => void): void {
  const portfolio = activePortfolio(client, account);
  const hasWaited = portfolio !== null && isTopUpNeeded(world, portfolio);
  move();
  if (portfolio === null || isTopUpNeeded(world, portfolio) === hasWaited) return;
  world.announce(client, 'PortfolioStatusChanged', 'portfolio', portfolio);
  synchronise(world, client, account);
}

/** Sells everything that no order sells yet, except `kept`. */
export function closeAll(world: World, client: Client, account: Account, kept: readonly string[] = []): void {
  for (const { instrument, shares } of account.holdings.filter((held) => !kept.includes(held.instrument.id))) {
    const { price } = world.market.quote(instrument);
    const order = { kind: 'Market', buy: false, price, shares, symbol: instrument.id } as const;
    const { toSell } = estimateOrder(world, client, account, order);
    if (toSell > 0) placeOrder(world, client, account, { ...order, shares: toSell });
  }
}

export function advise(
  world: World,
  client: Client,
  advice: Pick<Advice, 'portfolio' | 'instrument' | 'buy' | 'shares' | 'price' | 'comment'>,
): void {
  const { account } = advice.portfolio;
  const value = holdingValue(advice, advice.price, account.currency);
  const given: Advice = {
    ...advice,
    adviceId: world.nextId(),
    size: Math.round((value / valuation(account, world.market).value) * 100),
    at: now(),
    validTo: daysAgo(-3),
    status: 'Pending',
  };
  client.advices.unshift(given);
  world.announce(client, 'AdviceCreated', 'advice', given);
}

export function answerAdvice(world: World, client: Client, advice: Advice, answer: 'Accepted' | 'Declined'): void {
  if (advice.status !== 'Pending') throw new Refusal(4001, 'The advice was answered before');
  const { adviceId, instrument, buy, price, shares, portfolio } = advice;
  if (answer === 'Accepted') {
    const request = { kind: 'Market', buy, price, shares, symbol: instrument.id } as const;
    placeOrder(world, client, portfolio.account, request, adviceId);
  }
  advice.status = answer;
  world.announce(client, 'AdviceStatusChanged', 'advice', advice);
}
