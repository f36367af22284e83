import {
  auditTime,
  BehaviorSubject,
  EMPTY,
  interval,
  map,
  merge,
  type Observable,
  share,
  startWith,
  switchMap,
  takeWhile,
  throttleTime,
  timer,
} from 'rxjs';
import { notificationGaps } from '~/core/src/common/data/network/services/websocket_service';
import { SessionEnd, StaleAnswer } from '~/core/src/common/data/storage/session_end';
import { HttpFailure } from '~/platform/http/client';
import { untilInSight } from '~/platform/lifecycle';
import { steadyNow } from '~/platform/steady_clock';

/** Backends are eventually consistent: for so many milliseconds after a change some servers answer without it. */
export const SETTLING = 16_000;

/** Between two looks for a change, in milliseconds. */
const PAUSE = SETTLING / 8;

/** Between two loads for missed notifications, in milliseconds: their server may drop connections again and again. */
const GAPS = 60_000;

const changedAt = new BehaviorSubject<number | null>(null);
/** Until when the latest change whose answer was lost may still be missing in lists. */
let soughtUntil = Number.NEGATIVE_INFINITY;
SessionEnd.stream.subscribe(() => {
  changedAt.next(null);
  soughtUntil = Number.NEGATIVE_INFINITY;
});

/**
 * Call this when the client's data have changed, or may have. What is loaded from now on may be stale, until `settled`
 * emits. With `isHeard: false`, when the answer was lost, lists keep looking for the change (`seeking`).
 */
export function tellChange({ isHeard = true } = {}): void {
  const now = steadyNow();
  if (!isHeard) soughtUntil = now + SETTLING;
  changedAt.next(now);
}

/** Missed notifications may have told of changes that were made elsewhere. Lists that nobody sees can wait. */
export const missedChanges = notificationGaps.pipe(
  switchMap(() => untilInSight()),
  // Several connections drop and come back together: one load is enough for all.
  auditTime(PAUSE),
  throttleTime(GAPS, undefined, { leading: true, trailing: true }),
);
SessionEnd.stream
  .pipe(
    startWith(undefined),
    switchMap(() => missedChanges),
  )
  .subscribe(() => tellChange());

/** Whether lists may still lack a change whose answer was lost: a client who misses it would make it twice. */
export function isSeeking(): boolean {
  return steadyNow() < soughtUntil;
}

/**
 * Emits when every server has the client's latest change: what was loaded since then is to be loaded again. All
 * listeners hear of it at the same moment, so that those who show the same list need one request.
 */
export const settled: Observable<void> = changedAt.pipe(
  switchMap((at) => {
    const left = at === null ? 0 : at + SETTLING - steadyNow();
    return left > 0 ? timer(left).pipe(map(() => undefined)) : EMPTY;
  }),
  share(),
);

/** Emits again and again while `isSeeking`, so that lists look for the change. */
export const seeking: Observable<unknown> = changedAt.pipe(
  switchMap(() => interval(PAUSE).pipe(takeWhile(isSeeking))),
  share(),
);

/** For what the client has just done. It empties itself once every server knows of that. */
export class RecentSet<T> extends Set<T> {
  constructor() {
    super();
    merge(settled, SessionEnd.stream).subscribe(() => this.clear());
  }
}

/**
 * Asks until the change is there or `SETTLING` has passed: after one stale answer the client would make it twice. A
 * failed request does not end this, since the network that lost the answer to the change may still be down.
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
