import type { Language } from '~/core/generated/l10n';
import type { UserModel } from '~/core/src/common/data/models/user/user_model';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { XLocale } from '~/core/src/extensions/locale_extension';
import { XString } from '~/core/src/extensions/string_extension';
import { secretText, value } from '~/platform/fields';
import { sl, UseCase } from '~/platform/locator';
import { pushToken } from '~/platform/push_messages';
import { record } from '~/platform/record';
import { l } from '~/trading_app/core/logging/log_service';
import { AuthApiService } from '~/trading_app/core/network/api_services/auth_api_service';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';

/** Tells the home broker which app the push token belongs to. */
const PUSH_APP = 'VELKOR.INVEST';

/** What a client signs in with, or sets a password with. Logs show none of it. */
export class AuthParams extends record('AuthParams', {
  /** As typed. */
  phone: secretText().required(),
  password: secretText().required(),
  /** The SMS code, where there was one. */
  otpCode: secretText().or(''),
  locale: value<Language | null>(null),
}) {
  /** The phone number as the home broker takes it. */
  get login(): string {
    return `+${XString.extractDigits(this.phone)}`;
  }
}

export class LoginParams extends AuthParams {}

/** The phone's push token. Signing in goes on without one. */
async function ownPushToken(): Promise<string | null> {
  try {
    const token = await pushToken();
    l('_pushToken', token === null ? 'no token' : 'token obtained');
    return token;
  } catch (error) {
    l('_pushToken', `error: ${error}`);
    l('_pushToken', `stack: ${(error as Error).stack}`);
    return null;
  }
}

/**
 * Stores what identifies the client to later requests. All entries at once: if the client signed out between two of
 * them (race), the later ones would stay in the store.
 */
export async function keepClient(
  { userId, apiKey }: Pick<UserModel, 'userId' | 'apiKey'>,
  { login, password }: AuthParams,
): Promise<void> {
  const storage = sl(SecureStorage);
  await Promise.all([
    apiKey && storage.setApiKey(apiKey),
    userId !== null && storage.setUserId(userId),
    storage.setPassword(password),
    storage.setLogin(login),
  ]);
}

/** Signs in, and stores the client's credentials. */
export class LoginUseCase extends UseCase {
  private readonly api = sl(AuthApiService);

  async execute(params: LoginParams): Promise<UserModel> {
    l('LoginUseCase - execute');
    const user = await this.send(params);
    await keepClient(user, params);
    return user;
  }

  private async send({ login, password, otpCode, locale }: LoginParams): Promise<UserModel> {
    const culture = XLocale.cultureTag(locale ?? 'ru');
    // Race: the push token may take long, and a client who has left meanwhile would still be signed in.
    const pushToken = await SessionEnd.guard(ownPushToken());
    return this.api.login({ login, password, otp: otpCode || null, culture, pushToken, pushApp: PUSH_APP });
  }
}
