import type { OrderModel } from '~/core/src/common/data/models/order/order_model';
import { sl } from '~/platform/locator';
import { useStateOf } from '~/platform/use_holder';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';

/** What an order says of its price, in the currency of its account. */
export function useOrderPrice(order: OrderModel): string | null {
  const currency = useStateOf(
    sl(BriefcaseBloc),
    ({ accounts }) => accounts.find(({ accountId }) => accountId === order.accountId)?.currency ?? null,
  );
  return order.getFormattedDisplayPrice(currency);
}
