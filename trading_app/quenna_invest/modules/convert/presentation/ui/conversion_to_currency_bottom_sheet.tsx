import { useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppCard } from '~/core/src/common/presentation/layout/app_card';
import { DividerColumn } from '~/core/src/common/presentation/layout/divider_column';
import { showCustomBottomSheet } from '~/core/src/common/presentation/sheets/custom_bottom_sheet';
import type { CurrencyAsset } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/currency_asset';
import styles from './conversion_screen.module.css';
import { CurrencyRow } from './currency_row';

interface ConversionToCurrencyBottomSheetProps {
  currencies: readonly CurrencyAsset[];
  chosen: CurrencyAsset | null;
  onChosen: (currency: CurrencyAsset) => void;
}

function ConversionToCurrencyBottomSheet({ currencies, chosen, onChosen }: ConversionToCurrencyBottomSheetProps) {
  const { select } = useMessages();
  const [picked, setPicked] = useState(chosen);
  return (
    <div className={styles.sheet}>
      <AppCard borderRadius={16}>
        <DividerColumn>
          {currencies.map((currency) => (
            <CurrencyRow
              key={currency.code}
              code={currency.code}
              isSelected={currency.symbol === picked?.symbol}
              onPressed={() => setPicked(currency)}
            />
          ))}
        </DividerColumn>
      </AppCard>
      <AppButton text={select} onPressed={picked === null ? undefined : () => onChosen(picked)} />
    </div>
  );
}

/** Lets the client choose the currency to buy. Undefined where they close the sheet. */
export function chooseCurrencyToBuy(
  currencies: readonly CurrencyAsset[],
  chosen: CurrencyAsset | null,
): Promise<CurrencyAsset | undefined> {
  return showCustomBottomSheet<CurrencyAsset>((close) => (
    <ConversionToCurrencyBottomSheet currencies={currencies} chosen={chosen} onChosen={close} />
  ));
}
