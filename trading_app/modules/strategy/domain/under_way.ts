import { BehaviorSubject, type Observable } from 'rxjs';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import type { Id } from '~/platform/numbers';
import { SETTLING } from '~/trading_app/core/common/settled';
import type { Signing } from '~/trading_app/modules/common/presentation/signing/docs_signing_cubit';

/**
 * How far the client is with joining strategies, or with leaving them, for whatever page they open next: first they sign,
 * and then the broker is busy with it, also once they have left that page.
 */
class UnderWay {
  private readonly signed = new Set<Id | string>();
  private readonly done = new Set<Id>();
  private readonly ids = new BehaviorSubject<ReadonlySet<Id>>(new Set());
  /** What the broker is busy with, and then every change. */
  readonly stream: Observable<ReadonlySet<Id>> = this.ids;

  constructor() {
    SessionEnd.stream.subscribe(() => {
      this.signed.clear();
      this.done.clear();
      this.ids.next(new Set());
    });
  }

  /** Whether the broker is busy with it. */
  has(id: Id | null | undefined): boolean {
    return id !== null && id !== undefined && this.ids.value.has(id);
  }

  /** Whether only the broker's part is missing: a retry would else have the client sign again for the same. */
  isSigned(what: Id | string): boolean {
    return this.signed.has(what);
  }

  /** Remembers that the client has signed, once they have. */
  remembering(signing: Signing, what: Id | string): Signing {
    return {
      ...signing,
      sign: async (confirmation) => {
        await signing.sign(confirmation);
        this.signed.add(what);
      },
    };
  }

  /**
   * Has the broker do what was signed; `id` is busy meanwhile. It stays so for a while after that: the broker's other
   * answers are stale, and everything would seem as before.
   */
  async finish<T>(id: Id, work: () => Promise<T>, what: Id | string = id): Promise<T> {
    const lasts = SessionEnd.watch();
    // Race: of two pages that go on with the same, the second finds nothing signed.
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

  /** The part of it that nobody wants twice, such as selling all assets: a retry of the whole leaves it out. */
  async doOnce(id: Id, part: () => Promise<void>): Promise<void> {
    if (this.done.has(id)) return;
    await SessionEnd.guard(part());
    this.done.add(id);
  }
}

/** By account. What is signed is for one strategy and one service. */
export const joining = new UnderWay();

/** By portfolio. */
export const leaving = new UnderWay();
