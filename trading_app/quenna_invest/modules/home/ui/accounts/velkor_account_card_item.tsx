import { memo } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { assetImage } from '~/core/src/common/config/assets/picture';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { AppTextButton } from '~/core/src/common/presentation/buttons/app_text_button';
import { sl } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { useRouter } from '~/platform/router/router_view';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';
import { AccountTitle } from '~/trading_app/modules/home/presentation/home/widgets/account_title';
import { Balance, type BalanceVisibility } from '~/trading_app/modules/home/presentation/home/widgets/balance';
import { VelkorProfitInfo } from '~/trading_app/modules/home/presentation/home/widgets/velkor_profit_info';
import { VelkorAccountDetailsRoute } from '~/trading_app/navigation/routes';
import styles from './velkor_account_card_item.module.css';

interface VelkorAccountCardItemProps extends BalanceVisibility {
  account: AccountModel;
}

/** An account's card, with its value and profit. */
export const VelkorAccountCardItem = memo(function VelkorAccountCardItem({
  account,
  ...visibility
}: VelkorAccountCardItemProps) {
  const messages = useMessages();
  const router = useRouter();
  const { accountId, status, value } = account;

  function openDetails(accountId: Id) {
    // The stream may not tell that holdings have gone.
    void sl(BriefcaseBloc).getAccounts();
    void router.push(VelkorAccountDetailsRoute({ accountId }));
  }

  const background = `assets/images/velkor_card_bg_${status === 'active' ? 'active' : 'inactive'}.svg`;
  return (
    <article className={styles.card} style={{ backgroundImage: assetImage(background) }}>
      <AccountTitle account={account} />
      {value !== null && <Balance value={value} account={account} {...visibility} />}
      <div className={styles.bottom}>
        <div className={styles.profit}>
          <VelkorProfitInfo account={account} axis="vertical" />
        </div>
        <AppTextButton
          text={messages.detailed}
          onPressed={accountId === null ? undefined : () => openDetails(accountId)}
          style={{
            alignSelf: 'flex-end',
            width: 120,
            minHeight: 36,
            padding: '0 8px',
            backgroundColor: 'var(--surface-default)',
            color: 'var(--text-primary)',
          }}
        />
      </div>
    </article>
  );
});
