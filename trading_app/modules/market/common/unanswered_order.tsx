import { CoreL10n } from '~/core/generated/l10n';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import type { PageRouter } from '~/platform/router/page_router';
import type { ResultScreenProps } from '~/trading_app/modules/common/presentation/result_screen';
import { OrdersRoute } from '~/trading_app/navigation/routes';

/** Takes the router of the result's page. */
type Leave = (result: PageRouter) => unknown;

interface UnansweredOrder {
  /** Ends what the client cannot go on with, before they see their orders. */
  beforeOrders: () => unknown;
  onDone: Leave;
}

/** The result of an order of which nobody knows whether the broker has it. */
export function unansweredOrder({ beforeOrders, onDone }: UnansweredOrder): ResultScreenProps {
  const { orderTimeoutTitle, orderTimeoutSubtitle, openOrders, done } = CoreL10n.current;
  const showOrders: Leave = (result) => {
    beforeOrders();
    void result.popAndPush(OrdersRoute());
  };
  return {
    canPop: false,
    status: 'timeout',
    title: orderTimeoutTitle,
    subtitle: orderTimeoutSubtitle,
    buttons: (result) => (
      <>
        <AppButton look="light" text={openOrders} onPressed={() => showOrders(result)} />
        <AppButton look="ghost" text={done} onPressed={() => onDone(result)} />
      </>
    ),
  };
}
