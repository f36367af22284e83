import { BehaviorSubject, filter, type Observable } from 'rxjs';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';

/** How the latest request for something ended, kept for those who ask later, until the client signs out. */
export class LatestResult<T> {
  private readonly outcomes = new BehaviorSubject<PromiseSettledResult<T> | null>(null);
  private good: T | null = null;

  /** Begins with the latest outcome if there is one. A failure is an outcome too and does not end the stream. */
  readonly stream: Observable<PromiseSettledResult<T>> = this.outcomes.pipe(filter((outcome) => outcome !== null));

  constructor() {
    SessionEnd.stream.subscribe(() => {
      this.good = null;
      this.outcomes.next(null);
    });
  }

  /** What came last, whether or not a request has failed since. */
  get value(): T | null {
    return this.good;
  }

  /** Takes the outcome of a request and hands it on. */
  async of(request: Promise<T>): Promise<T> {
    const lasts = SessionEnd.watch();
    // Whoever begins to listen now waits for the new outcome, and does not hear of an old failure.
    if (this.outcomes.value?.status === 'rejected') this.outcomes.next(null);
    const [outcome] = await Promise.allSettled([request]);
    if (lasts()) {
      if (outcome.status === 'fulfilled') this.good = outcome.value;
      this.outcomes.next(outcome);
    }
    return request;
  }
}
