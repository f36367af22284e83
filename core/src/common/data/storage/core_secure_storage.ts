import { NetworkParser } from '~/core/src/common/data/network/network_parser';
import type { Id } from '~/platform/numbers';
import type { SecureStore } from '~/platform/secure_store';
import { SessionEnd } from './session_end';

/** The wipe that is under way. */
let wiping: Promise<void> | null = null;

/** The secrets that the shared package needs. The application's `SecureStorage` has the rest of the same store. */
export class CoreSecureStorage {
  constructor(protected readonly store: SecureStore) {}

  /** Fails with a `StaleAnswer` when the client signs out meanwhile: the caller would go on in the next one's name. */
  protected read(key: string): Promise<string | null> {
    return SessionEnd.guard(this.store.read(key));
  }

  getApiKey(): Promise<string | null> {
    return this.read('api_key');
  }

  /** The phone number that the client signs in with. */
  getLogin(): Promise<string | null> {
    return this.read('phone_number');
  }

  async getUserId(): Promise<Id | null> {
    return NetworkParser.parseId(await this.read('user_id_key'));
  }

  /** Null where it belongs to another client, who has signed out. It is kept for them to come back. */
  async getBrisolPassword(): Promise<string | null> {
    const owner = await this.read('brisol_login');
    if (owner !== null && owner !== (await this.getLogin())) return null;
    return this.read('brisol_password');
  }

  async setBrisolPassword(password: string | null): Promise<void> {
    await Promise.all([this.store.write('brisol_login', null), this.store.write('brisol_password', password)]);
  }

  /** Whether the client is signing out, or is being signed out. */
  get isBeingWiped(): boolean {
    return wiping !== null;
  }

  /**
   * Wipes everything but the partner broker's password, which keeps the login that it belongs to. Calls that race share
   * one wipe: a second one would find no password to keep.
   */
  deleteAll(): Promise<void> {
    wiping ??= this.wipe().finally(() => {
      wiping = null;
    });
    return wiping;
  }

  private async wipe(): Promise<void> {
    const password = await this.store.read('brisol_password');
    const owner = (await this.store.read('brisol_login')) ?? (await this.store.read('phone_number'));
    const wiped = this.store.deleteAll();
    // Not before `deleteAll`: listeners must find the store empty. Not after it: answers that come meanwhile are stale.
    SessionEnd.raise();
    await wiped;
    if (password !== null && owner !== null) {
      await this.store.write('brisol_login', owner);
      await this.store.write('brisol_password', password);
    }
  }
}
