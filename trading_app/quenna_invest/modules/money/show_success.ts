import type { PageRouter } from '~/platform/router/page_router';
import { ResultRoute } from '~/trading_app/navigation/routes';

/** Tells that the broker has taken an operation. From there the client returns to the tabs. */
export function showSuccess(router: PageRouter, title: string): void {
  const onDefaultButtonPressed = (result: PageRouter) => void result.popUntilRoot();
  void router.push(ResultRoute({ canPop: false, status: 'success', title, onDefaultButtonPressed }));
}
