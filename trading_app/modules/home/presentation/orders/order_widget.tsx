import { useMessages } from '~/core/generated/l10n';
import type { OrderModel } from '~/core/src/common/data/models/order/order_model';
import { XOrderStatus } from '~/core/src/common/data/models/order/order_status';
import { XOrderType } from '~/core/src/common/data/models/order/order_type';
import { AppIconButton } from '~/core/src/common/presentation/buttons/app_icon_button';
import { AppLineButton } from '~/core/src/common/presentation/buttons/app_line_button';
import { SwipeActions } from '~/core/src/common/presentation/layout/swipe_actions';
import { XNum } from '~/core/src/extensions/num_extension';
import { InstrumentLogo } from '~/trading_app/modules/market/common/instrument_logo';
import styles from './order_widget.module.css';
import { useOrderCurrency } from './use_order_currency';

interface OrderWidgetProps {
  order: OrderModel;
  onTap: () => void;
}

/** An order in the list. Swiping one that can be cancelled shows a button for that. */
export function OrderWidget({ order, onTap }: OrderWidgetProps) {
  const { purchase, sale, toCancel } = useMessages();
  const price = order.getFormattedDisplayPrice(useOrderCurrency(order));
  const { buy, symbolName, type, status, shares, image, symbolType, animationType } = order;
  const card = (
    <AppLineButton
      title={`${buy ? purchase : sale} ${symbolName ?? ''}`}
      subtitles={type && type !== 'none' && <span className={styles.caption}>{XOrderType.localizedName(type)}</span>}
      leading={<InstrumentLogo image={image} type={symbolType} name={symbolName} />}
      icon={
        <span className={styles.figures}>
          <span>
            {XNum.stripTrailingZero(shares ?? 0)} x {price ?? '—'}
          </span>
          {status && status !== 'none' && <span className={styles.caption}>{XOrderStatus.localizedName(status)}</span>}
        </span>
      }
      borderLeft="2px solid var(--edge)"
      onPressed={onTap}
    />
  );
  const cancel = (
    <AppIconButton
      icon="assets/icons/cancel_fill.svg"
      label={toCancel}
      color="var(--text-secondary)"
      size="calc(25.33 * var(--w))"
      onPressed={onTap}
    />
  );
  return (
    <div className={styles.card} data-status={status} data-change={animationType}>
      <SwipeActions width="90px" actions={order.canBeCanceled && cancel}>
        {card}
      </SwipeActions>
    </div>
  );
}
