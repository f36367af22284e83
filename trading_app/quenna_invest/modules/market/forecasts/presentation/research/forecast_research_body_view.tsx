import { useMessages } from '~/core/generated/l10n';
import type {
  KestorOverviewModel,
  KestorResearchModel,
} from '~/core/src/common/data/models/research/kestor_research_model';
import { ExpandableText } from '~/core/src/common/presentation/layout/expandable_text';
import type { BuildFactsModel } from '~/trading_app/quenna_invest/modules/market/forecasts/data/models/kestor_models';
import { AnalystForecastSection } from './analyst_forecast_section';
import { ForecastResearchHelpers as helpers } from './forecast_research_helpers';
import { ForecastsResearchRangeBar } from './forecasts_research_range_bar';
import { MetaChips } from './meta_chips';
import { MetricCard } from './metric_card';
import styles from './research.module.css';
import { SentimentSection } from './sentiment_section';

interface ForecastResearchBodyViewProps {
  research: KestorResearchModel;
  ticker: string;
  /** What is known of the share without research. */
  facts?: BuildFactsModel | null;
  priceText: string | null;
  changeText: string | null;
  isChangeNegative: boolean;
  /** Whether it begins with where the share is traded and what the company does. */
  showMetaChips?: boolean;
}

/** What analysts know and think of a company. */
export function ForecastResearchBodyView({
  research,
  ticker,
  facts = null,
  priceText,
  changeText,
  isChangeNegative,
  showMetaChips = false,
}: ForecastResearchBodyViewProps) {
  const messages = useMessages();
  const { overview, profile, forecast } = research;
  const currency = overview?.currency ?? profile?.currency ?? null;
  return (
    <div className={styles.body}>
      {showMetaChips && <MetaChips ticker={ticker} overview={overview} />}
      {priceText?.trim() && (
        <div>
          <p className={styles.price}>{priceText}</p>
          {changeText?.trim() && <p className={isChangeNegative ? styles.fall : styles.rise}>{changeText}</p>}
        </div>
      )}
      <Stats overview={overview} currency={currency} />
      {overview?.range52w && <YearRange overview={overview} currency={currency} />}
      {overview?.verdict?.label && <p className={styles.verdict}>{overview.verdict.label}</p>}
      <section className={styles.card}>
        <h3 className={styles.caption}>{messages.velkorForecastsResearchInteresting}</h3>
        {profile?.description ? (
          <ExpandableText text={profile.description} lines={4} />
        ) : (
          <p className={styles.caption}>{messages.velkorForecastsResearchNoDescription}</p>
        )}
      </section>
      {forecast && <AnalystForecastSection forecast={forecast} price={overview?.price ?? null} currency={currency} />}
      {forecast?.recommendations && <SentimentSection recommendations={forecast.recommendations} />}
      <KeyMetrics research={research} facts={facts} />
    </div>
  );
}

function Stats({ overview, currency }: { overview: KestorOverviewModel | null; currency: string | null }) {
  const messages = useMessages();
  const { marketCap = null, marketCapRank = null, return1y = null, returnYtd = null } = overview ?? {};
  return (
    <div className={styles.pair}>
      <MetricCard
        label={messages.velkorForecastsResearchMarketCap}
        value={helpers.formatMarketCap(marketCap, currency)}
        subtitle={helpers.marketCapRankSubtitle(marketCapRank)}
      />
      <MetricCard
        label={messages.velkorForecastsResearchReturn1yShort}
        value={helpers.formatSignedPercent(return1y)}
        look={return1y === null ? undefined : return1y < 0 ? 'fall' : 'rise'}
        subtitle={helpers.returnYtdSubtitle(returnYtd)}
      />
    </div>
  );
}

/** Where the price stands between the lowest and the highest of the year. */
function YearRange({ overview, currency }: { overview: KestorOverviewModel; currency: string | null }) {
  const messages = useMessages();
  const { range52w, price, changeAbs } = overview;
  const { low = null, high = null, pct = null } = range52w ?? {};
  const position = helpers.rangePosition(high, low, price, pct);
  if (position === null) return null;
  const lowest = [
    changeAbs !== null && helpers.formatChangeAbs(changeAbs),
    low !== null && messages.velkorForecastsResearchRangeMin(helpers.formatCompactPrice(low, currency)),
  ];
  const highest =
    high === null ? '' : messages.velkorForecastsResearchRangeMax(helpers.formatCompactPrice(high, currency));
  return <ForecastsResearchRangeBar position={position} labels={[lowest.filter(Boolean).join(' · '), highest]} />;
}

function KeyMetrics({ research, facts }: { research: KestorResearchModel; facts: BuildFactsModel | null }) {
  const messages = useMessages();
  const { metrics, dividends } = research;
  return (
    <section className={styles.body}>
      <h3 className={styles.caption}>{messages.velkorForecastsResearchKeyMetrics}</h3>
      <div className={styles.pair}>
        <MetricCard
          label={messages.velkorForecastsFactPe}
          value={helpers.formatRatio(metrics?.peTTM ?? facts?.pe ?? null)}
          subtitle={helpers.forwardPeSubtitle(metrics?.forwardPE ?? null)}
        />
        <MetricCard
          label={messages.velkorForecastsResearchEps}
          value={helpers.formatEarnings(metrics?.epsTTM ?? null)}
          subtitle={helpers.epsGrowthSubtitle(metrics?.epsGrowthTTMYoy ?? null)}
        />
        <MetricCard
          label={messages.velkorForecastsResearchDebtEquity}
          value={helpers.formatRatio(metrics?.debtToEquity ?? null)}
          subtitle={helpers.interestCoverageSubtitle(metrics?.interestCoverage ?? null)}
        />
        <MetricCard
          label={messages.assetDividendYield}
          value={helpers.formatPercent(helpers.dividendYieldPct(dividends, facts, metrics))}
          subtitle={helpers.payoutSubtitle(metrics?.payoutRatio ?? dividends?.payoutPct ?? null)}
        />
      </div>
    </section>
  );
}
