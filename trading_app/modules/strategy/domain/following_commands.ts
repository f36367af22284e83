import { CoreL10n } from '~/core/generated/l10n';
import { ShownError } from '~/core/src/common/config/launch';
import { SessionEnd, StaleAnswer } from '~/core/src/common/data/storage/session_end';
import { sl } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { CommandFollower } from '~/trading_app/core/common/command_follower';
import { StrategyRepository } from '~/trading_app/modules/strategy/data/repository/strategy_repository';

/** How long the broker has to tell how the change ended, in milliseconds. */
const LONGEST_SILENCE = 60_000;

interface Following {
  readonly accountId: Id;
  readonly strategyId: Id;
  /** Whether the account is to follow the strategy, or no longer. */
  readonly isWanted: boolean;
}

/**
 * Has the broker begin or end the following of a strategy, and resolves when that is done. The client has signed for
 * this, so it goes on when they leave the page, until they sign out. Fails when it is refused, with `failure` where the
 * broker gives no reason.
 */
export async function changeFollowing(
  request: () => Promise<void>,
  { isWanted, ...target }: Following,
  failure: string,
): Promise<void> {
  const isDone = async () => (await isFollowing(target)) === isWanted;
  const commands = new CommandFollower({ isDone: (status) => status !== 'Progress' });
  const signOut = SessionEnd.stream.subscribe(() => commands.close());
  try {
    const outcome = await SessionEnd.guard(commands.follow(request, target, LONGEST_SILENCE));
    if (outcome.status === 'refused') throw new ShownError(outcome.message || failure);
    if (outcome.status !== 'completed') throw new ShownError(CoreL10n.current.orderTimeoutTitle);
  } catch (failure) {
    // It may be done all the same: the broker's message can be missing, and what another device has done is refused.
    if (StaleAnswer.isBehind(failure) || !(await isDone().catch(() => false))) throw failure;
  } finally {
    signOut.unsubscribe();
    commands.close();
  }
}

async function isFollowing({ accountId, strategyId }: Omit<Following, 'isWanted'>): Promise<boolean> {
  const portfolios = await sl(StrategyRepository).getPortfolios({ strategyId });
  return portfolios.some((portfolio) => portfolio.accountId === accountId);
}
