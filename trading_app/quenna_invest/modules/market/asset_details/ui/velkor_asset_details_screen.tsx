import { useMessages } from '~/core/generated/l10n';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import type { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import type { SymbolModel } from '~/core/src/common/data/models/symbol/symbol';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppIconButton } from '~/core/src/common/presentation/buttons/app_icon_button';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { AppTabs } from '~/core/src/common/presentation/layout/app_tabs';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { sl } from '~/platform/locator';
import { useRouter } from '~/platform/router/router_view';
import { useHolder, useReaction, useStateOf } from '~/platform/use_holder';
import { useLongReturn } from '~/platform/use_long_return';
import { useEveryMinute } from '~/trading_app/core/common/use_every_minute';
import { usePageError } from '~/trading_app/core/common/use_page_error';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';
import type { ProcessType } from '~/trading_app/modules/market/domain/process_type';
import { connectMarginTrading } from '~/trading_app/modules/strategy/presentation/strategy_connect/connect_margin_trading';
import { PriceAlertHistoryRoute, VelkorSymbolProcessRoute } from '~/trading_app/navigation/routes';
import { VelkorAssetDetailsCubit } from '~/trading_app/quenna_invest/modules/market/asset_details/cubit/velkor_asset_details_cubit';
import type { AssetInfoDialogType } from '~/trading_app/quenna_invest/modules/market/asset_details/cubit/velkor_asset_details_state';
import { FavoritesCubit } from '~/trading_app/quenna_invest/modules/market/common/favorites_cubit';
import { AnalyticsTab } from './analytics_tab';
import { DetailsTab } from './details_tab';
import { DividendsTab } from './dividends_tab';
import { showIndicatorDialog } from './indicator_dialog';
import { IndicatorsTab } from './indicators_tab';
import { OrderBookTab } from './order_book_tab';
import { ReviewTab } from './review_tab';
import { showRiskRateDialog } from './risk_rate_dialog';
import styles from './velkor_asset_details_screen.module.css';

interface VelkorAssetDetailsScreenProps {
  /** The instrument's `id`, where its record is not at hand. */
  symbolId?: string;
  symbol?: SymbolModel;
  /** The account to trade from; by default the one that the client looked at last. */
  account?: AccountModel;
  snapshot?: SymbolSnapshotModel;
}

/** All about one instrument, and the way to buy and sell it. */
export function VelkorAssetDetailsScreen({ account, ...given }: VelkorAssetDetailsScreenProps) {
  const messages = useMessages();
  const router = useRouter();
  const cubit = useHolder(
    () => new VelkorAssetDetailsCubit({ ...given, account: account ?? sl(BriefcaseBloc).state.currentAccountOrNull }),
  );
  usePageError(cubit);
  useReaction(cubit, ({ errorText }) => errorText, showOverlayError);
  useLongReturn(() => cubit.refresh());

  async function explainRisk(type: AssetInfoDialogType) {
    const { account } = cubit.state;
    if (!(await showRiskRateDialog(cubit.state, type)) || account === null) return;
    if (await connectMarginTrading(router, account)) await cubit.refreshAgreements();
  }
  const tabs = [
    {
      label: messages.assetReviewTab,
      content: <ReviewTab cubit={cubit} onInfoTap={explainRisk} />,
    },
    { label: messages.assetAnalyticsTab, content: <AnalyticsTab cubit={cubit} /> },
    {
      label: messages.assetOrderBookTab,
      content: <OrderBookTab cubit={cubit} />,
      onShown: () => cubit.showOrderBook(),
    },
    { label: messages.dividends, content: <DividendsTab cubit={cubit} /> },
    { label: messages.assetIndicatorsTab, content: <IndicatorsTab cubit={cubit} onCardTap={showIndicatorDialog} /> },
    { label: messages.assetDetailsTab, content: <DetailsTab cubit={cubit} /> },
  ];
  return (
    <AppScaffold appBar={<Header cubit={cubit} />} bottomContent={<TradeButtons cubit={cubit} />}>
      <AppTabs tabs={tabs} isScrollable />
    </AppScaffold>
  );
}

interface PartProps {
  cubit: VelkorAssetDetailsCubit;
}

function Header({ cubit }: PartProps) {
  const messages = useMessages();
  const router = useRouter();
  const { title, id, alertFormat } = useStateOf(cubit, (state) => ({
    title: state.headerTitle,
    id: state.symbol.id,
    alertFormat: state.alertFormat,
  }));
  const isFavorite = useStateOf(sl(FavoritesCubit), (favorites) => favorites.has(id));
  return (
    <DefaultAppBar
      title={title}
      actions={
        <>
          <AppIconButton
            icon="assets/icons/bell.svg"
            label={messages.notifications}
            color="var(--text-primary)"
            onPressed={
              id ? () => void router.push(PriceAlertHistoryRoute({ symbolId: id, ...alertFormat })) : undefined
            }
          />
          <AppIconButton
            icon="assets/icons/star_outlined.svg"
            label={messages.velkorFavoritesTitle}
            isPressed={isFavorite}
            color={isFavorite ? 'var(--accent-on-container)' : 'var(--text-primary)'}
            onPressed={() => void cubit.toggleFavorite()}
          />
        </>
      }
    />
  );
}

function TradeButtons({ cubit }: PartProps) {
  const messages = useMessages();
  const router = useRouter();
  // The market may open or close while nobody trades this instrument.
  useEveryMinute();
  const { canTrade, notice } = useStateOf(cubit, ({ canTrade, tradingSessionMessage }) => ({
    canTrade,
    notice: tradingSessionMessage,
  }));

  async function openProcess(type: ProcessType) {
    const { symbol, snapshot, account } = cubit.state;
    if (snapshot === null) return;
    const accountId = account?.accountId ?? null;
    const hasMargin = await router.push(VelkorSymbolProcessRoute({ symbol, snapshot, type, accountId }));
    if (hasMargin) await cubit.refreshAgreements();
  }
  return (
    <>
      <div className={styles.buttons}>
        <AppButton
          id="asset_details_screen_buy_button"
          look="success"
          text={messages.buy}
          onPressed={canTrade ? () => void openProcess('buy') : undefined}
        />
        <AppButton
          id="asset_details_screen_sell_button"
          look="destructive"
          text={messages.sell}
          onPressed={canTrade ? () => void openProcess('sell') : undefined}
        />
      </div>
      {notice && <p className={styles.notice}>{notice}</p>}
    </>
  );
}
