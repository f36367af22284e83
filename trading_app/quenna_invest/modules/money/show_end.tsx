import { CoreL10n } from '~/core/generated/l10n';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import type { Id } from '~/platform/numbers';
import type { PageRouter } from '~/platform/router/page_router';
import type { ResultScreenProps } from '~/trading_app/modules/common/presentation/result_screen';
import { ResultRoute, TransactionsRoute } from '~/trading_app/navigation/routes';

/** Tells that the broker has taken an operation. From there the client returns to the tabs. */
export function showSuccess(
  router: PageRouter,
  title: string,
  texts: Pick<ResultScreenProps, 'subtitle' | 'defaultButtonTitle'> = {},
): void {
  const onDefaultButtonPressed = (result: PageRouter) => void result.popUntilRoot();
  void router.push(ResultRoute({ canPop: false, status: 'success', title, ...texts, onDefaultButtonPressed }));
}

/** Tells that a payment by card has succeeded. */
export function showPaid(router: PageRouter, subtitle = CoreL10n.current.operationSucceeded): void {
  const { nice, backToMain } = CoreL10n.current;
  showSuccess(router, `${nice}!`, { subtitle, defaultButtonTitle: backToMain });
}

interface Unanswered {
  /** The account whose transactions show whether the money has moved, if there is one. */
  readonly accountId: Id | null;
  /** Names the operation, where the client may not remember it. */
  readonly subtitle?: string;
  /** The pages of the operation, which are closed before the transactions open. */
  readonly pages?: readonly PageRouter[];
}

/** Tells that no answer came, so that nobody knows whether money has moved. */
export function showUnanswered(router: PageRouter, { accountId, subtitle, pages = [] }: Unanswered): void {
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
  void router.push(ResultRoute({ canPop: false, status: 'timeout', title, ...(subtitle && { subtitle }), buttons }));
}
