import { firstValueFrom, map, merge, timer } from 'rxjs';
import { CoreL10n } from '~/core/generated/l10n';
import { orSay, ShownError } from '~/core/src/common/config/launch';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { HttpFailure } from '~/platform/http/client';
import { tellChange, untilSeen } from './settled';

/** In milliseconds: a broken connection may never say that the answer is lost. */
const LONGEST_SILENCE = 60_000;

/**
 * Whether a request was answered that moves money or makes an order. After a lost answer nobody knows whether it was
 * carried out: a retry could do it twice, so offer none. One that was refused, or never went out, fails.
 */
export async function isAnswered(request: Promise<unknown>): Promise<boolean> {
  const answer = request.then(
    () => true,
    (failure) => {
      if (failure instanceof HttpFailure && failure.isUnanswered) return false;
      throw failure;
    },
  );
  const isHeard = await firstValueFrom(merge(answer, timer(LONGEST_SILENCE).pipe(map(() => false))));
  tellChange({ isHeard });
  return isHeard;
}

/**
 * For what can be looked up: where no answer comes, `isDone` tells whether the request was carried out, and null stands
 * for the answer. Fails when it was not, or when that cannot be told either.
 */
export async function orLookUp<T>(request: Promise<T>, isDone: () => Promise<boolean>): Promise<T | null> {
  // Guarded: after a sign-out `isDone` would look at the next client, or sign the former one in.
  if (await SessionEnd.guard(isAnswered(request))) return request;
  const { orderTimeoutTitle } = CoreL10n.current;
  if (!(await orSay(untilSeen(isDone), orderTimeoutTitle))) throw new ShownError(orderTimeoutTitle);
  return null;
}

/**
 * The same for what can be done only once. After a lost answer that could not be looked up each retry is refused, so
 * `isDone` is asked after a refusal, too: it has to tell this from what somebody else has done.
 */
export async function orFindDone<T>(request: Promise<T>, isDone: () => Promise<boolean>): Promise<T | null> {
  const lasts = SessionEnd.watch();
  try {
    return await orLookUp(request, isDone);
  } catch (failure) {
    const isRefused = failure instanceof HttpFailure && failure.answer !== null;
    if (isRefused && lasts() && (await isDone().catch(() => false))) return null;
    throw failure;
  }
}
