import { CoreL10n } from '~/core/generated/l10n';

const values = ['active', 'executed', 'removed'] as const;

/** The groups of the list of orders, in the order in which they are offered. */
export type OrderFilter = (typeof values)[number];

export const OrderFilter = {
  values,

  localizedName(filter: OrderFilter): string {
    const messages = CoreL10n.current;
    if (filter === 'active') return messages.nOrderStatusActive(2);
    return filter === 'executed' ? messages.nOrderStatusFilled(2) : messages.nOrderStatusCanceled(2);
  },
};
