import { CoreL10n } from '~/core/generated/l10n';
import type { NetworkStatus } from '~/core/src/common/config/enums/state_status';
import { CustomHttpError } from '~/core/src/common/data/network/custom_http_error';
import { StaleAnswer } from '~/core/src/common/data/storage/session_end';
import { XResponse } from '~/core/src/extensions/response_extension';
import { developerLog } from '~/platform/developer_log';
import { textForm } from '~/platform/fields';
import { type FailureKind, HttpFailure } from '~/platform/http/client';
import { decodeJson } from '~/platform/json';
import { loadAtNextChance } from '~/platform/lifecycle';

/** `CustomHttpError.code` when no answer has come, be it without a network or after a time-out. */
export const NO_INTERNET_CODE = 6;

/** A failure whose message is written for the user. */
export class ShownError extends Error {
  override readonly name = 'ShownError';
}

/** Makes a failed request show this text to the user, or nothing where it is empty. */
export async function orSay<T>(request: Promise<T>, text: string): Promise<T> {
  try {
    return await request;
  } catch (cause) {
    throw new ShownError(text, { cause });
  }
}

/** Makes a refused download show the server's message, which arrives as bytes. */
export async function orSayWhy<T>(download: Promise<T>): Promise<T> {
  try {
    return await download;
  } catch (cause) {
    throw new ShownError(downloadText(cause), { cause });
  }
}

function downloadText(failure: unknown): string {
  const { unknownError } = CoreL10n.current;
  if (!(failure instanceof HttpFailure)) return otherText(failure);
  try {
    return (failure.answer && XResponse.parsedBytes(failure.answer)?.trim()) || unknownError;
  } catch {
    // A refusal without a body, or with a page of HTML.
    return unknownError;
  }
}

interface LaunchCallbacks<T> {
  resultData?: (result: T) => unknown;
  loading?: (isLoading: boolean) => void;
  errorData?: (text: string) => unknown;
  errorDataWithStatus?: (text: string, httpStatus: number | null, status: NetworkStatus | null) => unknown;
  /** For flows that tell kinds of failure apart. */
  errorDataWithCode?: (error: CustomHttpError) => unknown;
}

const notOfNetwork: readonly FailureKind[] = ['badResponse', 'cancel', 'noAddress', 'tooLarge'];
const timeouts: readonly FailureKind[] = ['connectionTimeout', 'sendTimeout', 'receiveTimeout'];

function kindText(kind: FailureKind): string {
  const texts = CoreL10n.current;
  if (kind === 'cancel') return texts.cancelError;
  if (kind === 'connectionLost') return texts.connectionError;
  return kind === 'unknown' || kind === 'noAddress' ? texts.unknownError : texts[kind];
}

/** What the user reads when something other than a request failed. */
function otherText(failure: unknown): string {
  if (failure instanceof ShownError) return failure.message;
  const { storageFull, noPermission, unknownError } = CoreL10n.current;
  // By the error codes of the app's own plugins.
  const texts = new Map([
    ['STORAGE_FULL', storageFull],
    ['PERMISSION_DENIED', noPermission],
  ]);
  return texts.get(Object(failure).code) ?? unknownError;
}

/** Some servers send their message as a text that holds JSON. */
function unwrapDetail(text: string): string {
  try {
    const { Detail } = Object(decodeJson(text)) as { Detail?: unknown };
    return Detail === undefined || Detail === null ? text : textForm(Detail) || text;
  } catch {
    return text;
  }
}

function requestText({ kind, answer }: HttpFailure): string {
  if (answer === null) return kindText(kind);
  return unwrapDetail(XResponse.parsedReason(answer) ?? kindText(kind));
}

function log(failure: unknown): void {
  const what = failure instanceof Error ? `${failure.name}: ${failure.message}` : 'Unknown error';
  developerLog(`launch - ${what}`, { name: 'launch', error: failure });
}

/**
 * Runs a request for a state holder: tells when it loads, and ends in a result or in one sentence that the user
 * understands. A failure of the result's own callback ends in the error callbacks too. Answers with the result as well,
 * and with undefined after a failure. If no answer comes, pages load again as soon as the network changes. A
 * `StaleAnswer` calls no callback: the client has signed out, and the next one would read the error.
 */
export async function launch<T>(request: Promise<T>, callbacks: LaunchCallbacks<T> = {}): Promise<T | undefined> {
  const { resultData, loading, errorData, errorDataWithStatus, errorDataWithCode } = callbacks;
  try {
    loading?.(true);
    const result = await request;
    loading?.(false);
    resultData?.(result);
    return result;
  } catch (failure) {
    log(failure);
    loading?.(false);
    if (StaleAnswer.isBehind(failure)) return undefined;
    if (isNoInternetError(failure)) loadAtNextChance();
    const http = failure instanceof HttpFailure ? failure : null;
    const text = http ? requestText(http) : otherText(failure);
    errorData?.(text);
    const status = http && timeouts.includes(http.kind) ? 'timeout' : null;
    errorDataWithStatus?.(text, http?.answer?.status ?? null, status);
    errorDataWithCode?.(errorOf(failure));
  } finally {
    loading?.(false);
  }
}

/** The failure for `errorDataWithCode`. Its `said` is empty unless the server itself has sent a message. */
function errorOf(failure: unknown): CustomHttpError {
  const answer = failure instanceof HttpFailure ? failure.answer : null;
  const said = answer && XResponse.parsedMessage(answer)?.trim();
  const message = said || (failure instanceof HttpFailure ? kindText(failure.kind) : otherText(failure));
  if (isNoInternetError(failure)) return new CustomHttpError({ code: NO_INTERNET_CODE, message });
  const status = answer && XResponse.parsedStatus(answer);
  return new CustomHttpError({ status, code: answer && XResponse.parsedCode(answer), message, said: said ?? '' });
}

/** Also true after a time-out, and when the answer was lost on its way. */
function isNoInternetError(failure: unknown): boolean {
  if (failure instanceof CustomHttpError) return failure.code === NO_INTERNET_CODE;
  if (!(failure instanceof HttpFailure)) return false;
  return !notOfNetwork.includes(failure.kind) && failure.answer === null;
}
