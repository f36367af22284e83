import { useMessages } from '~/core/generated/l10n';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppCard } from '~/core/src/common/presentation/layout/app_card';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { DividerColumn } from '~/core/src/common/presentation/layout/divider_column';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import type { PageRouter } from '~/platform/router/page_router';
import { useRouter, useStay } from '~/platform/router/router_view';
import { useHolder, useReaction, useStateOf } from '~/platform/use_holder';
import { useLongReturn } from '~/platform/use_long_return';
import { DataLoadErrorView, LoadingPage } from '~/trading_app/core/widgets/status_views';
import type { ResultScreenProps } from '~/trading_app/modules/common/presentation/result_screen';
import { CardSlider } from '~/trading_app/modules/home/presentation/home/widgets/card_slider';
import { unansweredOrder } from '~/trading_app/modules/market/common/unanswered_order';
import { ResultRoute, VelkorTopUpWrapperRoute } from '~/trading_app/navigation/routes';
import type { BuildPickModel } from '~/trading_app/quenna_invest/modules/market/forecasts/data/models/kestor_models';
import { BasketFooter } from './basket_footer';
import { BasketPickRow } from './basket_pick_row';
import { ForecastsBasketCubit } from './forecasts_basket_cubit';
import { ForecastsBasketHelpers as helpers } from './forecasts_basket_helpers';
import styles from './forecasts_basket_screen.module.css';
import type { PurchaseOutcome } from './forecasts_basket_state';

/** Buys the shares that the client has chosen from their portfolio. */
export function ForecastsBasketScreen({ picks: chosen }: { picks: readonly BuildPickModel[] }) {
  const messages = useMessages();
  const router = useRouter();
  const cubit = useHolder(() => new ForecastsBasketCubit(chosen));
  const state = useStateOf(cubit);
  const { picks, accounts, selectedAccount, quantities, isAllocating, isSubmitting } = state;
  const total = helpers.formatMoney(helpers.totalAmount(picks, quantities));
  useLongReturn(() => cubit.refresh());
  // New prices and another account's shares change the total: a tap could buy for an amount that nobody has read.
  useReaction(
    cubit,
    (state) => [state.isAllocating, ...state.picks.map(({ facts }) => facts.price)],
    () => router.blockTaps(),
  );
  // A client who left now would not hear what was bought, and might buy it again.
  useStay(isSubmitting);

  function resultOf(outcome: Exclude<PurchaseOutcome, { status: 'failed' }>): ResultScreenProps {
    if (outcome.status === 'unanswered') {
      return unansweredOrder({
        beforeOrders: () => void router.pop(),
        onDone: (result) => void result.pop(),
        filter: 'executed',
      });
    }
    const { status, account, amount } = outcome;
    if (status === 'done') {
      return {
        canPop: false,
        status: 'success',
        title: messages.velkorForecastsPurchaseSuccessTitle,
        subtitle: messages.velkorForecastsPurchaseSuccessDescription(
          outcome.shares,
          helpers.formatMoney(amount),
          helpers.accountDisplayName(account),
        ),
        defaultButtonTitle: messages.done,
        onDefaultButtonPressed: (result: PageRouter) => {
          // The basket closes first, below the result.
          void router.pop();
          void result.pop();
        },
      };
    }
    const topUp = VelkorTopUpWrapperRoute({ account, accounts: cubit.state.accounts });
    return {
      canPop: false,
      status: 'fail',
      title: messages.velkorForecastsInsufficientFundsTitle,
      subtitle: messages.velkorForecastsInsufficientFundsDescription(
        helpers.formatMoney(amount),
        helpers.formatMoney(account.cash ?? 0),
      ),
      buttons: (result) => (
        <div className={styles.buttons}>
          <AppButton text={messages.topUpAccount} onPressed={() => void result.popAndPush(topUp)} />
          <AppButton look="ghost" text={messages.velkorForecastsBackToPurchase} onPressed={() => void result.pop()} />
        </div>
      ),
    };
  }
  useReaction(
    cubit,
    ({ outcome }) => outcome,
    (outcome) => {
      if (outcome.status === 'failed') showOverlayError(outcome.message);
      else void router.push(ResultRoute(resultOf(outcome)));
      cubit.clearPurchaseFeedback();
    },
  );

  if (state.hasFailed) {
    return <DataLoadErrorView onRefresh={() => void cubit.loadAccounts()} onBack={() => void router.maybePop()} />;
  }
  if (state.isPreparing) return <LoadingPage title={messages.velkorForecastsSectionTitle} />;
  return (
    <AppScaffold
      appBar={<DefaultAppBar title={messages.velkorForecastsSectionTitle} />}
      bottomContent={
        <BasketFooter
          total={total}
          isSubmitting={isSubmitting}
          onBuy={state.canBuy ? () => void cubit.submitPurchase() : undefined}
        />
      }
    >
      <div className={styles.page} inert={isSubmitting}>
        {selectedAccount === null ? (
          <p className={styles.muted}>{messages.velkorMarketNoEligibleAccounts}</p>
        ) : (
          <CardSlider
            accounts={accounts}
            initialAccount={selectedAccount}
            onIndexChanged={(index) => {
              const account = accounts[index];
              if (account !== undefined) cubit.setAccount(account);
            }}
            isShort
            showCash
          />
        )}
        <section className={styles.basket}>
          <div className={styles.line}>
            <h2 className={styles.title}>{messages.velkorForecastsBasketTitle}</h2>
            <span className={styles.muted}>
              {messages.velkorForecastsBasketSummary(String(picks.length), String(helpers.totalShares(quantities)))}
            </span>
          </div>
          <AppCard borderRadius={16}>
            <DividerColumn indent="16px">
              {picks.map((pick) => (
                <BasketPickRow
                  key={pick.symbol}
                  pick={pick}
                  quantity={helpers.quantityFor(quantities, pick.symbol)}
                  isResting={isAllocating}
                  onMore={() => cubit.incrementQuantity(pick.symbol)}
                  onLess={() => cubit.decrementQuantity(pick.symbol)}
                />
              ))}
            </DividerColumn>
          </AppCard>
          <div className={styles.line}>
            <span>{messages.velkorForecastsBasketTotal}</span>
            <strong
              className={`${styles.total} ${helpers.hasInsufficientFunds(selectedAccount, picks, quantities) ? styles.tooMuch : ''}`}
            >
              {total}
            </strong>
          </div>
        </section>
      </div>
    </AppScaffold>
  );
}
