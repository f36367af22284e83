import { CoreL10n } from '~/core/generated/l10n';

const values = ['price', 'volume', 'growth'] as const;

/** What the list of instruments can be sorted by, in the order in which it is offered. */
export type AssetsSortField = (typeof values)[number];
export type SortDirection = 'asc' | 'desc';

const columns: Readonly<Record<AssetsSortField, string>> = { price: 'price', volume: 'volume', growth: 'changepct' };

export const XAssetsSortField = {
  values,

  getTitle(field: AssetsSortField): string {
    const { velkorSortByPrice: price, velkorByVolume: volume, velkorSortByGrowthFall: growth } = CoreL10n.current;
    return { price, volume, growth }[field];
  },

  /** The value of the request's `orderBy`. */
  orderBy: (field: AssetsSortField, direction: SortDirection): string => `${columns[field]} ${direction}`,
};
