import type { Id } from '~/platform/numbers';
import { RecentSet } from '~/trading_app/core/common/settled';

/** Accounts for which the client has just signed for margin trading. A stale answer would have them sign again. */
export const withNewMargin = new RecentSet<Id | null>();
