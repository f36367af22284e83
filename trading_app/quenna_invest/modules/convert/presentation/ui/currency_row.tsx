import { AppLineButton } from '~/core/src/common/presentation/buttons/app_line_button';
import { AppRadioButton } from '~/core/src/common/presentation/buttons/app_radio_button';
import { CurrencyFlag } from '~/trading_app/core/widgets/currency_flag';
import styles from './conversion_screen.module.css';

interface CurrencyRowProps {
  code: string;
  isSelected: boolean;
  /** The balance in this currency. */
  amount?: string;
  onPressed: () => void;
}

export function CurrencyRow({ code, isSelected, amount, onPressed }: CurrencyRowProps) {
  return (
    <AppLineButton
      backgroundColor="transparent"
      padding="calc(16 * var(--h))"
      leading={
        <span className={styles.currency}>
          <AppRadioButton isSelected={isSelected} />
          <CurrencyFlag currency={code} />
        </span>
      }
      title={code}
      icon={amount && <span className={styles.amount}>{amount}</span>}
      isSelected={isSelected}
      onPressed={onPressed}
    />
  );
}
