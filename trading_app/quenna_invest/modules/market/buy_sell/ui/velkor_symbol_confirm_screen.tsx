import { type ComponentProps, useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { AppLoader } from '~/core/src/common/presentation/loaders/app_loader';
import type { PageRouter } from '~/platform/router/page_router';
import { ReadFirst } from '~/platform/router/read_first';
import { useRouter, useStay } from '~/platform/router/router_view';
import { useReaction, useStateOf } from '~/platform/use_holder';
import type { ResultScreenProps } from '~/trading_app/modules/common/presentation/result_screen';
import { OrderSummary } from '~/trading_app/modules/market/common/order_summary';
import { unansweredOrder } from '~/trading_app/modules/market/common/unanswered_order';
import { ResultRoute } from '~/trading_app/navigation/routes';
import type { VelkorSymbolProcessCubit } from '~/trading_app/quenna_invest/modules/market/buy_sell/cubit/velkor_symbol_process_cubit';
import type { VelkorSymbolProcessState } from '~/trading_app/quenna_invest/modules/market/buy_sell/cubit/velkor_symbol_process_state';
import styles from './velkor_symbol_confirm_screen.module.css';

interface VelkorSymbolConfirmScreenProps {
  /** The cubit of the page on which the order was composed. */
  cubit: VelkorSymbolProcessCubit;
  /** Ends the page that composed the order. */
  onOver: () => void;
}

/** Sums an order up, sends it, and tells how it ended. */
export function VelkorSymbolConfirmScreen({ cubit, onOver }: VelkorSymbolConfirmScreenProps) {
  const messages = useMessages();
  const router = useRouter();
  const state = useStateOf(cubit);
  const isBuying = state.processType === 'buy';
  const isWaiting = state.submissionStatus !== 'initial';
  // While the order is sent, the page shows what the client has agreed to, though the price and the balance change.
  const [agreed, setAgreed] = useState(state);
  const shown = isWaiting ? agreed : state;
  const { amountError, borrowing } = shown;
  // A client who left now would not hear how the order ended, and might place it again.
  useStay(isWaiting);

  function submit(): void {
    setAgreed(state);
    // A client who orders while the page warns of borrowing agrees to borrow.
    void cubit.submit({ mayBorrow: borrowing !== '' });
  }

  /** Closes the pages below the result, which stays in sight. */
  function endBelow(): void {
    onOver();
    void router.pop();
  }

  function resultOf(ended: VelkorSymbolProcessState): ResultScreenProps | null {
    const { submissionStatus, orderType, errorMessage, tradingSessionMessage } = ended;
    const done = { defaultButtonTitle: messages.done, canPop: false };
    const leave = (result: PageRouter) => {
      endBelow();
      void result.pop();
    };
    if (submissionStatus === 'success') {
      const isLimit = orderType === 'limit';
      return {
        ...done,
        status: 'success',
        // It may still wait for its price, or for the exchange to open.
        title: isLimit || tradingSessionMessage ? messages.applicationSubmitted : messages.applicationExecuted,
        subtitle: isLimit ? messages.limitOrderPlacedOnExchange : messages.applicationSubmittedSuccessfully,
        onDefaultButtonPressed: leave,
      };
    }
    if (submissionStatus === 'timeout') return unansweredOrder({ beforeOrders: endBelow, onDone: leave });
    if (submissionStatus !== 'error') return null;
    return {
      ...done,
      status: 'fail',
      title: messages.error,
      subtitle: errorMessage,
      onDefaultButtonPressed: (result) => void result.pop(),
    };
  }

  // The warning may appear at any moment, also as the reason why an order was not sent. The button then waits until the
  // client can have read it.
  useReaction(
    cubit,
    (next) => next.submissionStatus === 'initial' && next.borrowing,
    () => router.blockTaps(),
  );
  useReaction(
    cubit,
    ({ submissionStatus }) => submissionStatus,
    async (_, ended) => {
      const result = resultOf(ended);
      if (result === null) return;
      await router.push(ResultRoute(result));
      cubit.clearSubmissionState();
    },
  );

  return (
    <AppScaffold
      appBar={<DefaultAppBar title={messages.confirm} />}
      bottomContent={
        <ReadFirst>
          <p role="status" className={styles.warning}>
            {amountError || borrowing}
          </p>
          <AppButton
            id={`self_trading_screen_confirm_${state.processType}_button`}
            look={isBuying ? 'success' : 'destructive'}
            text={isBuying ? messages.buy : messages.sell}
            isLoading={isWaiting}
            onPressed={amountError === '' && shown.totalStatus !== 'awaited' ? submit : undefined}
          />
        </ReadFirst>
      }
    >
      <div className={styles.page}>
        <Summary state={shown} />
      </div>
    </AppScaffold>
  );
}

function Summary({ state }: { state: VelkorSymbolProcessState }) {
  const messages = useMessages();
  const { totalStatus, totalText } = state;
  const loader = (
    <span className={styles.awaited}>
      <AppLoader />
    </span>
  );
  const rows: ComponentProps<typeof OrderSummary>['rows'] = [
    [messages.account, state.selectedAccountTitle, state.selectedAccountBalanceText],
    [state.symbolTitleText, state.symbolSubtitleText],
    [messages.orderType, state.orderType === 'limit' ? messages.orderTypeLimit : messages.orderTypeMarket],
    [messages.price, state.confirmPriceText],
    [messages.velkorMarketLotsQuantity, state.amountText],
    [
      messages.velkorMarketTotal,
      totalStatus === 'unknown' ? messages.velkorMarketTotalUnknown : totalText,
      totalStatus === 'awaited' && loader,
    ],
  ];
  return <OrderSummary rows={rows} />;
}
