import { useMemo } from 'react';
import { useMessages } from '~/core/generated/l10n';
import type { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import type { SymbolModel } from '~/core/src/common/data/models/symbol/symbol';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppTextField } from '~/core/src/common/presentation/fields/app_text_field';
import { closeKeyboard } from '~/core/src/common/presentation/fields/text_editing';
import { AppMasks } from '~/core/src/common/presentation/formatters/app_masks';
import { CurrencyInputFormatter } from '~/core/src/common/presentation/formatters/currency_input_formatter';
import { AppCard } from '~/core/src/common/presentation/layout/app_card';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { DividerColumn } from '~/core/src/common/presentation/layout/divider_column';
import { AppLoader } from '~/core/src/common/presentation/loaders/app_loader';
import { showInfoSheet } from '~/core/src/common/presentation/sheets/info_sheet';
import { type Id, realText } from '~/platform/numbers';
import { useBack, useRouter } from '~/platform/router/router_view';
import { useHolder, useStateOf } from '~/platform/use_holder';
import { useLongReturn } from '~/platform/use_long_return';
import { ListLoader } from '~/trading_app/core/common/list_message';
import { DataLoadErrorView } from '~/trading_app/core/widgets/status_views';
import { CardSlider } from '~/trading_app/modules/home/presentation/home/widgets/card_slider';
import type { ProcessType } from '~/trading_app/modules/market/domain/process_type';
import { connectMarginTrading } from '~/trading_app/modules/strategy/presentation/strategy_connect/connect_margin_trading';
import { VelkorSymbolConfirmRoute } from '~/trading_app/navigation/routes';
import { VelkorSymbolProcessCubit } from '~/trading_app/quenna_invest/modules/market/buy_sell/cubit/velkor_symbol_process_cubit';
import type { VelkorSymbolProcessState } from '~/trading_app/quenna_invest/modules/market/buy_sell/cubit/velkor_symbol_process_state';
import { Highlighted, InfoBadge, OrderTypeCard, SymbolSummaryCard, TotalCard } from './order_cards';
import styles from './velkor_symbol_process_screen.module.css';

export interface VelkorSymbolProcessScreenProps {
  symbol: SymbolModel;
  snapshot: SymbolSnapshotModel;
  type: ProcessType;
  /** The account to begin with. */
  accountId?: Id | null;
}

/** Composes an order to buy or to sell an instrument. */
export function VelkorSymbolProcessScreen({ accountId = null, ...given }: VelkorSymbolProcessScreenProps) {
  const messages = useMessages();
  const router = useRouter();
  const cubit = useHolder(() => new VelkorSymbolProcessCubit({ ...given, accountId }));
  const state = useStateOf(cubit);
  const leave = () => void router.pop(cubit.state.isMarginEnabled);
  useBack(leave);
  useLongReturn(() => cubit.refresh());

  if (state.hasFailed) return <DataLoadErrorView onRefresh={() => void cubit.init()} onBack={leave} />;
  const isBuying = given.type === 'buy';
  return (
    <AppScaffold
      appBar={<DefaultAppBar title={isBuying ? messages.purchase : messages.sale} />}
      bottomContent={
        <>
          <AppButton
            id={`self_trading_screen_${given.type}_button`}
            look={isBuying ? 'success' : 'destructive'}
            text={isBuying ? messages.buy : messages.sell}
            onPressed={
              state.canSubmit ? () => void router.push(VelkorSymbolConfirmRoute({ cubit, onOver: leave })) : undefined
            }
          />
          {state.tradingSessionMessage && <p className={styles.notice}>{state.tradingSessionMessage}</p>}
        </>
      }
    >
      {state.isLoading && state.accounts.length === 0 ? (
        <ListLoader />
      ) : (
        <div className={styles.form} onTouchMove={closeKeyboard}>
          <AccountChoice cubit={cubit} state={state} />
          <SymbolSummaryCard state={state} />
          <OrderTypes cubit={cubit} state={state} />
          {state.orderType === 'limit' && <Limit cubit={cubit} state={state} />}
          <Lots cubit={cubit} state={state} />
          <TotalCard total={state.totalText} />
        </div>
      )}
    </AppScaffold>
  );
}

interface PartProps {
  cubit: VelkorSymbolProcessCubit;
  state: VelkorSymbolProcessState;
}

function AccountChoice({ cubit, state }: PartProps) {
  const { account } = useMessages();
  const { eligibleAccounts, selectedAccount, selectedAccountTitle } = state;
  return (
    <section>
      <h2 className={styles.heading}>{account}</h2>
      {eligibleAccounts.length === 0 ? (
        <p className={styles.muted}>{selectedAccountTitle}</p>
      ) : (
        <div className={styles.accounts}>
          <CardSlider
            accounts={eligibleAccounts}
            initialAccount={selectedAccount}
            onIndexChanged={(index) => {
              const chosen = eligibleAccounts[index];
              if (chosen !== undefined) cubit.setAccount(chosen);
            }}
            isShort
            hideBalanceSemanticsId="self_trading_screen_hide_account_balance"
          />
        </div>
      )}
    </section>
  );
}

