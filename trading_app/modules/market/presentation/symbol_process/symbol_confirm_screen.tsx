import { CoreL10n, useMessages } from '~/core/generated/l10n';
import { XSecureType } from '~/core/src/common/data/enums/security_type';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { XNum } from '~/core/src/extensions/num_extension';
import { ReadFirst } from '~/platform/router/read_first';
import { useRouter, useStay } from '~/platform/router/router_view';
import { useReaction, useStateOf } from '~/platform/use_holder';
import type { CommandOutcome } from '~/trading_app/core/common/command_follower';
import { OrderSummary } from '~/trading_app/modules/market/common/order_summary';
import { formatSymbolOrderPrice } from '~/trading_app/modules/market/domain/order_rules';
import { offerTests } from '~/trading_app/modules/market/presentation/symbol/trading_requirements';
import { NavBarRoute, ResultRoute, VelkorMarketMainRoute } from '~/trading_app/navigation/routes';
import styles from './symbol_confirm_screen.module.css';
import type { SymbolProcessBloc } from './symbol_process_bloc';
import type { SymbolOrderType, SymbolProcessState } from './symbol_process_state';

/** The broker refuses an order that may open an uncovered position, until the client has passed tests. */
const TESTS_NEEDED = 5002;

interface SymbolConfirmScreenProps {
  title: string;
  /** Holds the order. The page that composed it owns and closes it. */
  bloc: SymbolProcessBloc;
}

/** Sums an order up, sends it, and tells how it ended. */
export function SymbolConfirmScreen({ title, bloc }: SymbolConfirmScreenProps) {
  const messages = useMessages();
  const router = useRouter();
  const state = useStateOf(bloc);
  const { isLoading, processType, symbol } = state;
  // A client who left now would not hear how the order ended, and might place it again.
  useStay(isLoading);

  useReaction(
    bloc,
    ({ error }) => error,
    ({ code, message }) => {
      if (code === TESTS_NEEDED) {
        void offerTests(router, symbol, { body: messages.confirmationRequiredForUncoveredPosition });
      } else if (message) {
        showOverlayError(message);
      }
    },
  );
  useReaction(
    bloc,
    ({ outcome }) => outcome,
    (outcome, { orderType }) => {
      const result = ResultRoute({
        ...resultOf(outcome, orderType),
        canPop: false,
        defaultButtonTitle: messages.backToMain,
        onDefaultButtonPressed: (page) => void page.navigate(NavBarRoute.with([VelkorMarketMainRoute()])),
      });
      void router.push(result);
    },
  );

  return (
    <AppScaffold
      appBar={<DefaultAppBar title={title} />}
      bottomButton={
        <ReadFirst>
          <AppButton
            text={processType === 'buy' ? messages.buy : messages.sell}
            isLoading={isLoading}
            onPressed={symbol.isExpired ? undefined : () => void bloc.send()}
          />
        </ReadFirst>
      }
    >
      <div className={styles.page}>
        <Summary state={state} />
      </div>
    </AppScaffold>
  );
}

function resultOf(outcome: CommandOutcome, orderType: SymbolOrderType) {
  const messages = CoreL10n.current;
  if (outcome.status === 'refused')
    return { status: 'fail', title: messages.error, subtitle: outcome.message } as const;
  if (outcome.status === 'unanswered')
    return { status: 'timeout', title: messages.orderTimeoutTitle, subtitle: messages.orderTimeoutSubtitle } as const;
  const isLimit = orderType === 'limit';
  return {
    status: 'success',
    // A limit may still have to be reached, and `silent` does not tell whether the order was executed.
    title: isLimit || outcome.status === 'silent' ? messages.applicationSubmitted : messages.applicationExecuted,
    subtitle: isLimit ? messages.limitOrderPlacedOnExchange : messages.applicationSubmittedSuccessfully,
  } as const;
}

function Summary({ state }: { state: SymbolProcessState }) {
  const messages = useMessages();
  const { selectedAccount, symbol, snapshot, orderType, price, amountText } = state;
  const { securityType: type, netCurrency } = symbol;
  const { account = null, cash = null, currency = null } = selectedAccount ?? {};
  const marketPrice = snapshot.price === null ? '—' : formatSymbolOrderPrice(snapshot.price, type, snapshot.currency);
  const limit = price === null ? null : formatSymbolOrderPrice(price, type, netCurrency);
  const isLimit = orderType === 'limit';
  return (
    <OrderSummary
      rows={[
        [messages.account, `№ ${account ?? ''}`, cash === null ? null : XNum.moneyFormat(cash, { currency })],
        [type ? XSecureType.getName(type) : '', symbol.symbol],
        [messages.orderType, isLimit ? messages.orderTypeLimit : messages.orderTypeMarket],
        [messages.price, isLimit ? limit : `~ ${marketPrice}`],
        [messages.amountStr, amountText],
      ]}
    />
  );
}
