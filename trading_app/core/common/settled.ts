import { BehaviorSubject, EMPTY, map, type Observable, switchMap, timer } from 'rxjs';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { steadyNow } from '~/platform/steady_clock';

/** Backends are eventually consistent: so long, in milliseconds, some servers answer with what was before a change. */
export const SETTLING = 16_000;

const changedAt = new BehaviorSubject<number | null>(null);
SessionEnd.stream.subscribe(() => changedAt.next(null));

/** The client has changed something. What is loaded from now on may be stale, until `settled` tells. */
export function tellChange(): void {
  changedAt.next(steadyNow());
}

/** Tells when every server has the client's latest change: what was loaded since then is to be loaded again. */
export const settled: Observable<void> = changedAt.pipe(
  switchMap((at) => {
    const left = at === null ? 0 : at + SETTLING - steadyNow();
    return left > 0 ? timer(left).pipe(map(() => undefined)) : EMPTY;
  }),
);

/** Asks for a change until it is there, or has had long enough: a stale answer would have the client make it twice. */
export async function untilSeen(isSeen: () => Promise<boolean>): Promise<boolean> {
  for (const end = steadyNow() + SETTLING; ; ) {
    if (await isSeen()) return true;
    if (steadyNow() >= end) return false;
    await new Promise((resolve) => setTimeout(resolve, SETTLING / 8));
  }
}
