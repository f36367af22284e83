import { CoreL10n } from '~/core/generated/l10n';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import type { Id } from '~/platform/numbers';
import type { PageRouter } from '~/platform/router/page_router';
import { ResultRoute, TransactionsRoute } from '~/trading_app/navigation/routes';

/** Tells that the broker has taken an operation. From there the client returns to the tabs. */
export function showSuccess(router: PageRouter, title: string): void {
  const onDefaultButtonPressed = (result: PageRouter) => void result.popUntilRoot();
  void router.push(ResultRoute({ canPop: false, status: 'success', title, onDefaultButtonPressed }));
}

/**
 * Tells that nobody knows whether money has moved, and leads to where the client sees it, if that is an account. `pages`
 * are those of the operation: they go first, out of sight.
 */
export function showSilence(pages: readonly [PageRouter, ...PageRouter[]], accountId: Id | null): void {
  const { orderTimeoutTitle: title, transactions, done } = CoreL10n.current;
  function openTransactions(result: PageRouter, id: Id) {
    for (const page of pages) void page.pop();
    void result.popAndPush(TransactionsRoute({ accountId: id }));
  }
  const buttons = (result: PageRouter) => (
    <>
      {accountId !== null && (
        <AppButton look="light" text={transactions} onPressed={() => openTransactions(result, accountId)} />
      )}
      <AppButton look="ghost" text={done} onPressed={() => void result.popUntilRoot()} />
    </>
  );
  void pages[0].push(ResultRoute({ canPop: false, status: 'timeout', title, buttons }));
}
