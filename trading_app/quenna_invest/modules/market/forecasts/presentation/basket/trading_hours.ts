import { CoreL10n } from '~/core/generated/l10n';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

/** Baskets can be bought from 10:00 to 3:45 of the next night, from Monday to Friday, at UTC+5 without summer time. */
const CLOCK = 5 * HOUR;
const OPENS = 10 * HOUR;
const CLOSES = 3.75 * HOUR;

/** How long until baskets can be bought, in milliseconds; 0 while they can. */
export function untilTradingOpens(now: number): number {
  const time = now + CLOCK;
  const isWorkday = (moment: number) => ![0, 6].includes(new Date(moment).getUTCDay());
  const sinceMidnight = time % DAY;
  const isOpen = sinceMidnight >= OPENS ? isWorkday(time) : sinceMidnight < CLOSES && isWorkday(time - DAY);
  if (isOpen) return 0;
  let day = time - sinceMidnight;
  while (day + OPENS < time || !isWorkday(day)) day += DAY;
  return day + OPENS - time;
}

export function formatTradingCountdown(duration: number): string {
  const messages = CoreL10n.current;
  const hours = Math.floor(duration / HOUR);
  const minutes = Math.floor((duration % HOUR) / MINUTE);
  if (hours === 0) return messages.velkorForecastsTradingDurationMinutes(String(Math.max(minutes, 1)));
  if (minutes === 0) return messages.velkorForecastsTradingDurationHours(String(hours));
  return messages.velkorForecastsTradingDurationHoursMinutes(String(hours), String(minutes));
}
