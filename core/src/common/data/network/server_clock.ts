import { DateTime } from '~/platform/date_time';
import type { HttpAnswer } from '~/platform/http/client';

const DAY = 86_400_000;

/** By how many milliseconds the phone is ahead of the broker's servers. */
let ahead = 0;

/** The time as the broker's servers have it. Anybody may have set the phone to another month. */
export const serverClock = {
  now: (): DateTime => DateTime.now().plus(-ahead),

  /** Whether the phone shows another date than it should. */
  isPhoneWrong: (): boolean => Math.abs(ahead) > DAY,

  /** Hears of the time with each answer. */
  onAnswer({ headers }: HttpAnswer): void {
    const time = Date.parse(headers.date ?? '');
    if (!Number.isNaN(time)) ahead = Date.now() - time;
  },
};
