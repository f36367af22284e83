import { type Observable, Subject } from 'rxjs';

const ends = new Subject<void>();
let count = 0;

/** The client signed out, or was signed out. Nothing that was loaded for them may reach the next client. */
export const SessionEnd = {
  stream: ends as Observable<void>,

  raise(): void {
    SessionEnd.outdate();
    ends.next();
  },

  /** Somebody else may come now, though nobody was signed in: no answer that is still on its way is for them. */
  outdate(): void {
    count++;
  },

  /** Remembers this moment: `const lasts = SessionEnd.watch()`, and later `if (lasts())` the same client is here. */
  watch(): () => boolean {
    const before = count;
    return () => count === before;
  },

  /** Refuses an answer once the client for whom it was asked has signed out: for what is stored. */
  async guard<T>(request: Promise<T>): Promise<T> {
    const lasts = SessionEnd.watch();
    const answer = await request;
    if (!lasts()) throw new Error('The client has signed out');
    return answer;
  },
};
