import { AppChipButton } from '~/core/src/common/presentation/buttons/app_chip_button';
import { ChipRow } from '~/core/src/common/presentation/buttons/app_chip_row';
import type { CurrencyAsset } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/currency_asset';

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
