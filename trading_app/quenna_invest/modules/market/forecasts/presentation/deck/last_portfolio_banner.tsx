import { useMessages } from '~/core/generated/l10n';
import { ButtonWrapper } from '~/core/src/common/presentation/buttons/button_wrapper';
import styles from './last_portfolio_banner.module.css';

interface LastPortfolioBannerProps {
  /** How many instruments it holds. */
  count: number;
  onTap: () => void;
}

/** Leads back to the portfolio that the client's last forecast made. */
export function LastPortfolioBanner({ count, onTap }: LastPortfolioBannerProps) {
  const messages = useMessages();
  return (
    <ButtonWrapper id="forecasts_screen_last_portfolio_banner" className={styles.banner} onTap={onTap}>
      <span className={styles.texts}>
        <span className={styles.title}>{messages.velkorForecastsLastPortfolioTitle}</span>
        <span className={styles.about}>{messages.velkorForecastsLastPortfolioSubtitle(String(count))}</span>
      </span>
      <span className={styles.action}>{messages.velkorForecastsLastPortfolioAction}</span>
    </ButtonWrapper>
  );
}
