import { Refusal } from '../refusal.ts';
import { type Account, addCash, cashIn, holdingOf, valuation } from './accounts.ts';
import type { Client, Order } from './client.ts';
import { worth } from './currencies.ts';
import { now } from './dates.ts';
import { findInstrument, type Instrument, unitCost } from './instruments.ts';
import type { Quote } from './market.ts';
import { filledText, notify } from './notices.ts';
import { round } from './random.ts';
import type { Command, World } from './world.ts';

export interface OrderRequest {
  readonly kind: 'Limit' | 'Market';
  readonly buy: boolean;
  readonly price: number;
  readonly shares: number;
  readonly symbol: string;
}

interface Estimate {
  readonly toBuy: number;
  readonly toSell: number;
  readonly toBuyWithMargin: number;
  readonly toSellWithMargin: number;
  readonly value: number;
  readonly commission: number;
  readonly price: number;
}

/** The part of an order's value that the broker takes. */
export const COMMISSION = 0.001;
/** How long an exchange takes to accept an order and to fill it, in milliseconds. */
const ACCEPTED_AFTER = 150;
const DONE_AFTER = 700;

function activeOrders(client: Client, account: Account, instrument: Instrument | null, buy: boolean): Order[] {
  return client.orders.filter(
    (order) =>
      order.status === 'Active' &&
      order.account === account &&
      order.buy === buy &&
      (instrument === null || order.instrument === instrument),
  );
}

/** What waiting orders to buy have set aside, in a currency. */
export function blockedCash(client: Client, account: Account, currency: string): number {
  return activeOrders(client, account, null, true)
    .filter(({ instrument }) => instrument.currency === currency)
    .reduce((sum, { instrument, price, shares }) => sum + unitCost(instrument, price) * shares, 0);
}

/** The cash that no waiting order has set aside. */
export function freeCash(client: Client, account: Account, currency: string): number {
  return round(cashIn(account, currency) - blockedCash(client, account, currency));
}

function instrumentOf(account: Account, symbol: string): Instrument {
  const instrument = findInstrument(symbol);
  if (instrument === null) throw new Refusal(5003, 'There is no such instrument');
  if (instrument.market !== account.market) throw new Refusal(5004, 'This account cannot trade the instrument');
  return instrument;
}

export function estimateOrder(world: World, client: Client, account: Account, request: OrderRequest): Estimate {
  const instrument = instrumentOf(account, request.symbol);
  const price = request.kind === 'Limit' ? request.price : world.market.quote(instrument).price;
  const cost = unitCost(instrument, price) * (1 + COMMISSION);
  const free = cashIn(account, instrument.currency) - blockedCash(client, account, instrument.currency);
  const selling = activeOrders(client, account, instrument, false).reduce((sum, { shares }) => sum + shares, 0);
  const held = (holdingOf(account, instrument)?.shares ?? 0) - selling;
  const hasMargin = client.agreements.some(
    ({ agreementId, isMarginEnabled }) => agreementId === account.agreementId && isMarginEnabled,
  );
  const credit = hasMargin
    ? worth(valuation(account, world.market).value / 2, account.currency, instrument.currency)
    : 0;
  const value = unitCost(instrument, price) * request.shares;
  const affordable = (sum: number) => (cost > 0 ? Math.max(0, Math.floor(sum / cost)) : 0);
  return {
    toBuy: affordable(free),
    toSell: Math.max(0, held),
    toBuyWithMargin: affordable(free + credit),
    toSellWithMargin: Math.max(0, held) + affordable(credit),
    value,
    commission: value * COMMISSION,
    price,
  };
}

