import { Picture } from '~/core/src/common/config/assets/picture';
import { CurrencyMixin } from '~/trading_app/core/common/currency_mixin';
import styles from './currency_flag.module.css';

/** A currency by its code or sign. */
export function CurrencyFlag({ currency }: { currency: string }) {
  const flag = CurrencyMixin.getCurrencyFlag(currency);
  return <span className={styles.flag}>{flag ?? <Picture path="assets/icons/currency.svg" width="60%" />}</span>;
}
