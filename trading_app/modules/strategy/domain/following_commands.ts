import { CoreL10n } from '~/core/generated/l10n';
import { ShownError } from '~/core/src/common/config/launch';
import { sl } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { CommandFollower } from '~/trading_app/core/common/command_follower';
import { StrategyRepository } from '~/trading_app/modules/strategy/data/repository/strategy_repository';

/** In milliseconds. */
const LONGEST_SILENCE = 60_000;

interface Following {
  readonly accountId: Id;
  readonly strategyId: Id;
  /** Whether the account is to follow the strategy, or no longer. */
  readonly isWanted: boolean;
}

/** Has the broker begin or end the following of a strategy, and ends when that is done. */
export class FollowingCommands {
  private readonly repository = sl(StrategyRepository);
  private commands: CommandFollower | null = null;
  private isClosed = false;

  /**
   * Fails when it is refused, with `failure` where the broker gives no reason. The client has signed for this: it goes out
   * also when they have left the page, and no longer ask how it ends.
   */
  async carryOut(request: () => Promise<void>, following: Following, failure: string): Promise<void> {
    if (this.isClosed) return request();
    let isSent = false;
    const send = () => {
      isSent = true;
      return request();
    };
    const { isWanted, ...target } = following;
    const commands = new CommandFollower({ isDone: (status) => status !== 'Progress' });
    this.commands = commands;
    try {
      const outcome = await commands.follow(send, target, LONGEST_SILENCE);
      if (!isSent) return await request();
      if (outcome.status === 'refused') throw new ShownError(outcome.message || failure);
      const isUnknown = outcome.status !== 'completed' && !this.isClosed;
      if (isUnknown && (await this.isFollowing(following)) !== isWanted) {
        throw new ShownError(CoreL10n.current.orderTimeoutTitle);
      }
    } finally {
      commands.close();
    }
  }

  close(): void {
    this.isClosed = true;
    this.commands?.close();
  }

  private async isFollowing({ accountId, strategyId }: Following): Promise<boolean> {
    const portfolios = await this.repository.getPortfolios({ strategyId });
    return portfolios.some((portfolio) => portfolio.accountId === accountId);
  }
}
