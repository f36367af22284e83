import { launch } from '~/core/src/common/config/launch';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { Cubit } from '~/platform/state_holder';

type Callbacks<T> = NonNullable<Parameters<typeof launch<T>>[1]>;
type Amendment<S> = (state: S) => S;

interface LaunchOptions {
  /** The name of what is loaded. Only the answer to the newest load of this name counts. */
  load?: string;
  /** For what the client has signed or confirmed: it is called back also when they have left the page. */
  outlivesPage?: boolean;
}

/** State that belongs to one client: it starts over when they sign out. */
export abstract class SessionCubit<S> extends Cubit<S> {
  /** The newest load of each name, with what a stream has changed since it began: its answer may not have that yet. */
  private readonly loads = new Map<string, Amendment<S>[]>();

  constructor(first: S) {
    super(first);
    this.listen(SessionEnd.stream, () => {
      this.loads.clear();
      this.restart(first);
    });
  }

  /**
   * Runs a request like the function `launch`, but calls nothing back once the client has signed out or left the page.
   * `launch(request, { load: 'accounts', … })` makes all earlier loads of this name stale: their callbacks are not
   * called, and they answer with undefined.
   */
  protected async launch<T>(
    request: Promise<T>,
    { load: name, outlivesPage = false, ...callbacks }: Callbacks<T> & LaunchOptions = {},
  ): Promise<T | undefined> {
    const lasts = SessionEnd.watch();
    const amendments: Amendment<S>[] = [];
    if (name !== undefined) this.loads.set(name, amendments);
    const isNewest = () => name === undefined || this.loads.get(name) === amendments;
    const isWanted = () => lasts() && (outlivesPage || !this.isClosed) && isNewest();
    const guarded = Object.entries(callbacks).map(([key, callback]) => {
      const call = callback as (...given: readonly unknown[]) => unknown;
      const callIfWanted = (...given: readonly unknown[]) => {
        if (!isWanted()) return;
        call(...given);
        this.emit(amendments.reduce((state, amend) => amend(state), this.state));
      };
      return [key, callIfWanted];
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

  /** Makes a change that a stream brings, and again after each load that is under way: its answer would undo it. */
  protected amend(amendment: Amendment<S>): void {
    for (const amendments of this.loads.values()) amendments.push(amendment);
    this.emit(amendment(this.state));
  }
}
