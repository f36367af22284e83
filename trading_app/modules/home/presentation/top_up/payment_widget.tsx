import { useMessages } from '~/core/generated/l10n';
import { AppRadioButton } from '~/core/src/common/presentation/buttons/app_radio_button';
import { ButtonWrapper } from '~/core/src/common/presentation/buttons/button_wrapper';
import { SmallDotContainer } from '~/core/src/common/presentation/layout/small_dot_container';
import { XNum } from '~/core/src/extensions/num_extension';
import { textForm } from '~/platform/fields';
import type { BrisolPaymentMethodModel } from '~/trading_app/modules/home/data/models/brisol_top_up/brisol_top_up';
import styles from './payment_widget.module.css';

interface PaymentWidgetProps {
  method: BrisolPaymentMethodModel;
  /** Of the account. */
  currency: string | null;
  isSelected: boolean;
  onTap: () => void;
}

/** A way to pay, with its limits and what it costs. */
export function PaymentWidget({ method, currency, isSelected, onTap }: PaymentWidgetProps) {
  const messages = useMessages();
  const { title, description, minAmount, maxAmount, comission } = method;
  const terms = [
    [messages.minimumAmount, minAmount, (amount: number) => XNum.moneyFormat(amount, { currency })],
    [messages.maximumAmount, maxAmount, (amount: number) => XNum.moneyFormat(amount, { currency })],
    [messages.commission, comission, XNum.formatToPercent],
  ] as const;
  return (
    <ButtonWrapper className={styles.card} isSelected={isSelected} onTap={onTap}>
      <span className={styles.title}>
        <AppRadioButton isSelected={isSelected} />
        {title}
      </span>
      {terms.map(
        ([label, value, format]) =>
          value !== null && (
            <span key={label} className={styles.term}>
              <SmallDotContainer />
              {label} — {format(value)}
            </span>
          ),
      )}
      {description !== null && <span className={styles.term}>{textForm(description)}</span>}
    </ButtonWrapper>
  );
}
