import { firstValueFrom, map, merge, timer } from 'rxjs';

/** Waits for the work, but no longer than so many milliseconds. After that it answers with `late`, or with nothing. */
export function within<T, L = void>(milliseconds: number, work: Promise<T>, late?: L): Promise<T | L> {
  return firstValueFrom(merge(work, timer(milliseconds).pipe(map(() => late as L))));
}
