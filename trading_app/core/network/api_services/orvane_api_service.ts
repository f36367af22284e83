import { Token } from '~/core/src/common/data/models/session/token';
import { ApiService } from '~/core/src/common/data/network/api_service';
import { settings } from '~/platform/settings';

/** The home broker's single sign-on, which opens its cabinet. */
export class OrvaneApiService extends ApiService {
  auth(credentials: { login: string; password: string; twoFactorPin: string | null }): Promise<Token> {
    return this.record(Token, {
      method: 'POST',
      path: '/sso-auth/client',
      body: { credentials, client_id: 'SingleSignOn', redirect_url: settings().orvaneCallbackUrl },
    });
  }

  refreshToken(refreshToken: string): Promise<Token> {
    return this.record(Token, { method: 'POST', path: '/auth/actions/refresh', body: { refreshToken } });
  }
}
