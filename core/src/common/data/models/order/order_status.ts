import { CoreL10n } from '~/core/generated/l10n';
import { wireEnum } from '~/platform/wire_enum';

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

export const XOrderStatus = {
  localizedName(status: OrderStatus): string {
    const messages = CoreL10n.current;
    if (status === OrderStatus.none) return messages.unknown;
    if (status === OrderStatus.active) return messages.nOrderStatusActive(1);
    if (status === OrderStatus.partialFill) return messages.nOrderStatusPartialFill(1);
    return messages[status];
  },
};
