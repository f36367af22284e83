import { CoreL10n } from '~/core/generated/l10n';
import { wireEnum } from '~/platform/wire_enum';
import type { OrderFilter } from './order_filter';

export const OrderStatus = wireEnum('OrderStatus', {
  none: 'None',
  active: 'Active',
  canceled: 'Canceled',
  error: 'Error',
  filled: 'Filled',
  partialFill: 'PartialFill',
  pendingCancel: 'PendingCancel',
  staged: 'Staged',
  submitted: 'Submitted',
});
export type OrderStatus = keyof typeof OrderStatus.members;

export const filterByStatus: Readonly<Record<OrderStatus, OrderFilter>> = {
  none: 'active',
  active: 'active',
  canceled: 'removed',
  error: 'removed',
  filled: 'executed',
  partialFill: 'active',
  pendingCancel: 'active',
  staged: 'active',
  submitted: 'active',
};

export const XOrderStatus = {
  localizedName(status: OrderStatus): string {
    const messages = CoreL10n.current;
    if (status === OrderStatus.none) return messages.unknown;
    if (status === OrderStatus.active) return messages.nOrderStatusActive(1);
    if (status === OrderStatus.partialFill) return messages.nOrderStatusPartialFill(1);
    return messages[status];
  },
};
