import { BehaviorSubject, type Observable } from 'rxjs';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import type { Id } from '~/platform/numbers';
import { SETTLING } from '~/trading_app/core/common/settled';

/**
 * What the broker is busy with for the client, also once they have left that page. Its other answers are stale until it
 * is done, and for a while after that: everything would seem as before, and a retry has the client sign twice.
 */
class UnderWay {
  private readonly ids = new BehaviorSubject<ReadonlySet<Id>>(new Set());
  /** As they are, and then every change. */
  readonly stream: Observable<ReadonlySet<Id>> = this.ids;

  constructor() {
    SessionEnd.stream.subscribe(() => this.ids.next(new Set()));
  }

  has(id: Id | null | undefined): boolean {
    return id !== null && id !== undefined && this.ids.value.has(id);
  }

  async during<T>(id: Id, work: Promise<T>): Promise<T> {
    const lasts = SessionEnd.watch();
    this.ids.next(new Set(this.ids.value).add(id));
    const end = () => {
      if (lasts()) this.ids.next(new Set([...this.ids.value].filter((other) => other !== id)));
    };
    try {
      const result = await work;
      setTimeout(end, SETTLING);
      return result;
    } catch (failure) {
      end();
      throw failure;
    }
  }
}

/** The accounts that are beginning to follow a strategy. */
export const startingAccounts = new UnderWay();

/** The portfolios whose strategy the client is leaving. */
export const endingPortfolios = new UnderWay();
