import { CoreL10n } from '~/core/generated/l10n';
import type { TradingPeriodModel } from '~/core/src/common/data/models/symbol/symbol';
import { serverClock } from '~/core/src/common/data/network/server_clock';
import { XDateTime } from '~/core/src/extensions/date_time_extension';
import type { DateTime } from '~/platform/date_time';

/** Null during a session, or if no next one is known. */
function findNextTradingSessionStart(periods: readonly TradingPeriodModel[]): DateTime | null {
  const now = serverClock.now();
  if (periods.some(({ start, finish }) => start !== null && finish !== null && start <= now && now < finish))
    return null;
  const ahead = periods.map(({ start }) => start).filter((start) => start !== null && start > now);
  return ahead.sort((one, other) => Number(one) - Number(other))[0] ?? null;
}

/** Tells when an instrument can be traded next; the empty text when there is nothing to tell. */
export function buildTradingSessionStartMessage(periods: readonly TradingPeriodModel[]): string {
  const start = findNextTradingSessionStart(periods)?.toLocal();
  if (start === undefined) return '';
  const time = XDateTime.formatDate(start, 'HH:mm');
  return `${CoreL10n.current.velkorMarketTradingStartsAt(time)}\n${XDateTime.formatDate(start, 'd MMM')}`;
}