function OrderTypes({ cubit, state }: PartProps) {
  const messages = useMessages();
  const isBuying = state.processType === 'buy';
  return (
    <section>
      <h2 className={styles.heading}>{messages.orderType}</h2>
      <AppCard borderRadius={16}>
        <DividerColumn indent="16px">
          <OrderTypeCard
            id="self_trading_screen_market_order_type"
            infoId="self_trading_screen_market_order_info_button"
            title={messages.orderTypeMarket}
            subtitle={isBuying ? messages.velkorMarketBuyAtCurrentPrice : messages.velkorMarketSellAtCurrentPrice}
            icon="assets/icons/order_type_market.svg"
            isSelected={state.orderType === 'market'}
            onTap={() => cubit.setOrderType('market')}
            onInfo={() =>
              void showInfoSheet({
                title: messages.velkorMarketMarketOrderDialogTitle,
                body: messages.velkorMarketMarketOrderDialogText,
              })
            }
          />
          <OrderTypeCard
            id="self_trading_screen_limit_order_type"
            infoId="self_trading_screen_limit_order_info_button"
            title={messages.orderTypeLimit}
            subtitle={isBuying ? messages.velkorMarketBuyAtOrBelowPrice : messages.velkorMarketSellAtOrAbovePrice}
            icon="assets/icons/order_type_limit.svg"
            isSelected={state.orderType === 'limit'}
            onTap={() => cubit.setOrderType('limit')}
            onInfo={() =>
              void showInfoSheet({
                title: messages.velkorMarketLimitOrderDialogTitle,
                body: messages.velkorMarketLimitOrderDialogText,
              })
            }
          />
        </DividerColumn>
      </AppCard>
      {state.orderType === 'limit' && (
        <p className={styles.muted}>{messages.velkorMarketLimitOrderValidUntilEndOfDay}</p>
      )}
    </section>
  );
}

function Limit({ cubit, state }: PartProps) {
  const messages = useMessages();
  const { priceError, priceRangeHintText, priceText, limitSign, symbol } = state;
  const formatter = useMemo(
    () => new CurrencyInputFormatter({ currency: limitSign, maxDecimals: Math.max(2, symbol.decimals ?? 0) }),
    [limitSign, symbol.decimals],
  );
  return (
    <section>
      <h2 className={styles.heading}>{messages.price}</h2>
      <AppTextField.withClearAll
        id="self_trading_screen_price_input"
        value={priceText}
        onChanged={(text) => cubit.setPriceText(text)}
        hintText={messages.setPrice}
        inputMode="decimal"
        inputFormatters={[formatter]}
        validator={() => priceError}
        autovalidateMode="always"
      />
      {priceError === '' && priceRangeHintText && <p className={styles.hint}>{priceRangeHintText}</p>}
      <p className={styles.muted}>{messages.priceStep(symbol.tick === null ? '0' : realText(symbol.tick))}</p>
    </section>
  );
}

function Lots({ cubit, state }: PartProps) {
  const messages = useMessages();
  const router = useRouter();
  const { amountText, amountError, availableLots, marginAvailableLots, selectedAccount, isMarginEnabled } = state;
  const canBeEstimated = state.orderType === 'market' || state.priceText.trim() !== '';

  async function explainMargin() {
    const isOffered = !isMarginEnabled && selectedAccount !== null;
    const wantsMargin = await showInfoSheet({
      title: messages.velkorMarketMarginTradingDialogTitle,
      body: messages.velkorMarketMarginTradingDialogText,
      ...(isOffered && { action: messages.assetConnectMarginalTrading }),
    });
    if (!wantsMargin || selectedAccount === null) return;
    if (await connectMarginTrading(router, selectedAccount)) await cubit.refreshAgreements();
  }
  return (
    <section>
      <h2 className={styles.heading}>{messages.velkorMarketLotsQuantity}</h2>
      <AppTextField.withClearAll
        id="self_trading_screen_lots_input"
        value={amountText}
        onChanged={(text) => cubit.setAmountText(text)}
        hintText={messages.enterNumberOfShares}
        inputMode="numeric"
        inputFormatters={[AppMasks.numbersOnly]}
        validator={() => amountError}
        autovalidateMode="always"
      />
      <p className={styles.muted}>{messages.velkorMarketOneLotEquals(state.symbol.lotSize ?? 0)}</p>
      {canBeEstimated && (
        <>
          <p className={styles.available}>
            <span>
              <Highlighted text={state.availableLotsText} part={String(availableLots ?? '—')} />
            </span>
            {state.isEstimatingLots && (
              <span className={styles.estimating}>
                <AppLoader />
              </span>
            )}
          </p>
          <InfoBadge
            text={state.marginLotsText}
            highlight={String(marginAvailableLots ?? '—')}
            onTap={() => void explainMargin()}
          />
        </>
      )}
    </section>
  );
}
