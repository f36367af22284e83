import type { Token } from '~/core/src/common/data/models/session/token';
import { NetworkParser } from '~/core/src/common/data/network/network_parser';
import { CoreSecureStorage } from '~/core/src/common/data/storage/core_secure_storage';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { DateTime } from '~/platform/date_time';
import { deleteDocument } from '~/platform/files';
import { untilInSight } from '~/platform/lifecycle';
import type { Id } from '~/platform/numbers';

/** How far apart a phone may lock the store and hide the page, in milliseconds. */
const LOCK_DELAY = 1000;

/** Everything secret or personal that survives a restart. Null deletes a value. */
export class SecureStorage extends CoreSecureStorage {
  setUserId(id: Id): Promise<void> {
    return this.store.write('user_id_key', String(id));
  }

  /** Does not fail when the client signs out meanwhile, unlike `read`: a page that opens just then needs an answer. */
  async hasAuthenticatedSession(): Promise<boolean> {
    for (const key of ['brisol_jwt_token', 'api_key', 'quenna_invest_token_key']) {
      if (await this.store.read(key)) return true;
    }
    return (await this.store.read('user_id_key')) !== null;
  }

  setApiKey(key: string | null): Promise<void> {
    return this.store.write('api_key', key);
  }

  setLogin(login: string | null): Promise<void> {
    return this.store.write('phone_number', login);
  }

  getPassword(): Promise<string | null> {
    return this.read('password');
  }

  setPassword(password: string | null): Promise<void> {
    return this.store.write('password', password);
  }

  // The partner broker

  getJwtToken(): Promise<string | null> {
    return this.read('brisol_jwt_token');
  }

  setJwtToken(token: string | null): Promise<void> {
    return this.store.write('brisol_jwt_token', token);
  }

  getRefreshToken(): Promise<string | null> {
    return this.read('brisol_refresh_token');
  }

  setRefreshToken(token: string | null): Promise<void> {
    return this.store.write('brisol_refresh_token', token);
  }

  /** Both writes at once: one after the other, a sign-out between them (race) would leave the second in the store. */
  async setBrisolTokens({ jwt, refreshToken }: Pick<Token, 'jwt' | 'refreshToken'>): Promise<void> {
    // The number is in the new token, and may be another client's.
    await Promise.all([this.setRefreshToken(refreshToken), this.setJwtToken(jwt), this.setBrisolClientId(null)]);
  }

  getBrisolClientId(): Promise<string | null> {
    return this.read('brisol_client_id');
  }

  setBrisolClientId(id: string | null): Promise<void> {
    return this.store.write('brisol_client_id', id);
  }

  // The home broker's cabinet

  getOrvaneClientCode(): Promise<string | null> {
    return this.read('orvane_client_code');
  }

  setOrvaneClientCode(code: string | null): Promise<void> {
    return this.store.write('orvane_client_code', code);
  }

  quennaInvestToken(): Promise<string | null> {
    return this.read('quenna_invest_token_key');
  }

  setQuennaInvestToken(token: string | null): Promise<void> {
    return this.store.write('quenna_invest_token_key', token);
  }

  quennaInvestRefreshToken(): Promise<string | null> {
    return this.read('quenna_invest_refresh_token');
  }

  setQuennaInvestRefreshToken(token: string | null): Promise<void> {
    return this.store.write('quenna_invest_refresh_token', token);
  }

  /** As `setBrisolTokens`: with a former client's refresh token the next one would act in that client's name. */
  async setQuennaInvestTokens({ jwt, refreshToken }: Pick<Token, 'jwt' | 'refreshToken'>): Promise<void> {
    await Promise.all([this.setQuennaInvestRefreshToken(refreshToken), this.setQuennaInvestToken(jwt)]);
  }

  // The PIN

  /**
   * From Android 15 on, the store cannot be read while the phone is locked. Without this, clients who lock it while the
   * app starts would come back to the login. Other reads must fail: a request would go out when the phone is unlocked.
   */
  private readOnceUnlocked(key: string): Promise<string | null> {
    const read = (isRetry = false): Promise<string | null> =>
      this.store.read(key).catch(async (error) => {
        if (isRetry && !document.hidden) throw error;
        await untilInSight();
        // Race: phones may lock the store before they hide the page, and unlock it after they show it.
        await new Promise((resolve) => setTimeout(resolve, LOCK_DELAY));
        return read(true);
      });
    return SessionEnd.guard(read());
  }

  getPinCode(): Promise<string | null> {
    return this.readOnceUnlocked('pin_code_key_1');
  }

  setPinCode(pin: string | null): Promise<void> {
    return this.store.write('pin_code_key_1', pin || null);
  }

  async getPinWrongAttempts(): Promise<number> {
    return NetworkParser.parseInt(await this.readOnceUnlocked('pin_wrong_attempts')) ?? 0;
  }

  setPinWrongAttempts(count: number): Promise<void> {
    return this.store.write('pin_wrong_attempts', count > 0 ? String(count) : null);
  }

  async getPinLockUntil(): Promise<DateTime | null> {
    const milliseconds = NetworkParser.parseInt(await this.read('pin_lock_until_ms'));
    return milliseconds === null ? null : new DateTime(new Date(milliseconds));
  }

  setPinLockUntil(end: DateTime): Promise<void> {
    return this.store.write('pin_lock_until_ms', String(end.millisecondsSinceEpoch));
  }

  async clearPinAttemptState(): Promise<void> {
    await this.store.write('pin_wrong_attempts', null);
    await this.store.write('pin_lock_until_ms', null);
  }

  // The unfinished opening of an account

  getOpenAccountPassportDraft(): Promise<string | null> {
    return this.read('open_account_passport_draft');
  }

  setOpenAccountPassportDraft(json: string | null): Promise<void> {
    return this.store.write('open_account_passport_draft', json);
  }

  getOpenAccountPersonalInfoDraft(): Promise<string | null> {
    return this.read('open_account_personal_info_draft');
  }

  setOpenAccountPersonalInfoDraft(json: string | null): Promise<void> {
    return this.store.write('open_account_personal_info_draft', json);
  }

  /** The name of the document that holds the photo. */
  getOpenAccountPassportImagePath(): Promise<string | null> {
    return this.read('open_account_passport_image_path');
  }

  setOpenAccountPassportImagePath(document: string | null): Promise<void> {
    return this.store.write('open_account_passport_image_path', document);
  }

  async clearOpenAccountDraft(): Promise<void> {
    await this.setOpenAccountPassportDraft(null);
    await this.setOpenAccountPersonalInfoDraft(null);
    await this.clearOpenAccountPassportImage();
  }

  async clearOpenAccountPassportImage(): Promise<void> {
    const document = await this.getOpenAccountPassportImagePath();
    await this.setOpenAccountPassportImagePath(null);
    if (document !== null) await deleteDocument(document);
  }
}
