import { CoreL10n } from '~/core/generated/l10n';
import type { CustomHttpError } from '~/core/src/common/data/network/custom_http_error';

/** How backends refuse a request that came without a passed captcha. */
export const CAPTCHA_REFUSED = 1008;

/** What the user reads when no code was sent. */
export function sendOtpErrorText({ code, message }: CustomHttpError): string {
  return code === CAPTCHA_REFUSED ? CoreL10n.current.turnstileFailed : (message ?? '');
}
