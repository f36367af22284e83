import type { Messages } from '~/core/generated/l10n';
import type { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';

/** In the order in which tags are shown. If a strategy has several, the first one decides its colour. */
const kinds = {
  withMinAmount: { name: 'with a minimum amount', label: 'withMinimumAmount', color: 'green', icon: 'min_sum' },
  bonds: { name: 'bonds', label: 'bonds', color: 'blue', icon: 'bonds' },
  highYield: { name: 'high yield', label: 'highYield', color: 'purple', icon: 'high_yield' },
  premium: { name: 'premium', label: 'premium', color: 'orange', icon: 'premium' },
  other: { name: null, label: 'others', color: 'blue', icon: null },
} as const;

/** What a strategy is for; "other" has none of the other tags. */
export type VelkorStrategyTag = keyof typeof kinds;

const order = Object.keys(kinds) as readonly VelkorStrategyTag[];

export function getVelkorPortfolioTags({ tagsEn }: StrategyModel): readonly VelkorStrategyTag[] {
  const names = new Set<string | null>(tagsEn?.map((tag) => tag.toLowerCase()));
  return order.filter((tag) => names.has(kinds[tag].name));
}

export function getVelkorStrategyTag(strategy: StrategyModel): VelkorStrategyTag {
  return getVelkorPortfolioTags(strategy)[0] ?? 'other';
}

export const VelkorStrategyTagX = {
  label: (tag: VelkorStrategyTag, messages: Messages): string => messages[kinds[tag].label],

  icon(tag: VelkorStrategyTag): string | null {
    const { icon } = kinds[tag];
    return icon && `assets/icons/velkor_tag_${icon}.svg`;
  },
};

export const IterableVelkorStrategyTagX = {
  sortedByTag: (tags: Iterable<VelkorStrategyTag>): readonly VelkorStrategyTag[] =>
    [...tags].sort((a, b) => order.indexOf(a) - order.indexOf(b)),
};

type Entry = readonly [VelkorStrategyTag, readonly StrategyModel[]];

export const IterableEntriesVelkorStrategyTagX = {
  sortedByTag: (entries: Iterable<Entry>): readonly Entry[] =>
    [...entries].sort(([a], [b]) => order.indexOf(a) - order.indexOf(b)),
};

/** The background of a card in the list of strategies. */
export function getVelkorStrategyCardBg(tag: VelkorStrategyTag): string {
  return `assets/images/velkor_strategy_card_bg_${kinds[tag].color}.svg`;
}

/** The background of a card on the home screen. */
export function getVelkorHomeStrategyCardBg(tag: VelkorStrategyTag): string {
  return `assets/images/velkor_home_strategy_card_bg_${kinds[tag].color}.svg`;
}

/** The picture on the card of the strategy that an account follows. */
export function getVelkorStrategyCardImage(tag: VelkorStrategyTag): string {
  return `assets/images/velkor_home_strategy_card_image_${kinds[tag].color}.svg`;
}
