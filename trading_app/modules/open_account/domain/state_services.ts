import type { TraderEnv } from '~/core/src/common/config/enums/trader_env';
import { maskMessage } from '~/core/src/common/data/network/log_redaction';
import { liesBelow } from '~/platform/http/address';
import { settings } from '~/platform/settings';
import { l } from '~/trading_app/core/logging/log_service';

/**
 * Whether the client's identification by the state services succeeded, judged by the address that they lead to. Null
 * while it goes on.
 */
export function endOfStateServices(address: string, env: TraderEnv): 'success' | 'fail' | null {
  if (!liesBelow(address, `${settings().brisolCabinetUrls[env]}/open`)) return null;
  return /error_code=ESIA|fail/.test(address) ? 'fail' : 'success';
}

/**
 * The web page to open for an `intent:` address, which means another app; null for all other addresses. Older web views
 * find no host in such an address, so it is not parsed as a URL.
 */
export function outsideAddress(address: string): string | null {
  const [, page] = /^intent:\/\/([^?#]+)/i.exec(address) ?? [];
  return page === undefined ? null : `https://${page}`;
}

/** Logs what the services' pages write to their console. Any parameter of an address there may be a token or a code. */
export function logConsole(line: string): void {
  l('onConsoleMessage', maskMessage(line.replace(/([?#])[^\s"'<>]+/g, '$1***')));
}
