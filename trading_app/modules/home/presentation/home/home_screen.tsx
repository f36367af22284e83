import { useEffect } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { showOverlayInfo } from '~/core/src/common/presentation/overlays/notices';
import { followAppLinks } from '~/platform/app_links';
import { haptics } from '~/platform/haptics';
import { sl } from '~/platform/locator';
import { useRouter } from '~/platform/router/router_view';
import { useStateOf } from '~/platform/use_holder';
import { AdvicesCubit } from '~/trading_app/modules/strategy/presentation/advices/advices_cubit';
import { ConnectedStrategiesBloc } from '~/trading_app/modules/strategy/presentation/connected_strategies/connected_strategies_bloc';
import { RecommendationsWidget } from '~/trading_app/modules/strategy/presentation/strategies/recommendations_widget';
import { BriefcaseBloc } from './briefcase_bloc';
import { conversionOf } from './conversion_of';
import { HomeFrame, HomeTab } from './home_frame';
import styles from './home_screen.module.css';
import { WebsocketHomeCubit } from './websocket_home_cubit';
import { AccountsSection } from './widgets/accounts_section';
import { ConnectedStrategyWidget } from './widgets/connected_strategy_widget';
import { ProfitBannerWidget } from './widgets/profit_banner_widget';
import { SecureTypeWidget } from './widgets/secure_type_widget';
import { VelkorAccountCurrenciesView } from './widgets/velkor_account_currencies_view';

/** The classic home: the accounts, and what the one in sight holds. */
export function HomeScreen() {
  useEffect(() => followAppLinks((address) => showOverlayInfo(address)), []);
  return (
    <HomeTab>
      <HomePage />
    </HomeTab>
  );
}

function refresh() {
  void sl(BriefcaseBloc).getAccounts();
  void sl(ConnectedStrategiesBloc).get();
  void sl(AdvicesCubit).get();
  sl(WebsocketHomeCubit).resume();
  haptics.medium();
}

function HomePage() {
  const { briefcase: title } = useMessages();
  const router = useRouter();
  const { accounts, currentAccountOrNull: account } = useStateOf(sl(BriefcaseBloc));
  return (
    <HomeFrame title={title} onRefresh={refresh}>
      <AccountsSection />
      <div className={styles.cards}>
        <ProfitBannerWidget />
        {account && <ConnectedStrategyWidget account={account} />}
        {account && <RecommendationsWidget account={account} />}
      </div>
      {account && (
        <div className={styles.holdings}>
          <SecureTypeWidget account={account} />
          <VelkorAccountCurrenciesView
            positions={account.velkorCurrencies}
            currency={account.currency}
            cash={account.cash}
            onConvert={(symbol) => void router.push(conversionOf(symbol, account, accounts))}
          />
        </div>
      )}
    </HomeFrame>
  );
}
