import { useMessages } from '~/core/generated/l10n';
import { type PositionModel, positionKeys } from '~/core/src/common/data/models/account/position_model';
import { AppIconButton } from '~/core/src/common/presentation/buttons/app_icon_button';
import { AppCard } from '~/core/src/common/presentation/layout/app_card';
import { DividerColumn } from '~/core/src/common/presentation/layout/divider_column';
import { SectionCaption } from '~/core/src/common/presentation/layout/section_caption';
import { XNum } from '~/core/src/extensions/num_extension';
import { CurrencyMixin } from '~/trading_app/core/common/currency_mixin';
import { CurrencyFlag } from '~/trading_app/core/widgets/currency_flag';
import styles from './velkor_account_currencies_view.module.css';

interface VelkorAccountCurrenciesViewProps {
  /** The account's positions in currencies. */
  positions: readonly PositionModel[];
  /** The account's own. */
  currency: string | null;
  cash: number | null;
  /** Takes the symbol of the currency to convert. */
  onConvert: (symbol: string | null) => void;
}

/** What an account holds in each currency. */
export function VelkorAccountCurrenciesView({
  positions,
  currency,
  cash,
  onConvert,
}: VelkorAccountCurrenciesViewProps) {
  const messages = useMessages();
  const held = positions.filter(({ shares }) => shares);
  const keys = positionKeys(held);
  if (currency === null && held.length === 0) return null;
  return (
    <section className={styles.section}>
      <SectionCaption text={messages.currency} />
      <AppCard borderRadius={16}>
        <DividerColumn>
          {currency !== null && (
            <CurrencyRow currency={currency} amount={cash === null ? '' : XNum.moneyFormat(cash, { currency })} />
          )}
          {held.map((position, index) => (
            <CurrencyRow
              key={keys[index]}
              currency={position.symbol ?? position.symbolName ?? ''}
              amount={amountOf(position)}
              onConvert={position.isUsd ? undefined : () => onConvert(position.symbol)}
            />
          ))}
        </DividerColumn>
      </AppCard>
    </section>
  );
}

function amountOf({ shares, symbolName, isAmd }: PositionModel): string {
  const format = { currency: symbolName ?? '', keepDecimals: true, ...(isAmd && { symbol: '֏' }) };
  return XNum.moneyFormat(shares ?? 0, format);
}

interface CurrencyRowProps {
  currency: string;
  amount: string;
  /** Leads to the conversion of this currency. */
  onConvert?: (() => void) | undefined;
}

function CurrencyRow({ currency, amount, onConvert }: CurrencyRowProps) {
  const { convertToUse, conversion } = useMessages();
  return (
    <div className={styles.row}>
      <CurrencyFlag currency={currency} />
      <span className={styles.texts}>
        <span>{CurrencyMixin.getCurrencyName(currency)}</span>
        <span>{amount}</span>
      </span>
      {onConvert && (
        <>
          <span className={styles.convert}>
            <AppIconButton icon="assets/icons/trasfers.svg" label={conversion} size="20px" onPressed={onConvert} />
          </span>
          <span className={styles.hint}>{convertToUse}</span>
        </>
      )}
    </div>
  );
}
