import { CoreL10n, useMessages } from '~/core/generated/l10n';
import { SecurityType, XSecureType } from '~/core/src/common/data/enums/security_type';
import { DividerColumn } from '~/core/src/common/presentation/layout/divider_column';
import { RowTile } from '~/core/src/common/presentation/layout/row_tile';
import { SmallDotContainer } from '~/core/src/common/presentation/layout/small_dot_container';
import { XDateTime } from '~/core/src/extensions/date_time_extension';
import { XNum } from '~/core/src/extensions/num_extension';
import { realText } from '~/platform/numbers';
import { PaymentsPreview } from './payments';
import { SymbolGraph } from './symbol_graph';
import type { SymbolGraphPeriod } from './symbol_graph_period';
import styles from './symbol_overview.module.css';
import type { SymbolState } from './symbol_state';

interface SymbolOverviewProps {
  state: SymbolState;
  onPeriodChanged: (period: SymbolGraphPeriod) => void;
  /** Shows all dividends or coupons. */
  onShowAll: () => void;
}

/** An instrument's price with its chart, its description and its parameters. */
export function SymbolOverview({ state, onPeriodChanged, onShowAll }: SymbolOverviewProps) {
  const messages = useMessages();
  const { symbol, snapshot } = state;
  const { securityType, description, dividends, coupons, marginCurrency: currency } = symbol;
  const price = snapshot?.valuePrice({ currency: symbol.netCurrency });
  return (
    <div className={styles.overview}>
      <header className={styles.inset}>
        {price && <h1 className={styles.price}>{price}</h1>}
        <ChangeLine state={state} />
      </header>
      <SymbolGraph state={state} onPeriodChanged={onPeriodChanged} />
      {description && (
        <section className={styles.inset}>
          <h2 className={styles.title}>{messages.aboutCompany}</h2>
          <p>{description}</p>
        </section>
      )}
      <section>
        <h2 className={`${styles.title} ${styles.inset}`}>{messages.parameters}</h2>
        <Parameters state={state} />
      </section>
      {securityType === SecurityType.stock && dividends.length > 0 && (
        <PaymentsPreview
          title={messages.dividends}
          payments={dividends.map(({ recordDate, lastDate, amount }) => ({ date: recordDate ?? lastDate, amount }))}
          currency={currency}
          onShowAll={onShowAll}
        />
      )}
      {securityType === SecurityType.bond && (
        <PaymentsPreview title={messages.coupons} payments={coupons} currency={currency} onShowAll={onShowAll} />
      )}
    </div>
  );
}

/** The change of the price, in the unit in which that kind of instrument is quoted. */
function changeText({ snapshot, symbol }: SymbolState, change: number): string {
  const type = snapshot?.symbolType ?? symbol.securityType;
  if (type === SecurityType.bond) return XNum.plusMinus(change);
  if (type === SecurityType.future) return XNum.plusMinus(change) + CoreL10n.current.p;
  const currency = snapshot?.currency ?? symbol.netCurrency;
  return (change > 0 ? '+' : '') + XNum.moneyFormat(change, { currency });
}

function ChangeLine({ state }: { state: SymbolState }) {
  const { change = null, changePct = null } = (state.graphPeriod === 'day' ? state.snapshot : state.graph) ?? {};
  const colorOf = (value: number | null) => (value !== null && value < 0 ? styles.fall : styles.rise);
  return (
    <p className={styles.change}>
      {change !== null && <span className={colorOf(change)}>{changeText(state, change)}</span>}
      {changePct !== null && (
        <span className={colorOf(changePct)}>
          <SmallDotContainer color="currentcolor" />
          {XNum.positivePercent(changePct)}
        </span>
      )}
    </p>
  );
}

const written = (value: number | null = null, format = realText) => (value === null ? null : format(value));

function Parameters({ state: { symbol, snapshot } }: { state: SymbolState }) {
  const messages = useMessages();
  const { securityType, expirationDate, lotSize } = symbol;
  const isFuture = securityType === SecurityType.future;
  const isBond = securityType === SecurityType.bond;
  const row = (label: string, value: string | null) => <RowTile.text label={label} value={value} />;
  return (
    <DividerColumn>
      {!isFuture && row(messages.isin, symbol.isin)}
      {row(messages.type, securityType && XSecureType.getName(securityType))}
      {isFuture && row(messages.executionDate, expirationDate && XDateTime.formatDate(expirationDate, 'dd MMMM yyyy'))}
      {isFuture && row(messages.marginBuy, written(symbol.marginLong))}
      {isFuture && row(messages.marginSell, written(symbol.marginShort))}
      {!isFuture && row(messages.currency, symbol.marginCurrency)}
      {!isBond && row(messages.lotSize, written(lotSize, String))}
      {!isBond && row(messages.priceStep('').trim(), written(symbol.tick))}
      {row(messages.minPrice, written(snapshot?.low))}
      {row(messages.maxPrice, written(snapshot?.high))}
      {row(messages.volume, written(snapshot?.volume, String))}
    </DividerColumn>
  );
}
