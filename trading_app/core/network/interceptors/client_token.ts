import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { type HttpClient, HttpFailure, type HttpRequest } from '~/platform/http/client';
import { OrvaneApiService } from '~/trading_app/core/network/api_services/orvane_api_service';

/** For each request, whether the client for whom it was made is still signed in. */
const sessions = new WeakMap<HttpRequest, () => boolean>();

/** Adds the client's token to a request, if there is one. */
export async function authorize(request: HttpRequest, getToken: () => Promise<string | null>): Promise<void> {
  sessions.set(request, SessionEnd.watch());
  const token = await getToken();
  if (token !== null) request.headers.Authorization = `Bearer ${token}`;
}

interface Renewal {
  readonly signOn: HttpClient;
  getRefreshToken(): Promise<string | null>;
  setToken(token: string): Promise<void>;
}

/**
 * Renews an access token that was refused, stores it, and answers with it. Null after other failures, if there is no
 * new token, and if the client has signed out: the next client must not repeat the request.
 */
export async function renewedToken(
  { answer, request }: HttpFailure,
  { signOn, getRefreshToken, setToken }: Renewal,
): Promise<string | null> {
  const lasts = sessions.get(request);
  if (!lasts?.() || (answer?.status !== 401 && answer?.status !== 403)) return null;
  const refreshToken = await getRefreshToken();
  if (!refreshToken) return null;
  const { jwt } = await new OrvaneApiService(signOn).refreshToken(refreshToken).catch((renewal) => {
    // The request itself was refused: a lost answer to the renewal must not look as if money may have moved.
    const isLost = renewal instanceof HttpFailure && renewal.isUnanswered;
    throw isLost ? new HttpFailure('connectionError', renewal.message, request, null, { cause: renewal }) : renewal;
  });
  if (!jwt) return null;
  await setToken(jwt);
  return lasts() ? jwt : null;
}
