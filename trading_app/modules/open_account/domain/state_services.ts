import type { TraderEnv } from '~/core/src/common/config/enums/trader_env';
import { maskMessage } from '~/core/src/common/data/network/log_redaction';
import { liesBelow } from '~/platform/http/address';
import { settings } from '~/platform/settings';
import { l } from '~/trading_app/core/logging/log_service';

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

/** Logs what the services' pages write to their console. Each parameter of an address there may be a token or a code. */
export function logConsole(line: string): void {
  l('onConsoleMessage', maskMessage(line.replace(/([?#])[^\s"'<>]+/g, '$1***')));
}
