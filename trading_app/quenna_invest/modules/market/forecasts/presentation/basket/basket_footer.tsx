import { useMessages } from '~/core/generated/l10n';
import { serverClock } from '~/core/src/common/data/network/server_clock';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { ReadFirst } from '~/platform/router/read_first';
import { useEveryMinute } from '~/trading_app/core/common/use_every_minute';
import styles from './basket_footer.module.css';
import { formatTradingCountdown, untilTradingOpens } from './trading_hours';

interface BasketFooterProps {
  total: string;
  isSubmitting: boolean;
  /** Undefined while there is nothing to buy. */
  onBuy: (() => void) | undefined;
}

/** Buys the basket, or tells when that can be done. */
export function BasketFooter({ total, isSubmitting, onBuy }: BasketFooterProps) {
  const messages = useMessages();
  useEveryMinute();
  const wait = untilTradingOpens(serverClock.now().millisecondsSinceEpoch);
  if (wait === 0 || isSubmitting) {
    return (
      <ReadFirst>
        <AppButton text={messages.velkorForecastsBuyForAmount(total)} isLoading={isSubmitting} onPressed={onBuy} />
      </ReadFirst>
    );
  }
  return (
    <>
      <p className={styles.closed}>{messages.velkorForecastsTradingAvailableIn(formatTradingCountdown(wait))}</p>
      <p className={styles.saved}>{messages.velkorForecastsPortfolioAutoSaved}</p>
    </>
  );
}
