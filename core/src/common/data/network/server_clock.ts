import { DateTime } from '~/platform/date_time';
import type { HttpAnswer } from '~/platform/http/client';

/** In milliseconds. Less than a day: since answers take time, a phone that is a day behind seems a little less so. */
const ALMOST_A_DAY = 23 * 3_600_000;

/** By how many milliseconds the phone is ahead of the broker's servers. */
let ahead = 0;

/** The time of the broker's servers. The phone may be set to another month. */
export const serverClock = {
  now: (): DateTime => DateTime.now().plus(-ahead),

  /** Whether the phone is a day or more ahead or behind. */
  isPhoneWrong: (): boolean => Math.abs(ahead) > ALMOST_A_DAY,

  /** Takes the time from the `Date` header of each answer. */
  onAnswer({ headers }: HttpAnswer): void {
    const time = Date.parse(headers.date ?? '');
    if (!Number.isNaN(time)) ahead = Date.now() - time;
  },
};
