import { CoreL10n } from '~/core/generated/l10n';
import { orSay, ShownError } from '~/core/src/common/config/launch';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { XResponse } from '~/core/src/extensions/response_extension';
import { type HttpAnswer, HttpFailure } from '~/platform/http/client';
import { within } from '~/platform/within';
import { tellChange, untilSeen } from './settled';

/**
 * How long to wait for an answer, in milliseconds: a broken connection may never report a failure. The phone takes up to
 * 50 seconds to connect, and 60 for an answer. A transfer that is still on its way when this ends could be repeated.
 */
const LONGEST_SILENCE = 110_000;

/**
 * Whether a request that moves money or makes an order was answered. After a lost answer nobody knows whether it was
 * carried out: a retry could do it twice, so offer none. Fails when the request was refused or never went out.
 */
export async function isAnswered(request: Promise<unknown>): Promise<boolean> {
  const answer = request.then(
    () => true,
    (failure) => {
      if (failure instanceof HttpFailure && failure.isUnanswered) return false;
      throw failure;
    },
  );
  const isHeard = await within(LONGEST_SILENCE, answer, false);
  tellChange({ isHeard });
  return isHeard;
}

/** Whether a refusal says why. "Internal Server Error" and the status stand for every failure. */
export function hasReason(answer: HttpAnswer): boolean {
  const { parsedReason, parsedResponseType, parsedCode } = XResponse;
  const said = [parsedReason(answer), parsedResponseType(answer), parsedCode(answer)];
  return said.some((reason) => reason !== null && !/^(internal server error\W*|5\d\d)$/i.test(String(reason)));
}

/**
 * For a request that moves money or places an order: a server that fails without a reason may have done it all the same,
 * so its answer counts as lost.
 */
export async function orLost<T>(request: Promise<T>): Promise<T> {
  try {
    return await request;
  } catch (failure) {
    if (!(failure instanceof HttpFailure) || failure.answer === null) throw failure;
    const { message, request: sent, answer } = failure;
    const isRefused = answer.status < 500 || hasReason(answer);
    throw isRefused ? failure : new HttpFailure('connectionLost', message, sent, null, { cause: failure });
  }
}

/** Whether an answer has been lost since the client signed in: what they send now may be a retry of what was done. */
let isRetryPossible = false;
SessionEnd.stream.subscribe(() => {
  isRetryPossible = false;
});

async function lookUpLost<T>(request: Promise<T>, isDone: () => Promise<boolean>): Promise<T | null> {
  // Guarded: after a sign-out `isDone` would look at the next client, or sign the former one in.
  if (await SessionEnd.guard(isAnswered(request))) return request;
  isRetryPossible = true;
  const { orderTimeoutTitle } = CoreL10n.current;
  if (!(await orSay(untilSeen(isDone), orderTimeoutTitle))) throw new ShownError(orderTimeoutTitle);
  return null;
}

/**
 * For changes that can be looked up. Where the answer is lost, `isDone` tells whether the request was carried out, and
 * the result is null. Fails when it was not, or when that cannot be told either: a retry then looks first, and sends
 * nothing if the change was made.
 */
export async function orLookUp<T>(send: () => Promise<T>, isDone: () => Promise<boolean>): Promise<T | null> {
  if (isRetryPossible && (await orSay(isDone(), CoreL10n.current.orderTimeoutTitle))) return null;
  return lookUpLost(send(), isDone);
}

/**
 * For changes that can be made only once, such as registering: the server refuses each retry. So `isDone` is also asked
 * after a refusal, and must not be true because of what somebody else has done.
 */
export async function orFindDone<T>(request: Promise<T>, isDone: () => Promise<boolean>): Promise<T | null> {
  const lasts = SessionEnd.watch();
  const findRefused = async (failure: unknown) => {
    // Some servers refuse with a status of success. The request then fails with another kind of error.
    const isRefused = !(failure instanceof HttpFailure) || (failure.answer !== null && !failure.isUnanswered);
    if (isRefused && lasts() && (await isDone().catch(() => false))) return null;
    throw failure;
  };
  return lookUpLost(request.catch(findRefused), isDone);
}
