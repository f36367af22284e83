import { SecureTransportPolicy } from '~/core/src/common/config/secure_transport_policy';
import { CoreRemoteConfig } from '~/core/src/common/data/remote_config/core_remote_config';
import { sl } from '~/platform/locator';

const values = ['dev', 'test', 'stage', 'prod'] as const;

/** Which of the home broker's environments the main API, its login and the live streams lead to. */
export type BrokerEnv = (typeof values)[number];

function configured(key: string): string {
  return sl(CoreRemoteConfig).getString(key);
}

function acceptableAddress(key: string): string {
  return SecureTransportPolicy.requireHttps(SecureTransportPolicy.upgradeToHttps(configured(key))) ?? '';
}

/**
 * Fetches the latest configuration where the one at hand has no acceptable address, since it may be stale. Empty where
 * the latest has none either.
 */
async function configuredAddress(key: string): Promise<string> {
  if (acceptableAddress(key) === '') await sl(CoreRemoteConfig).refresh();
  return acceptableAddress(key);
}

export const BrokerEnv = {
  values,

  /** The stored environment or, where that is none of these, the one that the remote configuration names. */
  fromString: (stored: string | null): BrokerEnv =>
    values.find((env) => env === stored) ?? BrokerEnv.fromConfig(configured('defaultEnvironment')),

  fromConfig: (name: string | null): BrokerEnv => values.find((env) => env === name) ?? 'prod',

  /** Whether these values lead clients to the main API and its login. */
  isConfiguredIn(config: Readonly<Record<string, string>>): boolean {
    const env = BrokerEnv.fromConfig(config.defaultEnvironment ?? null);
    return Boolean(config[`${env}BaseUrl`] && config[`${env}ProxyUrl`]);
  },

  /** Where the main API is. */
  baseUrl: (env: BrokerEnv): Promise<string> => configuredAddress(`${env}BaseUrl`),

  /** Authorises the requests of clients who have not signed in yet. */
  guestToken: (env: BrokerEnv): string => configured(`${env}GuestToken`),

  /** Where clients sign in. */
  proxyUrl: (env: BrokerEnv): Promise<string> => configuredAddress(`${env}ProxyUrl`),
};
