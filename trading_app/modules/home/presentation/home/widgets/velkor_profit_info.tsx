import { CoreL10n, type Language, type Messages, useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { XNum } from '~/core/src/extensions/num_extension';
import styles from './velkor_profit_info.module.css';

interface VelkorProfitInfoProps {
  account: AccountModel;
  axis: 'vertical' | 'horizontal';
}

/** Also true for -0, to which small losses are rounded. */
export const isNegative = (value: number | null) => value !== null && (value < 0 || Object.is(value, -0));

/** Today's result in money and in percent, as in "+1 234,5 $ • 1.5%". */
export function profitText({ change, changePercent, currency }: AccountModel, locale: Language): string {
  const percent = changePercent === null ? '' : XNum.percentFormatLocalized(changePercent, locale);
  if (change === null) return percent;
  return `${change > 0 ? '+' : ''}${XNum.moneyFormat(change, { currency })} • ${percent}`;
}

export function isLoss({ change, changePercent }: AccountModel): boolean {
  return isNegative(change) || isNegative(changePercent);
}

/** Why an account does not trade. */
export function lockReason({ status, marketName }: AccountModel, messages: Messages): string {
  if (status === 'blocked') return messages.blocked;
  if (status === 'closed') return messages.closed;
  const isForeign = ['OTC', 'GTN'].includes(marketName?.toUpperCase() ?? '');
  return isForeign ? messages.unavailableForTrading : messages.opensOnExchange;
}

/** What an account gained or lost today, or why it does not trade. */
export function VelkorProfitInfo({ account, axis }: VelkorProfitInfoProps) {
  const messages = useMessages();
  if (account.status === null) return null;
  if (account.status !== 'active') {
    return (
      <p className={styles.locked}>
        <Picture path="assets/icons/lock_clock_fill.svg" color="var(--text-tertiary)" width="20px" height="20px" />
        {lockReason(account, messages)}
      </p>
    );
  }
  return (
    <p className={`${styles[axis]} ${isLoss(account) ? styles.loss : ''}`}>
      <span className={styles.result}>{profitText(account, CoreL10n.locale)}</span>
      <span className={styles.period}>{messages.for_today}</span>
    </p>
  );
}
