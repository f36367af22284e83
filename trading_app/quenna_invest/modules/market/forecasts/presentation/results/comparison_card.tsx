import { Fragment } from 'react';
import { useMessages } from '~/core/generated/l10n';
import type { PortfolioPerformanceResponseModel } from '~/trading_app/quenna_invest/modules/market/forecasts/data/models/kestor_models';
import { ForecastsDeckHelpers } from '~/trading_app/quenna_invest/modules/market/forecasts/presentation/forecasts_deck_helpers';
import type { ForecastsState } from '~/trading_app/quenna_invest/modules/market/forecasts/presentation/forecasts_state';
import styles from './comparison_card.module.css';
import { ForecastsPortfolioChart } from './forecasts_portfolio_chart';

/** The name of the benchmark until the provider tells it. */
const USUAL_BENCHMARK = 'S&P 500';

/** How the portfolio would have done in the past year, beside the market. */
export function ComparisonCard({ state }: { state: ForecastsState }) {
  const messages = useMessages();
  const { performanceResult: performance, performanceChart, isLoadingPerformance } = state;
  const benchmark = performance?.benchmark.name ?? USUAL_BENCHMARK;
  return (
    <section className={styles.card}>
      <h3 className={styles.title}>
        {messages.velkorForecastsComparisonTitle(benchmark, messages.velkorForecastsRange1y)}
      </h3>
      <div className={styles.legend}>{performance && <ForecastsPortfolioChartLegend performance={performance} />}</div>
      <ForecastsPortfolioChart chart={performanceChart} isLoading={isLoadingPerformance} />
    </section>
  );
}

const percentText = (value: number | null, showPlus: boolean) =>
  value === null ? '—' : ForecastsDeckHelpers.formatSignedPercent(value, { showPlus });

function ForecastsPortfolioChartLegend({ performance }: { performance: PortfolioPerformanceResponseModel }) {
  const messages = useMessages();
  const { benchmark, summary } = performance;
  const portfolioReturn = percentText(summary.portfolioReturn, true);
  const benchmarkReturn = percentText(summary.benchmarkReturn, true);
  return (
    <>
      <p className={styles.portfolio}>
        <LegendText
          text={messages.velkorForecastsPortfolioLegend(portfolioReturn, percentText(summary.portfolioDrawdown, false))}
          part={portfolioReturn}
        />
      </p>
      <p className={styles.benchmark}>
        <LegendText
          text={messages.velkorForecastsBenchmarkLegend(
            benchmark.name,
            benchmarkReturn,
            percentText(summary.benchmarkDrawdown, false),
          )}
          part={benchmarkReturn}
        />
      </p>
    </>
  );
}

/** Highlights a part wherever it occurs. */
function LegendText({ text, part }: { text: string; part: string }) {
  return text.split(part).map((piece, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: pieces have no id, and keep their places
    <Fragment key={index}>
      {index > 0 && <strong>{part}</strong>}
      {piece}
    </Fragment>
  ));
}