/** Takes an order in, and lets the exchange answer in its own time. */
export function placeOrder(
  world: World,
  client: Client,
  account: Account,
  request: OrderRequest,
  adviceId: number | null = null,
): Order {
  if (account.status !== 'Active') throw new Refusal(5005, 'The account is not open for trading');
  if (!Number.isInteger(request.shares) || request.shares < 1) throw new Refusal(5006, 'The quantity is not valid');
  if (request.kind === 'Limit' && !(request.price > 0)) throw new Refusal(5007, 'The price is not valid');
  const estimate = estimateOrder(world, client, account, request);
  const limit = request.buy ? estimate.toBuyWithMargin : estimate.toSellWithMargin;
  if (request.shares > limit) {
    throw new Refusal(5001, request.buy ? 'There is not enough money on the account' : 'There are not enough shares');
  }
  const order: Order = {
    orderId: world.nextId(),
    commandId: world.nextId(),
    adviceId,
    account,
    instrument: instrumentOf(account, request.symbol),
    kind: request.kind,
    buy: request.buy,
    shares: request.shares,
    price: estimate.price,
    at: now(),
    status: 'Active',
    message: null,
  };
  client.orders.unshift(order);
  const report = (status: Command['status']) => {
    const command = { commandId: order.commandId, kind: 'PlaceOrder', account, portfolio: null, status, message: null };
    world.announce(client, 'CommandStatusChanged', 'command', command);
  };
  world.later(ACCEPTED_AFTER, () => {
    world.announce(client, 'AccountOrder', 'order', order);
    report('Progress');
  });
  world.later(DONE_AFTER, () => {
    fillIfReached(world, client, order);
    report('Completed');
  });
  return order;
}

/** Whether some of the order still waits to be filled. */
export const isOpen = ({ status }: Order) => status === 'Active' || status === 'PartialFill';

export function cancelOrder(world: World, client: Client, orderId: number): void {
  const order = client.orders.find((candidate) => candidate.orderId === orderId);
  if (order === undefined) throw new Refusal(5008, 'There is no such order');
  if (!isOpen(order)) throw new Refusal(5009, 'The order is no longer active');
  order.status = 'Canceled';
  world.announce(client, 'AccountOrderStatusChanged', 'order', order);
}

/** Fills a waiting order once the market is at its price: in two parts while the broker is slow. */
export function fillIfReached(world: World, client: Client, order: Order): void {
  if (order.status !== 'Active') return;
  const { price } = world.market.quote(order.instrument);
  const isReached = order.kind === 'Market' || (order.buy ? price <= order.price : price >= order.price);
  if (!isReached) return;
  const half = Math.ceil(order.shares / 2);
  if (world.lag.time === 0 || half === order.shares) {
    fill(world, client, order, price, order.shares);
    return;
  }
  fill(world, client, order, price, half, 'PartialFill');
  world.later(DONE_AFTER, () => {
    if (isOpen(order)) fill(world, client, order, price, order.shares - half);
  });
}

function fill(
  world: World,
  client: Client,
  order: Order,
  price: number,
  shares: number,
  status: 'Filled' | 'PartialFill' = 'Filled',
): void {
  const { account, instrument, buy } = order;
  const value = unitCost(instrument, price) * shares;
  const commission = value * COMMISSION;
  addCash(account, instrument.currency, (buy ? -value : value) - commission);
  const isNew = holdingOf(account, instrument) === undefined;
  changeHolding(account, world.market.quote(instrument), buy ? shares : -shares, price);
  order.status = status;
  order.price = price;
  client.transactions.unshift({
    transactionId: world.nextId(),
    account,
    kind: 'Commission',
    amount: -commission,
    currency: instrument.currency,
    at: now(),
    comment: instrument.name,
  });
  world.announce(client, 'AccountOrderStatusChanged', 'order', order);
  const advice = client.advices.find(({ adviceId }) => adviceId === order.adviceId);
  if (advice !== undefined && status === 'Filled') {
    advice.status = status;
    advice.price = price;
    world.announce(client, 'AdviceStatusChanged', 'advice', advice);
  }
  world.announce(client, isNew ? 'AccountPositionOpened' : 'AccountPositionUpdated', 'account', account);
  if (status === 'Filled') notify(world, client, 'OrderFilled', filledText(order, price));
}

function changeHolding(account: Account, { instrument, previousClose }: Quote, shares: number, price: number): void {
  const gain = unitCost(instrument, previousClose - price) * shares;
  account.gainOfTrades += worth(gain, instrument.currency, account.currency);
  const holding = holdingOf(account, instrument);
  if (holding === undefined) {
    account.holdings.push({ instrument, shares, averagePrice: price });
    return;
  }
  const total = holding.shares + shares;
  if (holding.shares * total < 0) {
    // The client now holds shares instead of having sold them short, or the other way round.
    holding.averagePrice = price;
  } else if (Math.abs(total) > Math.abs(holding.shares)) {
    holding.averagePrice = (holding.averagePrice * holding.shares + price * shares) / total;
  }
  holding.shares = total;
  if (total === 0) account.holdings = account.holdings.filter((other) => other !== holding);
}
