import { sl } from '~/platform/locator';
import { RemoteConfig } from '~/platform/remote_config';

/** The remote configuration that the backends' addresses come from. */
export class CoreRemoteConfig {
  private readonly remoteConfig = sl(RemoteConfig);

  /** Has to be awaited before a backend is called: at the first start of all there are no addresses yet. */
  ensureValues(): Promise<void> {
    return this.remoteConfig.ensureValues();
  }

  /**
   * For a value that is missing, since the configuration may be stale. Never fails: a time-out here would pass for one
   * of the request that needs the value, such as a payment.
   */
  async refresh(): Promise<void> {
    await this.remoteConfig.fetch().catch(() => {});
  }

  /** The empty text for a key without a value. */
  getString(key: string): string {
    return this.remoteConfig.getString(key);
  }
}
