import { useMessages } from '~/core/generated/l10n';
import { LineChart } from '~/core/src/common/presentation/charts/line_chart';
import { AppLoader } from '~/core/src/common/presentation/loaders/app_loader';
import type { ForecastsPortfolioChartData } from '~/trading_app/quenna_invest/modules/market/forecasts/presentation/forecasts_deck_helpers';
import styles from './forecasts_portfolio_chart.module.css';

interface ForecastsPortfolioChartProps {
  chart: ForecastsPortfolioChartData | null;
  /** The chart of another selection is on its way. */
  isLoading: boolean;
}

/** The chart of the past year, with a line for the portfolio and one for the market. */
export function ForecastsPortfolioChart({ chart, isLoading }: ForecastsPortfolioChartProps) {
  const { velkorForecastsNoPicks } = useMessages();
  if (chart === null) return <p className={styles.box}>{isLoading ? <AppLoader /> : velkorForecastsNoPicks}</p>;
  const { portfolioSpots, benchmarkSpots, minY: low, maxY: high } = chart;
  return (
    <div className={styles.box} aria-busy={isLoading}>
      <div className={styles.chart}>
        <LineChart
          lines={[
            { values: portfolioSpots, color: 'var(--accent-on-container)', fill: 0.35 },
            { values: benchmarkSpots, color: 'var(--text-tertiary)', width: 1.5, dash: '4 4' },
          ]}
          range={{ low, high, step: Math.min(Math.max((high - low) / 4, 1), 999) }}
          grid={{ color: 'var(--border-default)' }}
          valueLabel={(value) => <span className={styles.value}>{Math.round(value)}</span>}
        />
      </div>
      {isLoading && (
        <span className={styles.loader}>
          <AppLoader />
        </span>
      )}
    </div>
  );
}
