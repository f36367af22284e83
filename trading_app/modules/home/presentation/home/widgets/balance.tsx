import { useMessages } from '~/core/generated/l10n';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { AppIconButton } from '~/core/src/common/presentation/buttons/app_icon_button';
import { XNum } from '~/core/src/extensions/num_extension';
import styles from './balance.module.css';

export interface BalanceVisibility {
  balanceVisible: boolean;
  onBalanceVisibilityChanged: (isVisible: boolean) => void;
}

/** What an account is worth. The client can hide it. */
export function Balance({
  id = 'briefcase_Hide_Account_Balance',
  value,
  account: { currency, currencySymbol },
  balanceVisible,
  onBalanceVisibilityChanged,
}: BalanceVisibility & { id?: string; value: number; account: AccountModel }) {
  const { hideBalance, showBalance } = useMessages();
  const hidden = `**** ${currencySymbol}`;
  const amount = balanceVisible ? XNum.moneyFormat(value, { currency }) : hidden;
  // Leaves room for two decimals: as the amount changes, what stands beside it would move.
  const room =
    balanceVisible && !Number.isInteger(value)
      ? XNum.moneyFormat(value, { currency, fixed: 2, keepDecimals: true })
      : amount;
  return (
    <div className={styles.balance}>
      <strong className={styles.amount} style={{ '--length': room.length }} data-room={room}>
        {amount}
      </strong>
      <AppIconButton
        id={id}
        icon={`assets/icons/${balanceVisible ? 'visibility' : 'visibility_off'}.svg`}
        label={balanceVisible ? hideBalance : showBalance}
        onPressed={() => onBalanceVisibilityChanged(!balanceVisible)}
      />
    </div>
  );
}
