import { launch } from '~/core/src/common/config/mixins/worker_mixin';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { Cubit } from '~/platform/state_holder';

type Callbacks<T> = Parameters<typeof launch<T>>[1];

/** State that belongs to one client: it starts over when they sign out. */
export abstract class SessionCubit<S> extends Cubit<S> {
  private readonly sessionEnd = SessionEnd.stream.subscribe(() => this.emit(this.first));

  constructor(private readonly first: S) {
    super(first);
  }

  /** The runner, which says nothing more once the client for whom the request began has signed out. */
  protected async launch<T>(request: Promise<T>, callbacks: Callbacks<T> = {}): Promise<T | undefined> {
    const lasts = SessionEnd.watch();
    const guarded = Object.entries(callbacks).map(([name, callback]) => {
      const call = callback as (...given: readonly unknown[]) => unknown;
      return [name, (...given: readonly unknown[]) => lasts() && call(...given)];
    });
    const result = await launch(request, Object.fromEntries(guarded));
    return lasts() ? result : undefined;
  }

  override close(): void {
    this.sessionEnd.unsubscribe();
    super.close();
  }
}
