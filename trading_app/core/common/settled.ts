import {
  BehaviorSubject,
  EMPTY,
  interval,
  map,
  merge,
  type Observable,
  share,
  switchMap,
  takeWhile,
  timer,
} from 'rxjs';
import { SessionEnd, StaleAnswer } from '~/core/src/common/data/storage/session_end';
import { HttpFailure } from '~/platform/http/client';
import { steadyNow } from '~/platform/steady_clock';

/** Backends are eventually consistent: so long, in milliseconds, some servers answer with what was before a change. */
export const SETTLING = 16_000;

/** Between two looks for a change, in milliseconds. */
const PAUSE = SETTLING / 8;

const changedAt = new BehaviorSubject<number | null>(null);
/** When a change of whose end nothing was heard would show in every list. */
let soughtUntil = Number.NEGATIVE_INFINITY;
SessionEnd.stream.subscribe(() => {
  changedAt.next(null);
  soughtUntil = Number.NEGATIVE_INFINITY;
});

/** The client has changed something. What is loaded from now on may be stale, until `settled` tells. */
export function tellChange({ isHeard = true } = {}): void {
  const now = steadyNow();
  if (!isHeard) soughtUntil = now + SETTLING;
  changedAt.next(now);
}

/** Whether the client may be looking for a change that a list does not show yet: nobody should make it twice. */
export function isSeeking(): boolean {
  return steadyNow() < soughtUntil;
}

/**
 * Tells when every server has the client's latest change: what was loaded since then is to be loaded again. It tells all
 * at the same moment, so that those who show the same list need one request.
 */
export const settled: Observable<void> = changedAt.pipe(
  switchMap((at) => {
    const left = at === null ? 0 : at + SETTLING - steadyNow();
    return left > 0 ? timer(left).pipe(map(() => undefined)) : EMPTY;
  }),
  share(),
);

/** Tells again and again, for as long as the client may be looking for a change that a list does not show yet. */
export const seeking: Observable<unknown> = changedAt.pipe(
  switchMap(() => interval(PAUSE).pipe(takeWhile(isSeeking))),
  share(),
);

/** Holds what the client has just done, for as long as stale lists may not show it. */
export function untilSettled<T>(): Set<T> {
  const done = new Set<T>();
  merge(settled, SessionEnd.stream).subscribe(() => done.clear());
  return done;
}

/**
 * Asks for a change until it is there, or has had long enough: a stale answer would have the client make it twice. What
 * lost the answer to the change may still keep the network away.
 */
export async function untilSeen(isSeen: () => Promise<boolean>): Promise<boolean> {
  const lasts = SessionEnd.watch();
  const end = steadyNow() + SETTLING;
  for (;;) {
    if (!lasts()) throw new StaleAnswer();
    const isLast = steadyNow() >= end;
    try {
      if (await isSeen()) return true;
      if (isLast) return false;
    } catch (failure) {
      if (isLast || !(failure instanceof HttpFailure)) throw failure;
    }
    await new Promise((resolve) => setTimeout(resolve, PAUSE));
  }
}
