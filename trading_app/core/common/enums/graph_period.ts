import { CoreL10n } from '~/core/generated/l10n';
import { serverClock } from '~/core/src/common/data/network/server_clock';
import { DateTime } from '~/platform/date_time';

/** How far back a strategy's chart goes. */
export type GraphPeriod = 'oneMonth' | 'threeMonth' | 'sixMonth' | 'oneYear' | 'all';

const monthsBack: Readonly<Record<GraphPeriod, number>> = {
  oneMonth: 1,
  threeMonth: 3,
  sixMonth: 6,
  oneYear: 12,
  all: 36,
};

export const XGraphPeriod = {
  /** The chart's first day. One that its month lacks runs over into the next: 31 February is 3 March. */
  getDate(period: GraphPeriod): DateTime {
    const { year, month, day } = serverClock.now();
    return DateTime.local(year, month - monthsBack[period], day);
  },

  localeName(period: GraphPeriod): string {
    const { monthShort, yearShort, all } = CoreL10n.current;
    if (period === 'all') return all;
    return period === 'oneYear' ? `1 ${yearShort}` : `${monthsBack[period]} ${monthShort}`;
  },
};
