import { CoreL10n } from '~/core/generated/l10n';
import { ShownError } from '~/core/src/common/config/launch';
import { SessionEnd, StaleAnswer } from '~/core/src/common/data/storage/session_end';
import { sl } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { CommandFollower } from '~/trading_app/core/common/command_follower';
import { orLost } from '~/trading_app/core/common/is_answered';
import { StrategyRepository } from '~/trading_app/modules/strategy/data/repository/strategy_repository';

/** How long the broker has to tell how the change ended, in milliseconds. */
const LONGEST_SILENCE = 60_000;

/** An account that follows a strategy. */
interface Following {
  readonly accountId: Id;
  readonly strategyId: Id;
}

/** Has the broker begin to follow a strategy with an account, and resolves when it does. */
export function startFollowing({ autoFollow, ...following }: Following & { autoFollow: boolean }): Promise<void> {
  const start = () => sl(StrategyRepository).startPortfolio({ ...following, autoFollow });
  return change(start, following, { isWanted: true, failure: CoreL10n.current.connectionFailed });
}

/** Has the broker end that, and resolves when it has. */
export function stopFollowing({ portfolioId, ...following }: Following & { portfolioId: Id }): Promise<void> {
  const stop = () => sl(StrategyRepository).portfolioStop(portfolioId);
  return change(stop, following, { isWanted: false, failure: CoreL10n.current.somethingWentWrong });
}

/**
 * The client has signed for this, so it goes on when they leave the page, until they sign out. Fails when it is refused,
 * with `failure` where the broker gives no reason.
 */
async function change(
  request: () => Promise<void>,
  following: Following,
  { isWanted, failure }: { isWanted: boolean; failure: string },
): Promise<void> {
  const commands = new CommandFollower({ isDone: (status) => status !== 'Progress' });
  const signOut = SessionEnd.stream.subscribe(() => commands.close());
  try {
    const outcome = await SessionEnd.guard(commands.follow(() => orLost(request()), following, LONGEST_SILENCE));
    if (outcome.status === 'refused') throw new ShownError(outcome.message.trim() || failure);
    if (outcome.status !== 'completed') throw new ShownError(CoreL10n.current.orderTimeoutTitle);
  } catch (error) {
    // It may be done all the same: the broker's message can be missing, and what another device has done is refused.
    if (StaleAnswer.isBehind(error) || (await isFollowed(following).catch(() => null)) !== isWanted) throw error;
  } finally {
    signOut.unsubscribe();
    commands.close();
  }
}

async function isFollowed({ accountId, strategyId }: Following): Promise<boolean> {
  const portfolios = await sl(StrategyRepository).getPortfolios({ strategyId });
  return portfolios.some((portfolio) => portfolio.accountId === accountId);
}
