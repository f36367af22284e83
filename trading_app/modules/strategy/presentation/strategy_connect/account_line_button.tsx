import { Picture } from '~/core/src/common/config/assets/picture';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { AppLineButton } from '~/core/src/common/presentation/buttons/app_line_button';
import { XNum } from '~/core/src/extensions/num_extension';
import styles from './account_line_button.module.css';

interface AccountLineButtonProps {
  account: AccountModel;
  /** Why it cannot be chosen; empty when it can. */
  obstacle: string;
  onChosen: (account: AccountModel) => void;
  onInfo: (obstacle: string) => void;
}

/** An account with what is on it. One that cannot be chosen tells why. */
export function AccountLineButton({ account, obstacle, onChosen, onInfo }: AccountLineButtonProps) {
  const { value, currency, account: number } = account;
  const isAvailable = obstacle === '';
  const color = isAvailable ? 'var(--text-primary)' : 'var(--text-tertiary)';
  return (
    <AppLineButton.leaded
      leading={<Picture path="assets/icons/account_balance_wallet.svg" color={color} width="24px" height="24px" />}
      title={value === null ? '' : XNum.moneyFormat(value, { currency })}
      titleStyle={{ color, font: 'var(--body-default-strong)' }}
      subtitles={<span className={styles.number}>{number}</span>}
      icon={
        <Picture
          path={`assets/icons/${isAvailable ? 'keyboard_arrow_right' : 'info'}.svg`}
          color="var(--text-tertiary)"
          width="16px"
          height="16px"
        />
      }
      onPressed={() => (isAvailable ? onChosen(account) : onInfo(obstacle))}
    />
  );
}
