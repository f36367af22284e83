import { BehaviorSubject, filter, type Observable } from 'rxjs';
import { SessionEnd, StaleAnswer } from '~/core/src/common/data/storage/session_end';

export interface Asked {
  readonly isForced?: boolean;
}

/** A list of the server's that several screens show. One request serves all who ask for it while it is under way. */
export class LatestResult<T> {
  private readonly outcomes = new BehaviorSubject<PromiseSettledResult<T> | null>(null);
  /** The newest request, until it has ended. The answers of older ones are stale. */
  private underWay: Promise<T> | null = null;
  private readonly waiting: ((answer: Promise<T>) => void)[] = [];
  /** The newest request began in this tick. */
  private isNew = false;

  /**
   * What was loaded last, first of all if there is something, and then whatever is loaded, until the client signs out.
   * A failure is told only while nothing has been loaded, and does not end the stream.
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
   * Loads anew, and serves those who wait for an older load, which is stale now. Unless it is forced, the load that is
   * under way will do, or else what was loaded last.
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
    // A stale failure, which new listeners would be told while the retry is under way.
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
