import { redactUrl } from '~/core/src/common/data/network/log_redaction';
import { reports } from '~/platform/reports';
import { settings } from '~/platform/settings';

/**
 * A scheme, two slashes and a host. Blanks and backslashes are refused, since parsers differ on where the host
 * ends when it has them, and the phone connects with another parser than this one.
 */
const PLAIN_ADDRESS = /^[a-z][a-z\d+.-]*:\/\/[^\s\\/?#][^\s\\]*$/i;

function isSecure(url: string, scheme: 'https:' | 'wss:'): boolean {
  if (!PLAIN_ADDRESS.test(url)) return false;
  try {
    const { protocol, hostname } = new URL(url);
    return protocol === scheme && SecureTransportPolicy.isAllowedHost(hostname);
  } catch {
    return false;
  }
}

/** The addresses that were refused and reported, so that each is reported once. */
const refused = new Set<string>();

function requireSecure(url: string, scheme: 'https:' | 'wss:'): string | null {
  if (isSecure(url, scheme)) return url;
  if (url !== '' && !refused.has(url)) {
    refused.add(url);
    const reason = 'only encrypted addresses in the trustedDomains of the settings are used';
    void reports.recordError(new Error(`The configured address ${redactUrl(url)} is refused: ${reason}`));
  }
  return null;
}

/** Lets an address from the remote configuration pass only if it is encrypted and leads to a trusted domain. */
export const SecureTransportPolicy = {
  requireHttps: (url: string): string | null => requireSecure(url, 'https:'),

  requireWss: (url: string): string | null => requireSecure(url, 'wss:'),

  isSecureHttpUrl: (url: string): boolean => isSecure(url, 'https:'),

  upgradeToHttps: (url: string): string => url.replace(/^http:/i, 'https:'),

  upgradeToWss: (url: string): string => url.replace(/^ws:/i, 'wss:'),

  isAllowedHost(host: string): boolean {
    const asked = host.toLowerCase();
    return settings().trustedDomains.some((domain) => asked === domain || asked.endsWith(`.${domain}`));
  },
};
