import type { OrderModel } from '~/core/src/common/data/models/order/order_model';
import { sl } from '~/platform/locator';
import { useStateOf } from '~/platform/use_holder';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';

/** The currency of the order's account. Null for accounts that are closed or blocked. */
export function useOrderCurrency({ accountId: id }: OrderModel): string | null {
  return useStateOf(
    sl(BriefcaseBloc),
    ({ accounts }) => accounts.find(({ accountId }) => accountId === id)?.currency ?? null,
  );
}
