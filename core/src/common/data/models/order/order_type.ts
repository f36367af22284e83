import { CoreL10n } from '~/core/generated/l10n';
import { wireEnum } from '~/platform/wire_enum';

export const OrderType = wireEnum('OrderType', {
  none: 'None',
  limit: 'Limit',
  market: 'Market',
  stop: 'Stop',
  tp: 'TP',
  sl: 'SL',
});
export type OrderType = keyof typeof OrderType.members;

export const XOrderType = {
  localizedName(type: OrderType): string {
    const messages = CoreL10n.current;
    const names: Readonly<Record<OrderType, string>> = {
      none: '',
      limit: messages.orderTypeLimit,
      market: messages.orderTypeMarket,
      stop: messages.orderTypeStop,
      tp: messages.orderTypeTP,
      sl: messages.orderTypeSL,
    };
    return names[type];
  },
};
