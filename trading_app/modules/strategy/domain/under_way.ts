import { BehaviorSubject, type Observable } from 'rxjs';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import type { Id } from '~/platform/numbers';
import { RecentSet, SETTLING } from '~/trading_app/core/common/settled';
import type { Signing } from '~/trading_app/modules/common/presentation/signing/docs_signing_cubit';

/**
 * Remembers how far the client is with joining strategies, or with leaving them, also after they have left the page:
 * first they sign, and then the broker carries it out.
 */
class UnderWay {
  private readonly signed = new Set<Id | string>();
  private readonly justSigned = new RecentSet<Id | string>();
  private readonly done = new Set<Id>();
  private readonly ids = new BehaviorSubject<ReadonlySet<Id>>(new Set());
  /** The ids that the broker is busy with, now and after every change. */
  readonly stream: Observable<ReadonlySet<Id>> = this.ids;

  constructor() {
    SessionEnd.stream.subscribe(() => {
      this.signed.clear();
      this.done.clear();
      this.ids.next(new Set());
    });
  }

  /** Whether the broker is busy with this id. */
  has(id: Id | null | undefined): boolean {
    return id !== null && id !== undefined && this.ids.value.has(id);
  }

  /** Whether the client has signed, but the broker has not carried it out yet: a retry needs no second signature. */
  isSigned(what: Id | string): boolean {
    return this.signed.has(what);
  }

  /** Whether the client has signed just now: the broker's stale answers may not show the new service yet. */
  isJustSigned(what: Id | string): boolean {
    return this.justSigned.has(what);
  }

  /** Makes `isSigned` true once the client has signed. */
  remembering(signing: Signing, what: Id | string): Signing {
    return {
      ...signing,
      sign: async (confirmation) => {
        await signing.sign(confirmation);
        this.signed.add(what);
        this.justSigned.add(what);
      },
    };
  }

  /**
   * Has the broker carry out what was signed. `id` is busy meanwhile, and for `SETTLING` after that: the broker's stale
   * answers would show everything as before.
   */
  async finish<T>(id: Id, work: () => Promise<T>, what: Id | string = id): Promise<T> {
    const lasts = SessionEnd.watch();
    // Removed first: otherwise a second page could carry out the same change again (race).
    const wasSigned = this.signed.delete(what);
    this.ids.next(new Set(this.ids.value).add(id));
    const end = () => {
      if (lasts()) this.ids.next(new Set([...this.ids.value].filter((other) => other !== id)));
    };
    try {
      const result = await work();
      setTimeout(end, SETTLING);
      return result;
    } catch (failure) {
      if (wasSigned && lasts()) this.signed.add(what);
      end();
      throw failure;
    }
  }

  /** Runs a step that must not happen twice, such as selling all assets: a retry skips it. */
  async doOnce(id: Id, part: () => Promise<void>): Promise<void> {
    if (this.done.has(id)) return;
    await SessionEnd.guard(part());
    this.done.add(id);
  }
}

/** By account. A signature is for one account, one strategy and one service. */
export const joining = new UnderWay();

/** By portfolio. */
export const leaving = new UnderWay();
