import { useEffect, useEffectEvent, useRef } from 'react';
import { useMessages } from '~/core/generated/l10n';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import type { PortfolioModel } from '~/core/src/common/data/models/portfolio/portfolio_model';
import type { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppIconButton } from '~/core/src/common/presentation/buttons/app_icon_button';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { RefreshIndicator } from '~/core/src/common/presentation/layout/refresh_indicator';
import { AppLoader } from '~/core/src/common/presentation/loaders/app_loader';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { XString } from '~/core/src/extensions/string_extension';
import { sl } from '~/platform/locator';
import type { PageRouter } from '~/platform/router/page_router';
import { useAwaited, useRouter } from '~/platform/router/router_view';
import { useHolder, useReaction, useStateOf } from '~/platform/use_holder';
import { useLatest } from '~/platform/use_latest';
import { useLongReturn } from '~/platform/use_long_return';
import { ListLoader } from '~/trading_app/core/common/list_message';
import { usePageError } from '~/trading_app/core/common/use_page_error';
import { DataLoadErrorView } from '~/trading_app/core/widgets/status_views';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';
import { leaving } from '~/trading_app/modules/strategy/domain/under_way';
import { ConnectedStrategiesBloc } from '~/trading_app/modules/strategy/presentation/connected_strategies/connected_strategies_bloc';
import {
  AdvicesRoute,
  QuennaInvestReportsRoute,
  ResultRoute,
  StrategyDetailRoute,
  StrategySelectAccountRoute,
  VelkorHomeRoute,
  VelkorStrategiesRoute,
  VelkorStrategyDisconnectDocsSignRoute,
  VelkorStrategyDisconnectOtpRoute,
  VelkorSupportRoute,
} from '~/trading_app/navigation/routes';
import { OverView } from './over_view';
import { StrategyDetailCubit } from './strategy_detail_cubit';
import styles from './strategy_detail_screen.module.css';
import { askHowToLeave, askWhetherToConnect, explainObstacle } from './strategy_dialogs';

interface StrategyDetailScreenProps {
  /** May hold no more than its identifier. */
  strategy: StrategyModel;
  /** The client's account that follows it, as far as is known. */
  portfolio?: PortfolioModel;
  account?: AccountModel;
  /** Asks at once how the client wants to leave it. */
  startDisconnect?: boolean;
}

/** A strategy, which the client begins to follow here, or leaves. */
export function StrategyDetailScreen({ startDisconnect = false, ...opened }: StrategyDetailScreenProps) {
  const messages = useMessages();
  const router = useRouter();
  const cubit = useHolder(() => new StrategyDetailCubit(opened));
  const state = useStateOf(cubit);
  const { strategy, portfolio, isLoading, hasFailed, isBusy, progress } = state;
  const name = XString.quotes(strategy.name ?? '');
  // The client may have begun to leave the strategy on an earlier page: a retry would have them sign twice.
  const isEnding = useLatest(leaving.stream, () => leaving.has(portfolio?.portfolioId));
  const isLeaving = isEnding || progress !== 'none';
  useAwaited(progress === 'disconnecting');

  async function connect() {
    if (!(await askWhetherToConnect(name))) return;
    const obstacle = await cubit.check();
    if (obstacle) await explainObstacle(obstacle, strategy, router);
    else if (obstacle === null) void router.push(StrategySelectAccountRoute({ strategy }));
  }

  async function disconnect() {
    // Leaving may sell all that an account holds: a client with several accounts reads which one.
    const number = sl(BriefcaseBloc).state.accounts.length > 1 && portfolio?.account;
    const choice = await askHowToLeave(number ? `${name}\n№ ${number}` : name);
    if (choice === undefined) return;
    const withSync = choice === 'sell';
    const signing = await cubit.disableStrategy({ portfolioId: portfolio?.portfolioId ?? null, withSync });
    if (signing === undefined) return;
    const onConfirmed = () => {
      void cubit.sync({ withSync });
      void router.popUntil((page) => page === StrategyDetailRoute.page.name);
    };
    const { portfolioDisconnection: title, signDocumentToDisconnectService: description } = messages;
    const codeRoute = VelkorStrategyDisconnectOtpRoute;
    void router.push(VelkorStrategyDisconnectDocsSignRoute({ signing, title, description, codeRoute, onConfirmed }));
  }

  function onPressed() {
    // Without an account there is nothing to connect.
    if (sl(BriefcaseBloc).state.status === 'inactive') void router.navigate(VelkorHomeRoute());
    else void (portfolio === null ? connect() : disconnect());
  }

  const isToStart = useRef(startDisconnect);
  const startAtOnce = useEffectEvent(() => {
    if (!isToStart.current || isLeaving) return;
    isToStart.current = false;
    onPressed();
  });
  useEffect(() => startAtOnce(), []);

  useLongReturn(() => cubit.refresh());
  usePageError(cubit);
  useReaction(cubit, ({ error }) => error, showOverlayError);
  useReaction(
    cubit,
    (changed) => changed.progress === 'disconnected',
    () => {
      const onDefaultButtonPressed = (result: PageRouter) => {
        void sl(ConnectedStrategiesBloc).get();
        void result.navigate(VelkorStrategiesRoute());
      };
      const { successfully: title, backToMain: defaultButtonTitle } = messages;
      void router.push(
        ResultRoute({ status: 'success', title, defaultButtonTitle, canPop: false, onDefaultButtonPressed }),
      );
    },
  );

  if (hasFailed) {
    return <DataLoadErrorView onRefresh={() => void cubit.refresh()} onBack={() => void router.maybePop()} />;
  }
  if (isLeaving) {
    return (
      <AppScaffold appBar={<DefaultAppBar title={messages.briefcase} />} isDocked={false}>
        <div className={styles.waiting}>
          <AppLoader />
          <p>{`${messages.briefcase} ${name} ${messages.disconnecting}`}</p>
        </div>
      </AppScaffold>
    );
  }
  return (
    <AppScaffold
      appBar={<DefaultAppBar title={messages.briefcase} actions={portfolio && <Actions portfolio={portfolio} />} />}
      bottomButton={
        <AppButton
          text={portfolio === null ? messages.enablePortfolio : messages.disablePortfolio}
          isLoading={isBusy || isLoading}
          onPressed={onPressed}
        />
      }
    >
      {strategy.isEmpty ? (
        <ListLoader />
      ) : (
        <RefreshIndicator onRefresh={() => cubit.refresh()}>
          <OverView state={state} onPeriodChanged={(period) => void cubit.changeGraphPeriod(period)} />
        </RefreshIndicator>
      )}
    </AppScaffold>
  );
}

function Actions({ portfolio: { autofollow } }: { portfolio: PortfolioModel }) {
  const { reports, individualRecommendations, support } = useMessages();
  const router = useRouter();
  return (
    <>
      {autofollow === true && (
        <AppIconButton
          icon="assets/icons/auto_tracking.svg"
          label={reports}
          onPressed={() => void router.push(QuennaInvestReportsRoute())}
        />
      )}
      {autofollow === false && (
        <AppIconButton
          icon="assets/icons/auto_consulting.svg"
          label={individualRecommendations}
          onPressed={() => void router.push(AdvicesRoute())}
        />
      )}
      <AppIconButton
        icon="assets/icons/quiz.svg"
        label={support}
        onPressed={() => void router.push(VelkorSupportRoute())}
      />
    </>
  );
}
