import { assetImage } from '~/core/src/common/config/assets/picture';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { AppIconButton } from '~/core/src/common/presentation/buttons/app_icon_button';
import { AppLineButton } from '~/core/src/common/presentation/buttons/app_line_button';
import { Balance, type BalanceVisibility } from './balance';
import styles from './short_card_item.module.css';
import { usePresentAccount } from './use_present_account';

interface ShortCardItemProps extends BalanceVisibility {
  account: AccountModel;
  /** Whether it shows the free cash, not what the account is worth. */
  showCash: boolean;
  onInfoTap: ((account: AccountModel) => void) | undefined;
  hideBalanceSemanticsId: string;
}

/** An account to choose. */
export function ShortCardItem({
  account,
  showCash,
  onInfoTap,
  hideBalanceSemanticsId,
  ...visibility
}: ShortCardItemProps) {
  const { isAccountDisabled, error } = account;
  const { value } = usePresentAccount(account);
  const amount = showCash ? account.cash : value;
  const background = `assets/images/velkor_card_bg_${isAccountDisabled ? 'inactive' : 'active'}.svg`;
  return (
    <AppLineButton
      alignItems="flex-start"
      backgroundImage={assetImage(background)}
      title={`№ ${account.account ?? ''}`}
      subtitles={
        amount !== null && (
          <span className={styles.amount}>
            <Balance {...visibility} id={hideBalanceSemanticsId} value={amount} account={account} />
          </span>
        )
      }
      icon={
        isAccountDisabled && (
          <AppIconButton
            icon="assets/icons/info.svg"
            label={error}
            size="16px"
            onPressed={() => onInfoTap?.(account)}
          />
        )
      }
    />
  );
}
