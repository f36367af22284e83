import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import type { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppLineButton } from '~/core/src/common/presentation/buttons/app_line_button';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { AppLoader } from '~/core/src/common/presentation/loaders/app_loader';
import { showOverlayError, showOverlaySuccess } from '~/core/src/common/presentation/overlays/notices';
import { showInfoSheet } from '~/core/src/common/presentation/sheets/info_sheet';
import { sl } from '~/platform/locator';
import { ReadFirst } from '~/platform/router/read_first';
import { useRouter } from '~/platform/router/router_view';
import { useHolder, useReaction, useStateOf } from '~/platform/use_holder';
import { useLongReturn } from '~/platform/use_long_return';
import { DataLoadErrorView } from '~/trading_app/core/widgets/status_views';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';
import {
  CreateAdditionalAccountRoute,
  StrategySelectAccountRoute,
  VelkorStrategyConnectFlowRoute,
} from '~/trading_app/navigation/routes';
import { AccountLineButton } from './account_line_button';
import { disableWarranty } from './disable_warranty';
import { StrategySelectAccountBloc } from './strategy_select_account_bloc';
import styles from './strategy_select_account_screen.module.css';

/** Chooses the account that is to follow a strategy. */
export function StrategySelectAccountScreen({ strategy }: { strategy: StrategyModel }) {
  const messages = useMessages();
  const router = useRouter();
  const bloc = useHolder(() => new StrategySelectAccountBloc(strategy));
  const { status, accounts, obstacles } = useStateOf(bloc);
  useLongReturn(() => bloc.get());
  const explain = (body: string) => void showInfoSheet({ title: messages.accountNotAvailable, body });

  async function choose(account: AccountModel) {
    const isCovered = bloc.state.needWarranty.get(account.accountId) === true;
    if (isCovered && !(await disableWarranty(bloc, account, router))) return;
    void router.push(VelkorStrategyConnectFlowRoute({ strategy, account }));
  }

  function openAccount() {
    const onSuccess = async () => {
      void router.popUntil((page) => page === StrategySelectAccountRoute.page.name);
      // The account may be on another market, and never appear here: without a word, the client would open one more.
      if (!(await bloc.waitForNewAccount(accounts)) && !bloc.isClosed)
        showOverlaySuccess(messages.newAccountWillAppear);
    };
    void router.push(CreateAdditionalAccountRoute({ onSuccess }));
  }

  useReaction(bloc, ({ newAccount }) => newAccount, choose);
  // The broker may take longer than the page waits for a new account: lists it when the app hears of it.
  useReaction(
    sl(BriefcaseBloc),
    (state) => state.accounts.length,
    () => status === 'loaded' && void bloc.get(),
  );
  // The broker sorts them by value: after a reload, a tap could choose the one that has come under the finger.
  useReaction(
    bloc,
    (state) => state.accounts.map(({ accountId }) => accountId),
    () => router.blockTaps(),
  );
  useReaction(bloc, ({ error }) => error, showOverlayError);

  if (status === 'failed') {
    return <DataLoadErrorView onRefresh={() => void bloc.get()} onBack={() => void router.pop()} />;
  }
  return (
    <AppScaffold appBar={<DefaultAppBar title={messages.readyPortfolioConnection} />} isDocked={false}>
      {status === 'loaded' ? (
        <div className={styles.page}>
          <header>
            <h2 className={styles.heading}>{messages.selectAccount}</h2>
            <p className={styles.explanation}>{messages.selectFreeAccount}</p>
          </header>
          <AppLineButton.leadedAndArrowed
            leading={<Picture path="assets/icons/account_balance_wallet.svg" width="24px" height="24px" />}
            title={messages.openNewAccount}
            onPressed={openAccount}
          />
          {/* To be read first, since no later page names the account whose assets are sold for the strategy. */}
          <ReadFirst>
            {accounts.map((account) => (
              <AccountLineButton
                key={String(account.accountId)}
                account={account}
                obstacle={obstacles.get(account.accountId) ?? ''}
                onChosen={(chosen) => void choose(chosen)}
                onInfo={explain}
              />
            ))}
          </ReadFirst>
        </div>
      ) : (
        <div className={styles.waiting}>
          <AppLoader />
          {status === 'waitingForNewAccount' && <p>{messages.waitingForNewAccount}</p>}
        </div>
      )}
    </AppScaffold>
  );
}
