import { memo } from 'react';
import { type Messages, useMessages } from '~/core/generated/l10n';
import { assetUrl } from '~/core/src/common/config/assets/picture';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { AppIconButton } from '~/core/src/common/presentation/buttons/app_icon_button';
import { AppTextButton } from '~/core/src/common/presentation/buttons/app_text_button';
import { SmallDotContainer } from '~/core/src/common/presentation/layout/small_dot_container';
import { XNum } from '~/core/src/extensions/num_extension';
import { sl } from '~/platform/locator';
import { useRouter } from '~/platform/router/router_view';
import { useProvided } from '~/platform/use_holder';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';
import { VelkorAccountDetailsRoute } from '~/trading_app/navigation/routes';
import { VelkorHomeCubit } from '~/trading_app/quenna_invest/modules/home/cubit/velkor_home_cubit';
import styles from './velkor_account_card_item.module.css';
import { VelkorProfitInfo } from './velkor_profit_info';

export function kindOf({ isForts, isMoex }: AccountModel, messages: Messages): string {
  if (isForts) return messages.urgent;
  return isMoex ? messages.stock : messages.brokerageAccount;
}

export interface BalanceVisibility {
  balanceVisible: boolean;
  onBalanceVisibilityChanged: (isVisible: boolean) => void;
}

interface VelkorAccountCardItemProps extends BalanceVisibility {
  account: AccountModel;
}

/** An account at a glance. */
export const VelkorAccountCardItem = memo(function VelkorAccountCardItem({
  account,
  ...visibility
}: VelkorAccountCardItemProps) {
  const messages = useMessages();
  const router = useRouter();
  const home = useProvided(VelkorHomeCubit);
  const { accountId, status, value } = account;

  function openDetails(id: NonNullable<typeof accountId>) {
    void sl(BriefcaseBloc).getAccounts();
    void home.get();
    void router.push(VelkorAccountDetailsRoute({ accountId: id }));
  }
  const background = `assets/images/velkor_card_bg_${status === 'active' ? 'active' : 'inactive'}.svg`;
  return (
    <article className={styles.card} style={{ backgroundImage: `url("${assetUrl(background)}")` }}>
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

export function AccountTitle({ account }: { account: AccountModel }) {
  const messages = useMessages();
  return (
    <p className={styles.title}>
      <span>№ {account.account}</span>
      <SmallDotContainer />
      <span>{kindOf(account, messages)}</span>
      {account.iis && (
        <>
          <SmallDotContainer />
          <span>{messages.iis}</span>
        </>
      )}
    </p>
  );
}

/** What an account is worth, which the client can hide from those who look over their shoulder. */
export function Balance({
  id = 'briefcase_Hide_Account_Balance',
  value,
  account: { currency, currencySymbol },
  balanceVisible,
  onBalanceVisibilityChanged,
}: BalanceVisibility & { id?: string; value: number; account: AccountModel }) {
  const { hideBalance, showBalance } = useMessages();
  // The digits move all day: their room does not.
  const longest = XNum.moneyFormat(value, { currency, fixed: 2, keepDecimals: true });
  return (
    <div className={styles.balance}>
      <strong
        className={styles.amount}
        style={{ '--length': longest.length }}
        data-longest={balanceVisible ? longest : undefined}
      >
        {balanceVisible ? XNum.moneyFormat(value, { currency }) : `**** ${currencySymbol}`}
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
