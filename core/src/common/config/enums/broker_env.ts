import { SecureTransportPolicy } from '~/core/src/common/config/secure_transport_policy';
import { CoreRemoteConfig } from '~/core/src/common/data/remote_config/core_remote_config';
import { sl } from '~/platform/locator';

const values = ['dev', 'test', 'stage', 'prod'] as const;

/** Which of the home broker's environments the main API, its login and the live streams lead to. */
export type BrokerEnv = (typeof values)[number];

function configured(key: string): string {
  return sl(CoreRemoteConfig).getString(key);
}

/** The empty text when there is no acceptable address. */
function configuredAddress(key: string): string {
  return SecureTransportPolicy.requireHttps(SecureTransportPolicy.upgradeToHttps(configured(key))) ?? '';
}

export const BrokerEnv = {
  values,

  /** Reads what is stored; the remote configuration has a say where that is nothing known. */
  fromString: (stored: string | null): BrokerEnv =>
    values.find((env) => env === stored) ?? BrokerEnv.fromConfig(configured('defaultEnvironment')),

  fromConfig: (name: string | null): BrokerEnv => values.find((env) => env === name) ?? 'prod',

  /** Where the main API is. */
  baseUrl: (env: BrokerEnv): string => configuredAddress(`${env}BaseUrl`),

  /** What introduces a client who has not signed in yet. */
  guestToken: (env: BrokerEnv): string => configured(`${env}GuestToken`),

  /** Where signing in goes. */
  proxyUrl: (env: BrokerEnv): string => configuredAddress(`${env}ProxyUrl`),
};
