import { BehaviorSubject, type Observable } from 'rxjs';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import type { Id } from '~/platform/numbers';

const accounts = new BehaviorSubject<ReadonlySet<Id>>(new Set());
SessionEnd.stream.subscribe(() => accounts.next(new Set()));

/**
 * The accounts that are beginning to follow a strategy, also once the client has left that page. The broker's answer is
 * stale until it is done: the account would seem free, and a retry has the client sign twice.
 */
export const StartingAccounts = {
  /** As they are, and then every change. */
  stream: accounts as Observable<ReadonlySet<Id>>,

  has: (accountId: Id | null) => accountId !== null && accounts.value.has(accountId),

  async during<T>(accountId: Id, start: Promise<T>): Promise<T> {
    const lasts = SessionEnd.watch();
    accounts.next(new Set(accounts.value).add(accountId));
    try {
      return await start;
    } finally {
      if (lasts()) accounts.next(new Set([...accounts.value].filter((id) => id !== accountId)));
    }
  },
};
