import { useMessages } from '~/core/generated/l10n';
import { assetImage } from '~/core/src/common/config/assets/picture';
import { ButtonWrapper } from '~/core/src/common/presentation/buttons/button_wrapper';
import { useRouter } from '~/platform/router/router_view';
import { ForecastsRoute } from '~/trading_app/navigation/routes';
import { CardLink } from '~/trading_app/quenna_invest/modules/home/ui/cards/card_link';
import styles from './forecasts_section.module.css';

/** Leads to the client's own forecasts. */
export function ForecastsSection() {
  const messages = useMessages();
  const router = useRouter();
  return (
    <section className={styles.section}>
      <h2 className={styles.title}>{messages.velkorForecastsSectionTitle}</h2>
      <ButtonWrapper
        className={styles.card}
        style={{ backgroundImage: assetImage('assets/images/velkor_forecasts_card_bg.svg') }}
        onTap={() => void router.push(ForecastsRoute())}
      >
        <span className={styles.name}>{messages.velkorForecastsCardTitle}</span>
        <span className={styles.about}>{messages.velkorForecastsCardSubtitle}</span>
        <CardLink text={messages.velkorForecastsCardButton} />
      </ButtonWrapper>
    </section>
  );
}
