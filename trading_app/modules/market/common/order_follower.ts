import type { OrderRequest } from '~/core/src/common/data/models/order/order_request';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { sl } from '~/platform/locator';
import { within } from '~/platform/within';
import { CommandFollower, type CommandOutcome } from '~/trading_app/core/common/command_follower';
import { orLost } from '~/trading_app/core/common/is_answered';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import type { WsStrategyCommand } from '~/trading_app/modules/strategy/data/models/ws_strategy_model';

/** How long the list of orders may take, in milliseconds. */
const LONGEST_LOOK = 2000;

/** Sends orders, and learns how each of them ended. */
export class OrderFollower extends CommandFollower {
  private readonly api = sl(MainApiService);
  private readonly repository = sl(HomeRepository);

  /** Waits for the exchange, but no longer than `patience` milliseconds. Fails when the broker refuses the request. */
  send(order: OrderRequest, patience: number): Promise<CommandOutcome> {
    const isOwn = (command: WsStrategyCommand) => within(LONGEST_LOOK, this.hasMade(command, order), true);
    const place = () => orLost(this.api.createOrder(order));
    return this.follow(place, { accountId: order.accountId }, patience, isOwn);
  }

  /**
   * Whether the command made this order. Messages name only the account, where an order from another device may end in
   * the same second. Also true where the list cannot tell: then the message is all that is known.
   */
  private async hasMade({ commandId }: WsStrategyCommand, { symbol, buy }: OrderRequest): Promise<boolean> {
    try {
      const { items } = await this.repository.getOrdersPaginated(1);
      const made = items.find((order) => order.commandId === commandId);
      return made === undefined || (made.symbol === symbol && made.buy === buy);
    } catch {
      return true;
    }
  }
}
