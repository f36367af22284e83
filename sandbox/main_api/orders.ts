import { bodyOf, empty, json, type RoutesFor, type SandboxRequest } from '../backend.ts';
import { page } from '../paging.ts';
import type { Client, Order } from '../world/client.ts';
import { logoOf } from '../world/logos.ts';
import { cancelOrder, estimateOrder, isOpen, type OrderRequest, placeOrder } from '../world/orders.ts';
import { round } from '../world/random.ts';
import type { World } from '../world/world.ts';
import { accountOf } from './accounts.ts';

/** Who wanted the order: the client, or a strategy whose advice the client accepted. */
const originOf = ({ adviceId }: Order) =>
  adviceId === null ? { originId: 2, origin: 'user' } : { originId: 3, origin: 'autoconsult' };

const statusIds = { Active: 1, Filled: 2, Canceled: 3, Error: 4, PartialFill: 5 };

export function writeOrder(order: Order) {
  const { account, instrument } = order;
  return {
    orderId: order.orderId,
    accountId: account.accountId,
    account: account.code,
    commandId: order.commandId,
    signalId: null,
    adviceId: order.adviceId,
    type: order.kind,
    typeId: order.kind === 'Limit' ? 1 : 2,
    buy: order.buy,
    symbol: instrument.id,
    symbolName: instrument.name,
    shares: order.shares,
    price: order.price,
    displayPrice: order.price,
    duration: 'Day',
    number: order.orderId,
    status: order.status,
    statusId: statusIds[order.status],
    isActive: isOpen(order),
    timestamp: order.at,
    message: order.message,
    takeProfit: null,
    stopLoss: null,
    image: logoOf(instrument),
    symbolType: instrument.kind,
    ...originOf(order),
  };
}

/** Keys begin with a capital letter here, unlike everywhere else. */
interface OrderBody {
  readonly Type: 'Limit' | 'Market';
  readonly Buy: boolean;
  readonly Price: number;
  readonly Shares: number;
  readonly Symbol: string;
}

function readOrder(request: SandboxRequest): OrderRequest {
  const { Type = 'Market', Buy = true, Price = 0, Shares = 0, Symbol: symbol = '' } = bodyOf<OrderBody>(request);
  return { kind: Type, buy: Buy, price: Price, shares: Shares, symbol };
}

export const orderRoutes = (world: World): RoutesFor<Client> => ({
  'GET /cloud/orders': (request, client) => {
    const origins = request.url.searchParams.getAll('origins');
    const orders = client.orders.filter((order) => origins.length === 0 || origins.includes(originOf(order).origin));
    return page(request, orders.map(writeOrder));
  },

  'POST /cloud/accounts/:id/orders/estimate': (request, client) => {
    const estimate = estimateOrder(world, client, accountOf(client, request.params.id), readOrder(request));
    return json({
      quantityToSell: estimate.toSellWithMargin,
      quantityToBuy: estimate.toBuyWithMargin,
      notMarginQuantityToSell: estimate.toSell,
      notMarginQuantityToBuy: estimate.toBuy,
      orderEvaluation: round(estimate.value),
      commission: round(estimate.commission),
      buyPrice: estimate.price,
    });
  },

  'POST /cloud/accounts/:id/orders': (request, client) => {
    placeOrder(world, client, accountOf(client, request.params.id), readOrder(request));
    return empty();
  },

  'DELETE /cloud/orders/:id': ({ params }, client) => {
    cancelOrder(world, client, Number(params.id));
    return empty();
  },
});
