import { type PropsWithChildren, useEffect, useEffectEvent, useState } from 'react';
import { CoreL10n, useMessages } from '~/core/generated/l10n';
import { AppTextField } from '~/core/src/common/presentation/fields/app_text_field';
import { CurrencyInputFormatter } from '~/core/src/common/presentation/formatters/currency_input_formatter';
import { formatWhole } from '~/core/src/common/presentation/formatters/input_formatter';
import { formatDecimal } from '~/platform/formats';
import { cutTo } from '~/platform/numbers';
import { FormSection } from '~/trading_app/core/widgets/form_section';
import styles from './withdrawal_amount_widget.module.css';

interface WithdrawalAmountWidgetProps {
  /** What the field begins with. */
  amount: number | null;
  currency: string | null;
  /** The amount has the sign of this currency until another one is chosen. */
  accountCurrency?: string | null;
  maxDecimals?: number;
  /** How much of the chosen currency there is. */
  available?: number;
  errorText?: string;
  onChanged: (amount: number | null) => void;
}

/** The field for an amount of money. Another currency or precision formats the text anew. */
export function WithdrawalAmountWidget({
  amount,
  currency,
  accountCurrency = null,
  maxDecimals = 2,
  available,
  errorText,
  onChanged,
  children,
}: PropsWithChildren<WithdrawalAmountWidgetProps>) {
  const messages = useMessages();
  const formatter = new CurrencyInputFormatter({ currency: currency ?? accountCurrency ?? '', maxDecimals });
  const [typed, setTyped] = useState(() => (amount === null ? '' : formatter.formatValue(amount)));
  const text = formatWhole(formatter, typed);

  function change(next: string) {
    setTyped(next);
    onChanged(CurrencyInputFormatter.parseAmount(next));
  }
  /** Reports the amount again after formatting, which may have cut it: what the field shows is what is moved. */
  const keepUp = useEffectEvent(() => {
    const shown = CurrencyInputFormatter.parseAmount(text);
    // The page has dropped the amount together with its currency.
    if (amount === null) setTyped('');
    else if (text !== typed || shown !== amount) change(shown === null ? '' : formatter.formatValue(shown));
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: both change the text, and may cut its decimals
  useEffect(() => keepUp(), [currency, maxDecimals]);

  const isExceeded = available !== undefined && amount !== null && amount > available;
  return (
    <FormSection title={messages.sum}>
      <div>
        {available !== undefined && (
          <p
            // Screen readers read out an alert only when it is new.
            key={String(isExceeded)}
            className={`${styles.available} ${isExceeded ? styles.exceeded : ''}`}
            role={isExceeded ? 'alert' : undefined}
          >
            {currency &&
              messages.withdrawalAvailableAmount(
                formatDecimal(String(cutTo(Math.max(available, 0), maxDecimals)), CoreL10n.locale),
                currency,
              )}
          </p>
        )}
        <AppTextField.withClearAll
          value={text}
          onChanged={change}
          hintText={currency === null ? messages.enterAmount : messages.enterAmountInCurrency(currency)}
          inputFormatters={[formatter]}
          inputMode={maxDecimals === 0 ? 'numeric' : 'decimal'}
          validationEnabled={false}
          errorText={errorText}
        />
        {children}
      </div>
    </FormSection>
  );
}
