import { useMessages } from '~/core/generated/l10n';
import type { OrderModel } from '~/core/src/common/data/models/order/order_model';
import { XOrderStatus } from '~/core/src/common/data/models/order/order_status';
import { XOrderType } from '~/core/src/common/data/models/order/order_type';
import { quotedPrice } from '~/core/src/common/data/models/quoted_price';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { showCustomBottomSheet } from '~/core/src/common/presentation/sheets/custom_bottom_sheet';
import { XDateTime } from '~/core/src/extensions/date_time_extension';
import { XNum } from '~/core/src/extensions/num_extension';
import { textForm } from '~/platform/fields';
import type { Id } from '~/platform/numbers';
import { ReadFirst } from '~/platform/router/read_first';
import { useStay } from '~/platform/router/router_view';
import { useStateOf } from '~/platform/use_holder';
import styles from './order_sheet.module.css';
import type { OrdersCubit } from './orders_cubit';
import { useOrderCurrency } from './use_order_currency';

interface OrderSheetProps {
  cubit: OrdersCubit;
  order: OrderModel;
  onClosed: (isCancelled: boolean) => void;
}

/** Tells all about an order, and lets the client cancel it. True when they did. */
export async function showOrder(cubit: OrdersCubit, order: OrderModel): Promise<boolean> {
  const isCancelled = await showCustomBottomSheet<boolean>((close) => (
    <OrderSheet cubit={cubit} order={order} onClosed={close} />
  ));
  return isCancelled === true;
}

function OrderSheet({ cubit, order: tapped, onClosed }: OrderSheetProps) {
  const { application, toCancel } = useMessages();
  // It may be filled while the client reads.
  const { orderId } = tapped;
  const order = useStateOf(
    cubit,
    ({ items }) => items.find((one) => orderId !== null && one.orderId === orderId) ?? tapped,
  );
  const isCancelling = useStateOf(cubit, (state) => state.isCancelling);
  useStay(isCancelling);

  async function cancel() {
    const isCancelled = orderId === null ? undefined : await cubit.cancel(orderId);
    if (isCancelled !== undefined) onClosed(isCancelled);
  }
  return (
    <div className={styles.sheet}>
      <h2 className={styles.title}>{application}</h2>
      <Details order={order} />
      {order.canBeCanceled && (
        <ReadFirst>
          <AppButton
            text={toCancel}
            isLoading={isCancelling}
            onPressed={orderId === null ? undefined : () => void cancel()}
          />
        </ReadFirst>
      )}
    </div>
  );
}

function Details({ order }: { order: OrderModel }) {
  const messages = useMessages();
  const currency = useOrderCurrency(order);
  const { timestamp, shares, number, account, status, type, symbolType, takeProfit, stopLoss } = order;
  const message = order.message?.trim();
  const time = timestamp && XDateTime.formatDate(timestamp.toLocal(), 'dd.MM.yyyy HH:mm:ss');
  const hasGoals = takeProfit !== null || stopLoss !== null;
  const goalText = (goal: unknown) =>
    typeof goal === 'number' ? quotedPrice(goal, symbolType, currency) : textForm(goal);
  return (
    <div>
      <Row label={messages.time} value={time} />
      <Row label={messages.price} value={order.getFormattedDisplayPrice(currency)} />
      <Row label={messages.amount} value={shares && XNum.stripTrailingZero(shares)} />
      <Row label={messages.number} value={number} />
      <Row label={messages.account} value={account} />
      <Row label={messages.status} value={status && XOrderStatus.localizedName(status)} />
      {message && <Row label={messages.orderMessage} value={message} />}
      <Row label={messages.type} value={(type && XOrderType.localizedName(type)) || '-'} isDivided={!hasGoals} />
      {takeProfit !== null && (
        <Row label={messages.orderTypeTP} value={goalText(takeProfit)} isDivided={stopLoss === null} />
      )}
      {stopLoss !== null && <Row label={messages.orderTypeSL} value={goalText(stopLoss)} isDivided={false} />}
    </div>
  );
}

interface RowProps {
  label: string;
  value: string | Id | null;
  /** Whether a line stands below it. There is none between the type and its Take Profit and Stop Loss. */
  isDivided?: boolean;
}

function Row({ label, value, isDivided = true }: RowProps) {
  return (
    <div className={`${styles.row} ${isDivided ? styles.divided : ''}`}>
      <span>{label}</span>
      <span className={styles.value}>{value === null ? '—' : String(value)}</span>
    </div>
  );
}
