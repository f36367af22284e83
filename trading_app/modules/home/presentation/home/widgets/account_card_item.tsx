import { assetImage } from '~/core/src/common/config/assets/picture';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import styles from './account_card_item.module.css';
import { AccountTitle } from './account_title';
import { Balance, type BalanceVisibility } from './balance';
import { ProfitInfo } from './profit_info';
import { usePresentAccount } from './use_present_account';

/** The card of an account, with its value and its profit or loss. */
export function AccountCardItem({ account: given, ...visibility }: BalanceVisibility & { account: AccountModel }) {
  const account = usePresentAccount(given);
  const background = `assets/images/velkor_card_bg_${account.status === 'active' ? 'active' : 'inactive'}.svg`;
  return (
    <article className={styles.card} style={{ backgroundImage: assetImage(background) }}>
      <AccountTitle account={account} />
      {account.value !== null && <Balance {...visibility} value={account.value} account={account} />}
      <div className={styles.result}>
        <ProfitInfo account={account} />
      </div>
    </article>
  );
}
