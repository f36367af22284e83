import { type Observable, Subject } from 'rxjs';

const ends = new Subject<void>();
let count = 0;

/** An answer that came after its client had signed out. Another client may be there by now. */
export class StaleAnswer extends Error {
  override readonly name = 'StaleAnswer';

  constructor() {
    super('The client has signed out');
  }

  /** Finds a stale answer also inside another error, whose text the next client would read. */
  static isBehind(failure: unknown): boolean {
    return failure instanceof Error && (failure instanceof StaleAnswer || StaleAnswer.isBehind(failure.cause));
  }
}

/** The client signed out, or was signed out. Nothing that was loaded for them may reach the next client. */
export const SessionEnd = {
  stream: ends as Observable<void>,

  raise(): void {
    SessionEnd.outdate();
    ends.next();
  },

  /** Makes all answers that are still on their way stale, without a sign-out: somebody else may sign in now. */
  outdate(): void {
    count++;
  },

  /** Remembers this moment: `const lasts = SessionEnd.watch()`, and later `if (lasts())` the same client is here. */
  watch(): () => boolean {
    const before = count;
    return () => count === before;
  },

  /**
   * Fails with a `StaleAnswer` if the client has signed out before the answer came. Requests and reads of secrets are
   * guarded already: use this for other slow work. A failure passes as it is, since the client has to be told why their
   * session has ended.
   */
  async guard<T>(request: Promise<T>): Promise<T> {
    const lasts = SessionEnd.watch();
    const answer = await request;
    if (!lasts()) throw new StaleAnswer();
    return answer;
  },
};
