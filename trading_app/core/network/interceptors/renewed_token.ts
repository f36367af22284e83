import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import type { HttpClient, HttpFailure } from '~/platform/http/client';
import { OrvaneApiService } from '~/trading_app/core/network/api_services/orvane_api_service';

/** A new access token where the old one was refused; null after other failures, and when there is none to be had. */
export async function renewedToken(
  { answer }: HttpFailure,
  signOn: HttpClient,
  getRefreshToken: () => Promise<string | null>,
): Promise<string | null> {
  if (answer?.status !== 401 && answer?.status !== 403) return null;
  const refreshToken = await getRefreshToken();
  if (!refreshToken) return null;
  const { jwt } = await SessionEnd.guard(new OrvaneApiService(signOn).refreshToken(refreshToken));
  return jwt || null;
}
