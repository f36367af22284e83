import { CoreL10n } from '~/core/generated/l10n';

const values = ['growth', 'volume', 'fall'] as const;

/** What the leaders are sorted by, in the order of the chips. */
export type MarketLeadersFilter = (typeof values)[number];

const orders: Readonly<Record<MarketLeadersFilter, string>> = {
  growth: 'changepct desc',
  volume: 'volume desc',
  fall: 'changepct asc',
};

export const MarketLeadersFilter = {
  values,

  getTitle(filter: MarketLeadersFilter): string {
    const { velkorByGrowth: growth, velkorByVolume: volume, velkorByFall: fall } = CoreL10n.current;
    return { growth, volume, fall }[filter];
  },

  /** The value of the request's `orderBy`. */
  orderBy: (filter: MarketLeadersFilter): string => orders[filter],
};
