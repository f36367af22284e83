import type { Token } from '~/core/src/common/data/models/session/token';
import type { UserModel } from '~/core/src/common/data/models/user/user_model';
import type { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { HttpClient } from '~/platform/http/client';
import { settings } from '~/platform/settings';
import type { AuthApiService } from '~/trading_app/core/network/api_services/auth_api_service';
import type { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import { OrvaneApiService } from '~/trading_app/core/network/api_services/orvane_api_service';
import type { CreatePasswordResponse } from '~/trading_app/modules/authorization/data/models/create_password_response';

/** How the app signs in with its own login. */
const PUSH_APP = 'VELKOR.INVEST';
/** What a right SMS code is answered with; each tells where the client goes on. */
const VERIFIED = [200, 204, 205, 206];

/** Whose request it is: the phone number with its plus sign, and the language as in "ru-RU". */
interface Client {
  readonly login: string;
  readonly culture: string;
}

/** Signing in at the home broker, and the tokens of the partner broker. */
export class AuthorizationRepository {
  constructor(
    private readonly authApi: AuthApiService,
    private readonly brisolApi: BrisolApiService,
    private readonly appStorage: CoreAppStorage,
  ) {}

  login(given: Client & { password: string; otp: string | null; pushToken: string | null }): Promise<UserModel> {
    return this.authApi.login({ ...given, pushApp: PUSH_APP });
  }

  /** With `reset` for a new password. */
  sendOtp(given: Client & { reset: boolean; captchaToken: string }): Promise<void> {
    return this.authApi.sendOtp(given);
  }

  /** Answers with the status, which tells where the client goes on. */
  async verifyOtp(given: Client & { otp: string }): Promise<number> {
    const { status } = await this.authApi.verifyOtp(given);
    if (!VERIFIED.includes(status)) throw new Error('Something went wrong at verifying OTP code');
    return status;
  }

  createPassword(given: Client & { password: string; otp: string }): Promise<CreatePasswordResponse> {
    return this.authApi.createPassword(given);
  }

  resetPassword(given: Client & { password: string; otp: string }): Promise<void> {
    return this.authApi.resetPassword(given);
  }

  ssoAuth({ login, password, redirectUrl }: { login: string; password: string; redirectUrl: string }): Promise<Token> {
    return this.brisolApi.ssoAuth({
      credentials: { login, password, twoFactorPin: null },
      client_id: 'SingleSignOn',
      redirect_url: redirectUrl,
    });
  }

  /** Renews the partner broker's tokens, without the old one that other calls to it carry. */
  async brisolJwtToken(refreshToken: string): Promise<Token> {
    const baseUrl = settings().orvaneUrls[await this.appStorage.getTraderEnv()];
    return new OrvaneApiService(new HttpClient({ baseUrl })).refreshToken(refreshToken);
  }
}
