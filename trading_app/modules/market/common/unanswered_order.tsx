import { CoreL10n } from '~/core/generated/l10n';
import type { OrderFilter } from '~/core/src/common/data/models/order/order_filter';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import type { PageRouter } from '~/platform/router/page_router';
import type { ResultScreenProps } from '~/trading_app/modules/common/presentation/result_screen';
import { OrdersRoute } from '~/trading_app/navigation/routes';

/** Takes the router of the result's page. */
type Leave = (result: PageRouter) => unknown;

interface UnansweredOrder {
  /** Closes the pages from which the order was sent, before the client sees their orders. */
  beforeOrders: () => unknown;
  onDone: Leave;
  /**
   * Which of their orders the client sees first: by default, those among which the latest one is. Of a basket's orders the
   * latest may be refused: clients who saw only that one would buy the others again.
   */
  filter?: OrderFilter | null;
}

/** The result page of an order that got no answer: the broker may have it or not. */
export function unansweredOrder({ beforeOrders, onDone, filter = null }: UnansweredOrder): ResultScreenProps {
  const { orderTimeoutTitle, orderTimeoutSubtitle, openOrders, done } = CoreL10n.current;
  const showOrders: Leave = (result) => {
    beforeOrders();
    // It may wait, be filled or refused. Clients who do not find it would place it again.
    void result.popAndPush(OrdersRoute({ filter }));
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
