import { CoreL10n } from '~/core/generated/l10n';
import { SymbolGraphRequest } from '~/core/src/common/data/models/price_history/symbol_graph_request';
import { serverClock } from '~/core/src/common/data/network/server_clock';
import { DateTime } from '~/platform/date_time';

const LONGEST_HISTORY = 100;

const values = ['day', 'week', 'month', 'threeMonth', 'sixMonth', 'year', 'all'] as const;

/** How far back an instrument's chart goes. */
export type VelkorAssetGraphPeriod = (typeof values)[number];

/** Counts from today's local midnight. A day that the month lacks, such as 31 February, falls in the next one. */
function startOf(period: VelkorAssetGraphPeriod): DateTime | null {
  const { year, month, day } = serverClock.now();
  const starts: Readonly<Record<VelkorAssetGraphPeriod, DateTime | null>> = {
    day: DateTime.local(year, month, day),
    week: DateTime.local(year, month, day - 7),
    month: DateTime.local(year, month - 1, day),
    threeMonth: DateTime.local(year, month - 3, day),
    sixMonth: DateTime.local(year, month - 6, day),
    year: DateTime.local(year - 1, month, day),
    all: null,
  };
  return starts[period];
}

export const VelkorAssetGraphPeriod = {
  values,

  label(period: VelkorAssetGraphPeriod): string {
    const messages = CoreL10n.current;
    const labels: Readonly<Record<VelkorAssetGraphPeriod, string>> = {
      day: messages.periodDay,
      week: messages.periodWeek,
      month: messages.periodMonth,
      threeMonth: messages.periodThreeMonths,
      sixMonth: messages.periodSixMonths,
      year: messages.periodYear,
      all: messages.periodAll,
    };
    return labels[period];
  },

  /** Asks for a bar a minute for `day`, and a bar a day for the others. */
  request(period: VelkorAssetGraphPeriod): SymbolGraphRequest {
    const request = new SymbolGraphRequest({ timeframe: 'd', from: startOf(period), count: LONGEST_HISTORY });
    return period === 'day' ? request.copyWith({ timeframe: 'm1', raw: true }) : request;
  },
};
