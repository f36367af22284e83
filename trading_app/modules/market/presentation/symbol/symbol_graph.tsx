import { useMessages } from '~/core/generated/l10n';
import { AppChipRow } from '~/core/src/common/presentation/buttons/app_chip_row';
import { rangeAround } from '~/core/src/common/presentation/charts/chart_range';
import { LineChart } from '~/core/src/common/presentation/charts/line_chart';
import { AppLoader } from '~/core/src/common/presentation/loaders/app_loader';
import { XDateTime } from '~/core/src/extensions/date_time_extension';
import { XNum } from '~/core/src/extensions/num_extension';
import styles from './symbol_graph.module.css';
import { SymbolGraphPeriod } from './symbol_graph_period';
import type { SymbolState } from './symbol_state';

/** The number of points from one date below the line to the next. */
const DATED = 3;

interface SymbolGraphProps {
  state: SymbolState;
  onPeriodChanged: (period: SymbolGraphPeriod) => void;
}

/** The chart of an instrument's price, with the choice of its period. */
export function SymbolGraph({ state, onPeriodChanged }: SymbolGraphProps) {
  return (
    <section>
      <div className={styles.card}>{state.isGraphLoading ? <AppLoader /> : <Curve state={state} />}</div>
      <AppChipRow
        values={SymbolGraphPeriod.values}
        selected={state.graphPeriod}
        titleOf={SymbolGraphPeriod.localeName}
        onSelected={onPeriodChanged}
      />
    </section>
  );
}

function Curve({ state: { graph } }: { state: SymbolState }) {
  const { insufficientData } = useMessages();
  const prices = graph.close ?? [];
  if (prices.length === 0) return <p className={styles.empty}>{insufficientData}</p>;

  function dateBelow(index: number): string | null {
    const date = graph.date?.[index];
    return date && index % DATED === 0 ? XDateTime.graphFormatDate(date) : null;
  }
  return (
    <LineChart
      lines={[{ values: prices, color: 'var(--accent-on-container)' }]}
      range={rangeAround(prices)}
      grid={{ color: 'var(--text-tertiary)', dash: '2 5' }}
      valueLabel={XNum.roundIntDouble}
      valuesAt="left"
      pointLabel={dateBelow}
      keepsLabelsInside
    />
  );
}
