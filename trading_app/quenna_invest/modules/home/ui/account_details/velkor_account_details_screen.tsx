import { useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { RefreshIndicator } from '~/core/src/common/presentation/layout/refresh_indicator';
import { sl } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { useRouter } from '~/platform/router/router_view';
import { useStateOf } from '~/platform/use_holder';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';
import { conversionOf } from '~/trading_app/modules/home/presentation/home/conversion_of';
import { kindOf } from '~/trading_app/modules/home/presentation/home/widgets/account_title';
import { Balance } from '~/trading_app/modules/home/presentation/home/widgets/balance';
import { SecureTypeWidget } from '~/trading_app/modules/home/presentation/home/widgets/secure_type_widget';
import { VelkorAccountCurrenciesView } from '~/trading_app/modules/home/presentation/home/widgets/velkor_account_currencies_view';
import { VelkorProfitInfo } from '~/trading_app/modules/home/presentation/home/widgets/velkor_profit_info';
import styles from './velkor_account_details_screen.module.css';

/** What an account is worth, and what it holds. */
export function VelkorAccountDetailsScreen({ accountId }: { accountId: Id }) {
  const { briefcase: title } = useMessages();
  const briefcase = sl(BriefcaseBloc);
  const account = useStateOf(briefcase, ({ getAccounts }) =>
    getAccounts.find((listed) => listed.accountId === accountId),
  );
  return (
    <AppScaffold appBar={<DefaultAppBar title={title} />} isDocked={false}>
      <RefreshIndicator onRefresh={() => void briefcase.getAccounts()} displacement={20}>
        {account ? <AccountDetails account={account} /> : <AccountNotFoundPlaceholder />}
      </RefreshIndicator>
    </AppScaffold>
  );
}

function AccountDetails({ account }: { account: AccountModel }) {
  const router = useRouter();
  const { velkorCurrencies, currency, cash } = account;
  const convert = (symbol: string | null) => void router.push(conversionOf(symbol, account, [account]));
  return (
    <div className={styles.details}>
      <AccountInfoHeader account={account} />
      <SecureTypeWidget account={account} />
      <VelkorAccountCurrenciesView positions={velkorCurrencies} currency={currency} cash={cash} onConvert={convert} />
    </div>
  );
}

function AccountInfoHeader({ account }: { account: AccountModel }) {
  const messages = useMessages();
  const [isVisible, setIsVisible] = useState(true);
  return (
    <header className={styles.header}>
      <p className={styles.caption}>
        № {account.account} • {kindOf(account, messages)}
      </p>
      {account.value !== null && (
        <Balance
          id="account_details_hide_account_balance"
          value={account.value}
          account={account}
          balanceVisible={isVisible}
          onBalanceVisibilityChanged={setIsVisible}
        />
      )}
      <div className={styles.profit}>
        <VelkorProfitInfo account={account} axis="horizontal" />
      </div>
    </header>
  );
}

function AccountNotFoundPlaceholder() {
  const { accountNotFound } = useMessages();
  return (
    <div className={styles.placeholder}>
      <span className={styles.circle}>
        <Picture
          path="assets/icons/account_balance_wallet.svg"
          color="var(--text-tertiary)"
          width="calc(24 * var(--w))"
          height="calc(24 * var(--w))"
        />
      </span>
      <p>{accountNotFound}</p>
    </div>
  );
}
