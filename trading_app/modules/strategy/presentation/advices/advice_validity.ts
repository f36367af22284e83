import { useEffect, useState } from 'react';
import { CoreL10n } from '~/core/generated/l10n';
import { serverClock } from '~/core/src/common/data/network/server_clock';
import { XDateTime } from '~/core/src/extensions/date_time_extension';
import type { DateTime } from '~/platform/date_time';

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

const currentTime = () => serverClock.now().millisecondsSinceEpoch;

/** The current time, renewed every second in the last hour before the end, and every minute before that. */
export function useMoment(end: DateTime): number {
  const [now, setNow] = useState(currentTime);
  useEffect(() => {
    const left = end.millisecondsSinceEpoch - now;
    if (left < 0) return;
    const timer = setTimeout(() => setNow(currentTime()), left < HOUR ? SECOND : MINUTE);
    return () => clearTimeout(timer);
  }, [end, now]);
  return now;
}

/** How much of the time between the two has passed, in percent. */
export function passedPercent(start: DateTime, end: DateTime, now: number): number {
  const from = start.millisecondsSinceEpoch;
  const whole = end.millisecondsSinceEpoch - from;
  return whole <= 0 ? 100 : Math.min(Math.max((100 * (now - from)) / whole, 0), 100);
}

/** Counts in the largest unit that is left whole, and rounds down: "Expires in 2 days". */
export function validityText(end: DateTime, now: number): string {
  const { expiredAt, expiresAt, nDays, hourShort, minuteShort, secondsShort } = CoreL10n.current;
  const left = end.millisecondsSinceEpoch - now;
  if (left < 0) return expiredAt(XDateTime.formatDate(end.toLocal(), 'HH:mm dd.MM.yyyy'));
  if (left >= DAY) return expiresAt(nDays(Math.floor(left / DAY)));
  if (left >= HOUR) return expiresAt(`${Math.floor(left / HOUR)}${hourShort}`);
  if (left >= MINUTE) return expiresAt(`${Math.floor(left / MINUTE)}${minuteShort}`);
  return expiresAt(`${Math.floor(left / SECOND)}${secondsShort}`);
}
