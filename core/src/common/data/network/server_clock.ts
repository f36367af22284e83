import { DateTime } from '~/platform/date_time';
import type { HttpAnswer } from '~/platform/http/client';

/** In milliseconds. A phone that is a day behind lags by a little less, since answers take their time. */
const ALMOST_A_DAY = 23 * 3_600_000;

/** By how many milliseconds the phone is ahead of the broker's servers. */
let ahead = 0;

/** The time as the broker's servers have it. Anybody may have set the phone to another month. */
export const serverClock = {
  now: (): DateTime => DateTime.now().plus(-ahead),

  /** Whether the phone shows another date than it should. */
  isPhoneWrong: (): boolean => Math.abs(ahead) > ALMOST_A_DAY,

  /** Hears of the time with each answer. */
  onAnswer({ headers }: HttpAnswer): void {
    const time = Date.parse(headers.date ?? '');
    if (!Number.isNaN(time)) ahead = Date.now() - time;
  },
};
