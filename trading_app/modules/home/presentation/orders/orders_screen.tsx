import { useMessages } from '~/core/generated/l10n';
import { OrderFilter } from '~/core/src/common/data/models/order/order_filter';
import type { OrderModel } from '~/core/src/common/data/models/order/order_model';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppChipRow } from '~/core/src/common/presentation/buttons/app_chip_row';
import { RefreshIndicator } from '~/core/src/common/presentation/layout/refresh_indicator';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { useRouter } from '~/platform/router/router_view';
import { useHolder, useReaction, useStateOf } from '~/platform/use_holder';
import { DayList } from '~/trading_app/core/common/day_list';
import { ResultRoute } from '~/trading_app/navigation/routes';
import { showOrder } from './order_sheet';
import { OrderWidget } from './order_widget';
import { OrdersCubit } from './orders_cubit';
import styles from './orders_screen.module.css';

/** The client's orders, those that wait and those that are over. With null, it begins where their latest one stands. */
export function OrdersScreen({ filter = 'active' }: { filter?: OrderFilter | null }) {
  const messages = useMessages();
  const router = useRouter();
  const cubit = useHolder(() => new OrdersCubit(filter));
  const selected = useStateOf(cubit, ({ shownStatus }) => shownStatus);
  useReaction(cubit, ({ error }) => error, showOverlayError);

  async function open(order: OrderModel) {
    if (!(await showOrder(cubit, order))) return;
    const result = ResultRoute({
      status: 'success',
      title: messages.nice,
      subtitle: messages.operationSucceeded,
      defaultButtonTitle: messages.backToMain,
      onDefaultButtonPressed: (page) => void page.pop(),
    });
    await router.replace(result);
  }
  return (
    <div className={styles.page}>
      <DefaultAppBar title={messages.applications} />
      <AppChipRow
        values={OrderFilter.values}
        selected={selected}
        titleOf={OrderFilter.localizedName}
        onSelected={(filter) => cubit.statusChanged(filter)}
      />
      <RefreshIndicator onRefresh={() => void cubit.get()}>
        <DayList
          key={selected}
          cubit={cubit}
          select={({ filtered }) => filtered}
          dateOf={({ timestamp }) => timestamp}
          idOf={({ orderId }) => orderId}
        >
          {(order) => <OrderWidget order={order} onTap={() => void open(order)} />}
        </DayList>
      </RefreshIndicator>
    </div>
  );
}
