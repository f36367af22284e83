import { BehaviorSubject, type Observable } from 'rxjs';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import type { Id } from '~/platform/numbers';

const accounts = new BehaviorSubject<ReadonlySet<Id>>(new Set());
SessionEnd.stream.subscribe(() => accounts.next(new Set()));

/**
 * The accounts that are beginning to follow a strategy, also once the client has left that page. Until it is done the
 * broker takes them for free, and the client would sign and pay for another SMS.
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
