import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { ButtonWrapper } from '~/core/src/common/presentation/buttons/button_wrapper';
import { useRouter } from '~/platform/router/router_view';
import { ForecastsRoute } from '~/trading_app/navigation/routes';
import { CardLink } from './card_link';
import styles from './velkor_events_card.module.css';

/** Leads to the forecasts. */
export function VelkorEventsCard() {
  const messages = useMessages();
  const router = useRouter();
  const tags = [
    ['crypto', messages.velkorEventsTagCrypto],
    ['person', messages.velkorEventsTagGeopolitics],
    ['insert_chart', messages.velkorEventsTagEconomics],
  ] as const;
  return (
    <ButtonWrapper className={styles.card} onTap={() => void router.push(ForecastsRoute())}>
      <span className={styles.texts}>
        <span className={styles.title}>{messages.velkorEventsTitle}</span>
        <span className={styles.subtitle}>{messages.velkorEventsSubtitle}</span>
        <span className={styles.tags}>
          {tags.map(([icon, label]) => (
            <span key={icon} className={styles.tag}>
              <Picture
                path={`assets/icons/${icon}.svg`}
                color="var(--accent-on-container)"
                width="calc(14 * var(--w))"
                height="calc(14 * var(--w))"
              />
              {label}
            </span>
          ))}
        </span>
      </span>
      <CardLink text={messages.velkorMakeForecast} />
    </ButtonWrapper>
  );
}
