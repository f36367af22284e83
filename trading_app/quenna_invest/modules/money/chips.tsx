import type { PropsWithChildren } from 'react';
import { AppChipButton } from '~/core/src/common/presentation/buttons/app_chip_button';
import type { CurrencyAsset } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/currency_asset';
import styles from './chips.module.css';

/** Chips beside each other, as many as there are. */
export function ChipRow({ children }: PropsWithChildren) {
  return (
    <div className={styles.row} data-wide>
      {children}
    </div>
  );
}

interface CurrencyChipsProps {
  currencies: readonly CurrencyAsset[];
  selected: CurrencyAsset | null;
  onSelected: (currency: CurrencyAsset) => void;
}

export function CurrencyChips({ currencies, selected, onSelected }: CurrencyChipsProps) {
  return (
    <ChipRow>
      {currencies.map((currency) => (
        <AppChipButton
          key={currency.code}
          text={currency.code}
          isSelected={currency.symbol === selected?.symbol}
          onPressed={() => onSelected(currency)}
        />
      ))}
    </ChipRow>
  );
}
