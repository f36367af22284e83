import type { TraderEnv } from '~/core/src/common/config/enums/trader_env';
import { liesBelow } from '~/platform/http/address';
import { settings } from '~/platform/settings';

/** How the state services have ended, by the address that they lead to; null while they have not. */
export function endOfStateServices(address: string, env: TraderEnv): 'success' | 'fail' | null {
  if (!liesBelow(address, `${settings().brisolCabinetUrls[env]}/open`)) return null;
  return /error_code=ESIA|fail/.test(address) ? 'fail' : 'success';
}

/** The page that stands for another app on the phone. Older web views find no host in such an address. */
export function outsideAddress(address: string): string | null {
  const [, page] = /^intent:\/\/([^?#]+)/i.exec(address) ?? [];
  return page === undefined ? null : `https://${page}`;
}
