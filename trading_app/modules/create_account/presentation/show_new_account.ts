import { CoreL10n } from '~/core/generated/l10n';
import type { PageRouter } from '~/platform/router/page_router';
import { NavBarRoute, ResultRoute, VelkorHomeRoute } from '~/trading_app/navigation/routes';

/** Tells that the broker is opening another account. From there the client returns home. */
export function showNewAccount(router: PageRouter, onLeft?: () => void): void {
  const { successfully, newAccountWillAppear, backToMain } = CoreL10n.current;
  const result = ResultRoute({
    canPop: false,
    status: 'success',
    title: successfully,
    subtitle: newAccountWillAppear,
    defaultButtonTitle: backToMain,
    onDefaultButtonPressed: (page) => {
      onLeft?.();
      void page.navigate(NavBarRoute.with([VelkorHomeRoute()]));
    },
  });
  void router.push(result);
}
