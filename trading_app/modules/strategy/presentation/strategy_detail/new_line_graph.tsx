import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import type { StrategyGraph } from '~/core/src/common/data/models/strategy_graph/strategy_graph';
import { AppChipButton } from '~/core/src/common/presentation/buttons/app_chip_button';
import { ChipRow } from '~/core/src/common/presentation/buttons/app_chip_row';
import { ButtonWrapper } from '~/core/src/common/presentation/buttons/button_wrapper';
import { AxisPill } from '~/core/src/common/presentation/charts/axis_pill';
import { rangeAround } from '~/core/src/common/presentation/charts/chart_range';
import { LineChart } from '~/core/src/common/presentation/charts/line_chart';
import { AppLoader } from '~/core/src/common/presentation/loaders/app_loader';
import { XDateTime } from '~/core/src/extensions/date_time_extension';
import { XNum } from '~/core/src/extensions/num_extension';
import { useRouter } from '~/platform/router/router_view';
import { type GraphPeriod, XGraphPeriod } from '~/trading_app/core/common/enums/graph_period';
import { showBenchmark } from './benchmark_sheet';
import styles from './new_line_graph.module.css';

const periods: readonly GraphPeriod[] = ['oneMonth', 'threeMonth', 'sixMonth', 'oneYear', 'all'];
/** One point in so many has its date below the line. */
const DATED = 3;

const percentText = (percent: number) => `${XNum.roundIntDouble(percent)}%`;

interface NewLineGraphProps {
  /** Null where there is none; undefined while it is on its way. */
  graph: StrategyGraph | null | undefined;
  period: GraphPeriod;
  onPeriodChanged: (period: GraphPeriod) => void;
}

/** How a strategy did, in percent, and the choice of how far back. */
export function NewLineGraph({ graph, period, onPeriodChanged }: NewLineGraphProps) {
  const { benchmark } = useMessages();
  const router = useRouter();
  return (
    <section>
      <div className={styles.card}>
        <ButtonWrapper className={styles.benchmark} onTap={() => showBenchmark(router)}>
          {benchmark}
          <Picture path="assets/icons/info.svg" color="var(--text-tertiary)" width="16px" height="16px" />
        </ButtonWrapper>
        <div className={styles.chart}>
          <Curve graph={graph} />
        </div>
      </div>
      <div className={styles.periods}>
        <ChipRow>
          {periods.map((value) => (
            <AppChipButton
              key={value}
              text={XGraphPeriod.localeName(value)}
              isSelected={value === period}
              style={{ background: value === period ? 'var(--surface-default)' : 'none' }}
              onPressed={() => onPeriodChanged(value)}
            />
          ))}
        </ChipRow>
      </div>
    </section>
  );
}

function Curve({ graph }: Pick<NewLineGraphProps, 'graph'>) {
  const { insufficientData } = useMessages();
  if (graph === undefined) return <AppLoader />;
  const values = graph?.equityPct ?? [];
  if (values.length === 0) return <p className={styles.empty}>{insufficientData}</p>;

  function dateBelow(index: number): string | null {
    const date = graph?.date?.[index];
    const isLast = index === values.length - 1;
    // The last date always stands there, and needs room of its own.
    const isDated = index % DATED === 0 && values.length - 1 - index >= DATED - 1;
    return date && (isLast || isDated) ? XDateTime.graphFormatDate(date) : null;
  }
  return (
    <LineChart
      lines={[{ values, color: 'var(--accent-on-container)', fill: 0.2, hasEnd: true }]}
      range={rangeAround(values)}
      valueLabel={(percent) => <AxisPill text={percentText(percent)} />}
      pointLabel={dateBelow}
      keepsLabelsInside
      tooltip={percentText}
    />
  );
}
