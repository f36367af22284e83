import { UserModel } from '~/core/src/common/data/models/user/user_model';
import { ApiService } from '~/core/src/common/data/network/api_service';
import { present } from '~/platform/http/address';
import type { HttpAnswer } from '~/platform/http/client';
import { CreatePasswordResponse } from '~/trading_app/modules/authorization/data/models/create_password_response';

interface Login {
  /** The phone number with its plus sign. */
  readonly login: string;
  /** As in "ru-RU". */
  readonly culture: string;
}

/** Signing in at the home broker, by phone number, password and SMS code. */
export class AuthApiService extends ApiService {
  /** Has an SMS code sent, with `reset` one for choosing a new password. */
  sendOtp(given: Login & { reset: boolean; captchaToken?: string | null }): Promise<void> {
    const { login, culture, reset, captchaToken = null } = given;
    return this.nothing({
      method: 'POST',
      path: '/client/users/otp/send',
      query: { reset },
      headers: { 'cf-turnstile-response': captchaToken },
      body: { login, culture },
    });
  }

  /** The status tells what the client may do next. */
  verifyOtp({ login, otp, culture }: Login & { otp: string }): Promise<HttpAnswer> {
    return this.send({ method: 'POST', path: '/client/users/otp/verify', body: { login, otp, culture } });
  }

  login(
    given: Login & { password: string; otp?: string | null; pushToken?: string | null; pushApp?: string | null },
  ): Promise<UserModel> {
    const { login, password, otp, culture, pushToken, pushApp } = given;
    const body = present({ login, password, otp, culture, pushToken, pushApp });
    return this.record(UserModel, { method: 'POST', path: '/client/users/login', body });
  }

  createPassword({
    login,
    password,
    culture,
    otp,
  }: Login & { password: string; otp: string }): Promise<CreatePasswordResponse> {
    const body = { login, password, culture, otp };
    return this.record(CreatePasswordResponse, { method: 'POST', path: '/client/users', body });
  }

  resetPassword({ login, password, otp, culture }: Login & { password: string; otp: string }): Promise<void> {
    const body = { login, password, otp, culture };
    return this.nothing({ method: 'POST', path: '/client/users/otp/reset', body });
  }
}
