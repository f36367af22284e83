import { firstValueFrom, map, merge, timer } from 'rxjs';
import { HttpFailure } from '~/platform/http/client';

/** In milliseconds: a broken connection may never say that the answer is lost. */
const LONGEST_SILENCE = 60_000;

/**
 * Whether a request was answered that moves money or makes an order. After a lost answer nobody knows whether it was
 * carried out: a retry could do it twice, so offer none. One that was refused, or never went out, fails.
 */
export function isAnswered(request: Promise<unknown>): Promise<boolean> {
  const answer = request.then(
    () => true,
    (failure) => {
      if (failure instanceof HttpFailure && failure.isUnanswered) return false;
      throw failure;
    },
  );
  return firstValueFrom(merge(answer, timer(LONGEST_SILENCE).pipe(map(() => false))));
}
