export const environments = ['dev', 'test', 'stage', 'prod'] as const;
type Environment = (typeof environments)[number];

/** Where the home broker's services are in one environment. */
interface EnvironmentAddresses {
  readonly api: string;
  readonly login: string;
  readonly notifications: string;
  readonly market: string;
  /** Authorises the requests of a phone on which nobody has signed in yet. */
  readonly guestToken: string;
}

export function addressesOf(environment: Environment): EnvironmentAddresses {
  const suffix = environment === 'prod' ? '' : `-${environment}`;
  return {
    api: `https://api${suffix}.velkor.example`,
    login: `https://login${suffix}.velkor.example`,
    notifications: `wss://stream${suffix}.velkor.example/notifications`,
    market: `wss://stream${suffix}.velkor.example/market`,
    guestToken: `sandbox-guest-${environment}`,
  };
}
