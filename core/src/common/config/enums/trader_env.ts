import type { BrokerEnv } from './broker_env';

const values = ['prod', 'dev'] as const;

/** Which environment the partner broker, the cabinet and the services around them are used in. */
export type TraderEnv = (typeof values)[number];

const appEnvironments: Readonly<Record<TraderEnv, readonly [BrokerEnv, ...BrokerEnv[]]>> = {
  prod: ['prod'],
  dev: ['test'],
};

export const TraderEnv = {
  values,

  fromString: (stored: string | null): TraderEnv => (stored === 'dev' ? 'dev' : 'prod'),

  availableAppEnvironments: (env: TraderEnv): readonly BrokerEnv[] => appEnvironments[env],

  /** The given environment where it is allowed, or the first that is. */
  normalizeAppEnvironment: (env: TraderEnv, appEnvironment: BrokerEnv): BrokerEnv =>
    appEnvironments[env].includes(appEnvironment) ? appEnvironment : appEnvironments[env][0],
};
