import { type PropsWithChildren, useEffect, useRef, useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { hashOf } from '~/platform/equality';
import { haptics } from '~/platform/haptics';
import type { ThemeModel } from '~/trading_app/quenna_invest/modules/market/forecasts/data/models/kestor_models';
import {
  type ForecastAnswer,
  ForecastsDeckHelpers as rules,
} from '~/trading_app/quenna_invest/modules/market/forecasts/presentation/forecasts_deck_helpers';
import styles from './forecasts_theme_card.module.css';
import { InsightBox } from './insight_box';
import { MarketBar } from './market_bar';
import { ThemeSectorRows } from './theme_sector_rows';

/** Colours of the light behind a card, by category. With more categories than colours, some share one. */
const glows = ['decorative-blue', 'decorative-pink', 'accent-on-container'].map((name) => `var(--${name})`);

interface ForecastsThemeCardProps {
  theme: ThemeModel;
  /** The client's answer, which they cannot change. */
  answer: ForecastAnswer | null;
  /** Whether the card is the one in sight. */
  isActive: boolean;
  onAnswer: (answer: ForecastAnswer) => void;
}

/** A question about the future. What the markets think of it shows once it is answered. */
export function ForecastsThemeCard({ theme, answer, isActive, onAnswer }: ForecastsThemeCardProps) {
  const messages = useMessages();
  // A question that was answered before appears without animations.
  const [isOld] = useState(answer !== null);
  const insight = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (answer !== null && !isOld) insight.current?.scrollIntoView({ block: 'nearest' });
  }, [answer, isOld]);
  const source = rules.primarySourceName(theme);
  const volume = rules.formatVolume(rules.marketVolume(theme));
  const affected = rules.impactSectorLabels(theme);
  const hasMarket = rules.hasMarketData(theme);
  const groups = answer === null ? [] : rules.groupsForAnswer(theme, answer);

  function give(given: ForecastAnswer) {
    haptics.light();
    onAnswer(given);
  }
  return (
    <article
      className={`${styles.card} ${isOld ? styles.old : answer === null ? '' : styles[answer]}`}
      style={{ '--glow': glows[Math.abs(hashOf(theme.category.key)) % glows.length] }}
    >
      <p className={styles.pills}>
        <span className={styles.category}>{theme.category.label}</span>
        {source !== null && <span className={styles.source}>{source}</span>}
        {volume}
      </p>
      <h3 className={styles.question}>{theme.question}</h3>

      {(answer === null || hasMarket) && (
        <Section title={messages.velkorForecastsMarketOpinion}>
          {answer === null ? (
            <p className={styles.hidden}>{messages.velkorForecastsMarketHidden}</p>
          ) : (
            <>
              <MarketBar yes={rules.marketYesPercent(theme)} no={rules.marketNoPercent(theme)} />
              <p>
                {rules.marketLeansYes(theme)
                  ? messages.velkorForecastsMarketLeansYes
                  : messages.velkorForecastsMarketLeansNo}
              </p>
            </>
          )}
        </Section>
      )}
      {affected.length > 0 && (
        <Section title={messages.velkorForecastsImpactTitle}>
          <p className={styles.impact}>
            {affected.map((label) => (
              <span key={label}>{label}</span>
            ))}
          </p>
        </Section>
      )}
      {answer !== null && hasMarket && (
        <div ref={insight} className={styles.insight} role={isOld ? undefined : 'status'}>
          <InsightBox isWithMarket={rules.isWithMarket(theme, answer)} />
        </div>
      )}
      {groups.length > 0 && (
        <Section title={messages.velkorForecastsSectors}>
          <ThemeSectorRows groups={groups} />
        </Section>
      )}
      {answer === null && (
        <div className={styles.answers}>
          <AppButton
            id={isActive ? 'forecasts_screen_no_button' : undefined}
            look="destructive"
            text={messages.no}
            onPressed={() => give('no')}
          />
          <AppButton
            id={isActive ? 'forecasts_screen_yes_button' : undefined}
            look="success"
            text={messages.yes}
            onPressed={() => give('yes')}
          />
        </div>
      )}
    </article>
  );
}

function Section({ title, children }: PropsWithChildren<{ title: string }>) {
  return (
    <section className={styles.section}>
      <h4 className={styles.title}>{title}</h4>
      {children}
    </section>
  );
}
