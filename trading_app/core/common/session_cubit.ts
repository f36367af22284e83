import { isNoInternetError, launch } from '~/core/src/common/config/launch';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { loadAtNextChance } from '~/platform/lifecycle';
import { Cubit } from '~/platform/state_holder';

type Callbacks<T> = NonNullable<Parameters<typeof launch<T>>[1]>;
type Amendment<S> = (state: S) => S;

/** State that belongs to one client: it starts over when they sign out. */
export abstract class SessionCubit<S> extends Cubit<S> {
  /** The newest load of each name, with what the stream has changed since: the answer would undo it (race). */
  private readonly loads = new Map<string, Amendment<S>[]>();
  /** The changes of the stream that a load's answer does not have yet, to be made again on top of it. */
  private amendments: readonly Amendment<S>[] = [];

  constructor(first: S) {
    super(first);
    this.listen(SessionEnd.stream, () => {
      this.loads.clear();
      this.restart(first);
    });
  }

  /**
   * Runs a request like the function `launch`, but calls nothing back once the client has signed out. A load has a
   * name: `launch(request, { load: 'accounts', … })` makes all earlier ones of this name stale: their callbacks are not
   * called, and they answer with undefined. If a load gets no answer, pages load again as soon as the network changes.
   */
  protected async launch<T>(
    request: Promise<T>,
    { load: name, ...callbacks }: Callbacks<T> & { load?: string } = {},
  ): Promise<T | undefined> {
    const lasts = SessionEnd.watch();
    const amendments: Amendment<S>[] = [];
    if (name !== undefined) {
      this.loads.set(name, amendments);
      request.catch((failure) => isNoInternetError(failure) && loadAtNextChance());
    }
    const isWanted = () => lasts() && !this.isClosed && (name === undefined || this.loads.get(name) === amendments);
    const guarded = Object.entries(callbacks).map(([key, callback]) => {
      const call = callback as (...given: readonly unknown[]) => unknown;
      return [key, (...given: readonly unknown[]) => isWanted() && this.amended(amendments, () => call(...given))];
    });
    const result = await launch(request, Object.fromEntries(guarded));
    if (!isWanted()) return undefined;
    if (name !== undefined) this.loads.delete(name);
    return result;
  }

  /** Ignores the answer to a load that is under way: it would be stale. */
  protected dropLoad(name: string): void {
    this.loads.delete(name);
  }

  /** Makes a change that a stream brings. It survives the race with the loads that are under way. */
  protected amend(amendment: Amendment<S>): void {
    for (const amendments of this.loads.values()) amendments.push(amendment);
    this.emit(amendment(this.state));
  }

  protected override emit(state: S): void {
    super.emit(this.amendments.reduce((amended, amend) => amend(amended), state));
  }

  private amended(amendments: readonly Amendment<S>[], answer: () => unknown): unknown {
    this.amendments = amendments;
    try {
      return answer();
    } finally {
      this.amendments = [];
    }
  }
}
