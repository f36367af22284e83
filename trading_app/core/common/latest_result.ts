import { BehaviorSubject, filter, type Observable } from 'rxjs';
import { SessionEnd, StaleAnswer } from '~/core/src/common/data/storage/session_end';

export interface Asked {
  readonly isForced?: boolean;
}

/** A list from the server that several screens show. One request serves all who ask for it while it is under way. */
export class LatestResult<T> {
  private readonly outcomes = new BehaviorSubject<PromiseSettledResult<T> | null>(null);
  /** The newest request, until it has ended. The answers of older ones are stale. */
  private underWay: Promise<T> | null = null;
  private readonly waiting: ((answer: Promise<T>) => void)[] = [];
  /** The newest request began in this tick. */
  private isNew = false;

  /**
   * Emits what was loaded last, if anything, and then every newer result. A sign-out forgets it. A failure is emitted
   * only while nothing has been loaded, and does not end the stream.
   */
  readonly stream: Observable<PromiseSettledResult<T>> = this.outcomes.pipe(filter((outcome) => outcome !== null));

  constructor(private readonly request: () => Promise<T>) {
    SessionEnd.stream.subscribe(() => {
      this.answer(async () => {
        throw new StaleAnswer();
      });
      this.outcomes.next(null);
    });
  }

  /**
   * Loads anew. Those who still wait for an older load get the new answer, too. With `isForced: false`, it joins a load
   * that is under way, or answers with the latest result.
   */
  get({ isForced = true }: Asked = {}): Promise<T> {
    const { value: latest } = this.outcomes;
    if (!isForced && this.underWay === null && latest?.status === 'fulfilled') return Promise.resolve(latest.value);
    const answer = new Promise<T>((resolve) => this.waiting.push(resolve));
    // Several screens hear of a change in the same tick, and each would send a request.
    if (this.underWay === null || (isForced && !this.isNew)) void this.load();
    return answer;
  }

  private async load(): Promise<void> {
    // New listeners would be given this stale failure while the retry is under way.
    if (this.outcomes.value?.status === 'rejected') this.outcomes.next(null);
    const request = this.request();
    this.underWay = request;
    this.isNew = true;
    queueMicrotask(() => {
      this.isNew = false;
    });
    const [outcome] = await Promise.allSettled([request]);
    if (this.underWay !== request) return;
    if (outcome.status === 'fulfilled' || this.outcomes.value === null) this.outcomes.next(outcome);
    this.answer(() => request);
  }

  private answer(end: () => Promise<T>): void {
    this.underWay = null;
    for (const resolve of this.waiting.splice(0)) resolve(end());
  }
}
