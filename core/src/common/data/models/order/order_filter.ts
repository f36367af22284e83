import { CoreL10n } from '~/core/generated/l10n';

/** The groups of the list of orders, in the order in which they are offered. */
export const orderFilters = ['active', 'executed', 'removed'] as const;
export type OrderFilter = (typeof orderFilters)[number];

export const OrderFilter = {
  localizedName(filter: OrderFilter): string {
    const messages = CoreL10n.current;
    if (filter === 'active') return messages.nOrderStatusActive(2);
    return filter === 'executed' ? messages.nOrderStatusFilled(2) : messages.nOrderStatusCanceled(2);
  },
};
