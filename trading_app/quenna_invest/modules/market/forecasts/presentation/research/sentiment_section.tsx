import { useMessages } from '~/core/generated/l10n';
import type { KestorRecommendationsModel } from '~/core/src/common/data/models/research/kestor_research_model';
import { SmallDotContainer } from '~/core/src/common/presentation/layout/small_dot_container';
import { ForecastResearchHelpers } from './forecast_research_helpers';
import styles from './sentiment_section.module.css';

const count = (...figures: (number | null)[]) =>
  Math.round(figures.reduce<number>((sum, figure) => sum + (figure ?? 0), 0));

/** How many analysts recommend to buy a share, to hold it and to sell it. */
export function SentimentSection({ recommendations }: { recommendations: KestorRecommendationsModel }) {
  const messages = useMessages();
  const { hold, sell, strongSell, buyPct } = recommendations;
  const buying = ForecastResearchHelpers.buyRecommendationsCount(recommendations);
  const total = ForecastResearchHelpers.totalRecommendations(recommendations);
  const share = Math.round(buyPct ?? (total < 1 ? 0 : (100 * buying) / total));
  const [holding, selling] = [count(hold), count(sell, strongSell)];
  const groups = [
    { size: buying, color: 'var(--success-on-container)', text: messages.velkorForecastsResearchBuyCount(`${buying}`) },
    { size: holding, color: '#282828', text: messages.velkorForecastsResearchHoldCount(`${holding}`) },
    { size: selling, color: 'var(--error-default)', text: messages.velkorForecastsResearchSellCount(`${selling}`) },
  ];
  return (
    <section className={styles.section}>
      <p>{messages.velkorForecastsResearchAnalystBuySummary(`${share}`, `${buying}`, `${total}`)}</p>
      {buying + holding + selling > 0 && (
        <div className={styles.bar}>
          {groups.map(
            ({ size, color }) =>
              size > 0 && (
                <span key={color} className={styles.part} style={{ flexGrow: size, backgroundColor: color }} />
              ),
          )}
        </div>
      )}
      <p className={styles.legend}>
        {groups.map(({ color, text }) => (
          <span key={color} className={styles.item}>
            <SmallDotContainer size="8px" color={color} />
            {text}
          </span>
        ))}
      </p>
    </section>
  );
}
