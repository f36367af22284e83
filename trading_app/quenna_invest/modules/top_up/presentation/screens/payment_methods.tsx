import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { AppRadioButton } from '~/core/src/common/presentation/buttons/app_radio_button';
import { ButtonWrapper } from '~/core/src/common/presentation/buttons/button_wrapper';
import type { VelkorPaymentsType } from '~/trading_app/quenna_invest/modules/top_up/presentation/cubit/velkor_top_up_state';
import styles from './payment_methods.module.css';

interface PaymentMethodsProps {
  selected: VelkorPaymentsType;
  /** Missing until they are known. */
  cardCommission: string | undefined;
  walletCommission: string | undefined;
  onSelected: (type: VelkorPaymentsType) => void;
}

/** The ways to pay, with what they cost and how long they take. */
export function PaymentMethods({ selected, cardCommission, walletCommission, onSelected }: PaymentMethodsProps) {
  const messages = useMessages();
  const minutes = `2–3 ${messages.minuteShort}`;
  const free = { commission: '0%', isFree: true };
  const methods: readonly (Omit<PaymentMethodTileProps, 'isSelected' | 'onTap'> & { type: VelkorPaymentsType })[] = [
    {
      type: 'marvex',
      icon: 'account_balance',
      title: messages.fromMarvexAccount,
      badge: messages.bestValue,
      time: minutes,
      ...free,
    },
    { type: 'tamblo', icon: 'tamblo', title: 'TAMBLO', time: minutes, commission: walletCommission },
    { type: 'card', icon: 'credit_card', title: messages.byCard, time: minutes, commission: cardCommission },
    { type: 'requisites', icon: 'requisites', title: messages.byDetails, time: messages.dependsOnYourBank, ...free },
  ];
  return (
    <div className={styles.grid}>
      {methods.map(({ type, ...tile }) => (
        <PaymentMethodTile key={type} {...tile} isSelected={type === selected} onTap={() => onSelected(type)} />
      ))}
    </div>
  );
}

interface PaymentMethodTileProps {
  icon: string;
  title: string;
  badge?: string;
  commission: string | undefined;
  isFree?: boolean;
  time: string;
  isSelected: boolean;
  onTap: () => void;
}

function PaymentMethodTile({
  icon,
  title,
  badge,
  commission = '',
  isFree,
  time,
  isSelected,
  onTap,
}: PaymentMethodTileProps) {
  const messages = useMessages();
  return (
    <ButtonWrapper className={styles.tile} isSelected={isSelected} onTap={onTap}>
      <span className={styles.top}>
        <Picture path={`assets/icons/${icon}.svg`} width="calc(20 * var(--w))" height="calc(20 * var(--w))" />
        {badge && <span className={styles.badge}>{badge}</span>}
        <AppRadioButton isSelected={isSelected} />
      </span>
      <span className={styles.title}>{title}</span>
      {/* Hidden, not left out, until the commission is known: else the tile would change its height. */}
      <span className={styles.detail} style={{ visibility: commission === '' ? 'hidden' : undefined }}>
        {messages.commission} — <b data-good={isFree}>{commission}</b>
      </span>
      <span className={`${styles.detail} ${styles.time}`}>
        <Picture
          path="assets/icons/schedule.svg"
          color="var(--text-tertiary)"
          width="calc(16 * var(--w))"
          height="calc(16 * var(--w))"
        />
        {time}
      </span>
    </ButtonWrapper>
  );
}
