import { CoreRemoteConfig } from '~/core/src/common/data/remote_config/core_remote_config';
import { locator } from '~/platform/locator';

/** Registers a remote configuration whose values the test decides. */
export function configure(get: (key: string) => string | undefined): void {
  locator.standIn(CoreRemoteConfig, {
    ensureValues: async () => {},
    refresh: async () => {},
    getString: (key: string) => get(key) ?? '',
  });
}
