import { useMessages } from '~/core/generated/l10n';
import type { KestorForecastModel } from '~/core/src/common/data/models/research/kestor_research_model';
import styles from './analyst_forecast_section.module.css';
import { ForecastResearchHelpers } from './forecast_research_helpers';
import { ForecastsResearchRangeBar } from './forecasts_research_range_bar';
import research from './research.module.css';

const { formatCompactPrice, formatForecastDate, formatPriceValue, formatSignedPercent, rangePosition } =
  ForecastResearchHelpers;

const lookOf = (upside: number | null) => research[upside !== null && upside < 0 ? 'fall' : 'rise'];

interface AnalystForecastSectionProps {
  forecast: KestorForecastModel;
  /** The share's current price. */
  price: number | null;
  currency: string | null;
}

/** What analysts expect a share to cost in a year. */
export function AnalystForecastSection({ forecast, price, currency }: AnalystForecastSectionProps) {
  const messages = useMessages();
  const { low, median, high, upsideLow, upsideMedian, upsideHigh, recoPeriod, updatedAt } = forecast;
  const position = rangePosition(high, low, price);
  const targets = [
    { label: messages.velkorForecastsResearchWorst, target: low, look: research.fall },
    { label: messages.velkorForecastsResearchMedian, target: median, look: '' },
    { label: messages.velkorForecastsResearchBest, target: high, look: research.rise },
  ];
  const scenarios = [
    { title: messages.velkorForecastsResearchIfPessimists, upside: upsideLow, target: low },
    { title: messages.velkorForecastsResearchIfMajority, upside: upsideMedian, target: median },
    { title: messages.velkorForecastsResearchIfOptimists, upside: upsideHigh, target: high },
  ];
  return (
    <section className={`${research.card} ${styles.section}`}>
      <h3 className={research.caption}>{messages.velkorForecastsResearchAnalystForecast}</h3>
      <div>
        <p className={styles.upside}>
          {upsideMedian !== null && (
            <span className={`${research.price} ${lookOf(upsideMedian)}`}>{formatSignedPercent(upsideMedian)}</span>
          )}
          <span className={research.caption}>
            {messages.velkorForecastsResearchUpdated(formatForecastDate(recoPeriod ?? updatedAt))}
          </span>
        </p>
        {median !== null && (
          <p className={research.text}>
            {messages.velkorForecastsResearchMedianTarget(formatCompactPrice(median, currency))}
          </p>
        )}
      </div>
      {position !== null && (
        <div>
          <ForecastsResearchRangeBar
            position={position}
            isGradient
            bubble={messages.velkorForecastsResearchNowPrice(formatCompactPrice(price, currency))}
          />
          <div className={styles.targets}>
            {targets.map(({ label, target, look }) => (
              <p key={label}>
                <span className={research.caption}>{label}</span>
                <span className={`${styles.target} ${look}`}>{formatCompactPrice(target, currency)}</span>
              </p>
            ))}
          </div>
        </div>
      )}
      {scenarios.map(({ title, upside, target }) => (
        <div key={title} className={styles.scenario}>
          <span>{title}</span>
          <p>
            <span className={`${styles.target} ${lookOf(upside)}`}>{formatSignedPercent(upside)}</span>
            <span className={research.caption}>
              {messages.velkorForecastsResearchScenarioPrice(formatPriceValue(target, currency))}
            </span>
          </p>
        </div>
      ))}
    </section>
  );
}
