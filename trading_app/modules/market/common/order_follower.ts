import type { OrderModel } from '~/core/src/common/data/models/order/order_model';
import type { OrderRequest } from '~/core/src/common/data/models/order/order_request';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { sl } from '~/platform/locator';
import { steadyNow } from '~/platform/steady_clock';
import { within } from '~/platform/within';
import { CommandFollower, type CommandOutcome, LONGEST_DELAY } from '~/trading_app/core/common/command_follower';
import { orLost } from '~/trading_app/core/common/is_answered';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import type { WsStrategyCommand } from '~/trading_app/modules/strategy/data/models/ws_strategy_model';

/** How long the list of orders may take, in milliseconds. */
const LONGEST_LOOK = 2000;

/** When an order of a kind last ended without a word. `isOwn` in `send` tells two orders apart by their kind alone. */
const silentAt = new Map<string, number>();
SessionEnd.stream.subscribe(() => silentAt.clear());

/** Sends orders, and learns how each of them ended. */
export class OrderFollower extends CommandFollower {
  private readonly api = sl(MainApiService);
  private readonly repository = sl(HomeRepository);

  /** Waits for the exchange, but no longer than `patience` milliseconds. Fails when the broker refuses the request. */
  async send(order: OrderRequest, patience: number): Promise<CommandOutcome> {
    let listed: OrderModel | undefined;
    // Messages name only the account, where an order from another device may end in the same second.
    const isOwn = async (command: WsStrategyCommand) => {
      listed = await within(LONGEST_LOOK, this.find(command), undefined);
      return listed === undefined || (listed.symbol === order.symbol && listed.buy === order.buy);
    };
    const kind = `${order.buy} ${order.symbol}`;
    const mayBePrevious = steadyNow() - (silentAt.get(kind) ?? Number.NEGATIVE_INFINITY) < LONGEST_DELAY;
    const place = () => orLost(this.api.createOrder(order));
    const outcome = await this.follow(place, { accountId: order.accountId }, patience, isOwn);
    if (outcome.status === 'silent' || outcome.status === 'unanswered') silentAt.set(kind, steadyNow());
    // The command is completed once the exchange has the order, which may refuse or cancel it all the same.
    if (outcome.status !== 'completed') return outcome;
    const isRefused = listed?.status === 'error';
    // Race: the refused order may be the previous one, whose end was still to come.
    if (isRefused && !mayBePrevious) return { status: 'refused', message: listed?.message ?? '' };
    // A part may be filled: who repeated the order would have too much.
    return isRefused || listed?.status === 'canceled' ? { status: 'unanswered' } : outcome;
  }

  /** The order that the command made. Undefined where the list cannot tell: then the message is all that is known. */
  private async find({ commandId }: WsStrategyCommand): Promise<OrderModel | undefined> {
    try {
      const { items } = await this.repository.getOrdersPaginated(1);
      return items.find((order) => order.commandId === commandId);
    } catch {
      return undefined;
    }
  }
}
