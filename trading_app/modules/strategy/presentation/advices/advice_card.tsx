import { useMessages } from '~/core/generated/l10n';
import type { AdviceModel } from '~/core/src/common/data/models/advice/advice_model';
import { AppIconButton } from '~/core/src/common/presentation/buttons/app_icon_button';
import { ButtonWrapper } from '~/core/src/common/presentation/buttons/button_wrapper';
import { AppTag } from '~/core/src/common/presentation/layout/app_tag';
import { SwipeActions } from '~/core/src/common/presentation/layout/swipe_actions';
import { XNum } from '~/core/src/extensions/num_extension';
import { realText } from '~/platform/numbers';
import { VelkorSymbolLogo } from '~/trading_app/modules/market/common/velkor_symbol_logo';
import styles from './advice_card.module.css';
import { AdviceExpiresAtWidget } from './advice_expires_at_widget';
import { useAdvicePrice } from './use_advice_price';

interface AdviceCardProps {
  advice: AdviceModel;
  /** Whether it can be answered. */
  isOpen: boolean;
  onOpened: () => void;
  onAccepted: () => void;
  onDeclined: () => void;
}

/** An advice in a list. Swiping one that waits for an answer uncovers the buttons for that. */
export function AdviceCard({ advice, isOpen, onOpened, onAccepted, onDeclined }: AdviceCardProps) {
  const { toAccept, toRefuse } = useMessages();
  const actions = isOpen && (
    <>
      <AppIconButton icon="assets/icons/check_circle-fill.svg" label={toAccept} size="32px" onPressed={onAccepted} />
      <AppIconButton icon="assets/icons/cancel_fill.svg" label={toRefuse} size="32px" onPressed={onDeclined} />
    </>
  );
  const isBeingAnswered = advice.status === 'pending' && !isOpen;
  const look = `${styles[advice.animationType] ?? ''} ${isBeingAnswered ? styles.answered : ''}`;
  return (
    // The buttons slide away when the terms change: a tap was meant for the former ones.
    <SwipeActions key={advice.terms} actions={actions}>
      <ButtonWrapper className={`${styles.card} ${look}`} onTap={onOpened}>
        <Content advice={advice} />
      </ButtonWrapper>
    </SwipeActions>
  );
}

function Content({ advice }: { advice: AdviceModel }) {
  const { purchase, sale } = useMessages();
  const { buy, strategyName, image, symbolName, marketCode, quantity, size, status, isActive } = advice;
  const { timestamp, validTo } = advice;
  const price = useAdvicePrice(advice);
  return (
    <>
      <span className={styles.tags}>
        <AppTag text={buy ? purchase : sale} textColor="var(--success-on-container)" />
        {strategyName && <AppTag text={strategyName} />}
      </span>
      <span className={styles.instrument}>
        <VelkorSymbolLogo imageUrl={image} name={symbolName} size="40px" />
        <span className={styles.name}>
          {symbolName}
          {marketCode && <span className={styles.muted}>{marketCode}</span>}
        </span>
        <span className={styles.amount}>
          {`${realText(quantity ?? 0)} x ${price}`}
          {size !== null && <span className={styles.muted}>{XNum.withPercent(size, 'integer')}</span>}
        </span>
      </span>
      {(isActive || status === 'expired') && timestamp && validTo && (
        <AdviceExpiresAtWidget start={timestamp} end={validTo} />
      )}
    </>
  );
}
