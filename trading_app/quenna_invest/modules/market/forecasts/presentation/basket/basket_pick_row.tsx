import { useMessages } from '~/core/generated/l10n';
import type { BuildPickModel } from '~/trading_app/quenna_invest/modules/market/forecasts/data/models/kestor_models';
import { PickLogo } from '~/trading_app/quenna_invest/modules/market/forecasts/presentation/pick_logo';
import styles from './basket_pick_row.module.css';
import { ForecastsBasketHelpers } from './forecasts_basket_helpers';

const { formatMoney } = ForecastsBasketHelpers;

interface BasketPickRowProps {
  pick: BuildPickModel;
  quantity: number;
  /** New quantities are loading, and would replace what the client changes now. */
  isResting: boolean;
  onMore: () => void;
  onLess: () => void;
}

/** How many shares of a company are bought, and for how much. */
export function BasketPickRow({ pick, quantity, isResting, onMore, onLess }: BasketPickRowProps) {
  const messages = useMessages();
  const { symbol, facts } = pick;
  return (
    <div className={styles.row}>
      <PickLogo pick={pick} />
      <div className={styles.name}>
        <p className={styles.ticker}>{symbol}</p>
        <p className={styles.muted}>
          {messages.velkorForecastsBasketPriceQty(formatMoney(facts.price), String(quantity))}
        </p>
      </div>
      <div className={styles.sum}>
        <p className={styles.amount}>{formatMoney(facts.price * quantity)}</p>
        <div className={styles.stepper} inert={isResting}>
          <button type="button" className={styles.step} aria-label={`${symbol} −`} onClick={onLess}>
            −
          </button>
          <output className={styles.quantity}>{quantity}</output>
          <button type="button" className={styles.step} aria-label={`${symbol} +`} onClick={onMore}>
            +
          </button>
        </div>
      </div>
    </div>
  );
}
