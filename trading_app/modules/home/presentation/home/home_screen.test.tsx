// @vitest-environment happy-dom
import { act } from 'react';
import { EMPTY } from 'rxjs';
import { expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { notices } from '~/core/src/common/presentation/overlays/notices';
import { locator } from '~/platform/locator';
import { route } from '~/platform/router/route';
import { RouterView } from '~/platform/router/router_view';
import { StackRouter } from '~/platform/router/routers';
import { HeldState } from '~/platform/testing/held_state';
import { buttons, draw } from '~/platform/testing/page';
import { settle } from '~/platform/testing/settle';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import { AdvicesCubit } from '~/trading_app/modules/strategy/presentation/advices/advices_cubit';
import { ConnectedStrategiesBloc } from '~/trading_app/modules/strategy/presentation/connected_strategies/connected_strategies_bloc';
import { ConversionRoute, HomeRoute } from '~/trading_app/navigation/routes';
import { NotificationsBloc } from '../notifications/notifications_bloc';
import { BriefcaseBloc } from './briefcase_bloc';
import { BriefcaseState } from './briefcase_state';
import { WebsocketHomeCubit } from './websocket_home_cubit';

const phone = vi.hoisted(() => ({ openLink: (_address: string) => {} }));
vi.mock('~/platform/app_links', () => ({
  followAppLinks(onLink: (address: string) => void) {
    phone.openLink = onLink;
    return () => {};
  },
}));

it('shows what an account holds, converts all of a currency, and tells links', async () => {
  await CoreL10n.load('en');
  const euros = { symbol: 'EUR', symbolName: 'EUR', shares: 410, securitytype: 'Currency' };
  const account = AccountModel.fromJson({ accountId: 5, account: 'V5', currency: 'USD', cash: 20, positions: [euros] });
  const briefcase = new BriefcaseState({ status: 'accounts', accounts: [account] });
  locator.standIn(BriefcaseBloc, new HeldState<unknown>(briefcase));
  locator.standIn(ConnectedStrategiesBloc, new HeldState<unknown>({ portfolios: [], connectedStrategies: [] }));
  locator.standIn(AdvicesCubit, new HeldState<unknown>({ items: [] }));
  locator.standIn(NotificationsBloc, new HeldState<unknown>({ hasNewNotifications: false }));
  locator.standIn(WebsocketHomeCubit, { stream: EMPTY, isConnected: true, resume() {}, pause() {} });
  locator.standIn(AppRemoteConfig, { getBanner: '' });

  const NavBar = route('NavBarRoute', async () => (await import('~/platform/router/router_view')).Outlet);
  const Conversion = route(ConversionRoute.page.name, async () => () => null);
  const router = new StackRouter([
    { page: NavBar.page, children: [{ page: HomeRoute.page }], tabs: () => [HomeRoute()] },
    { page: Conversion.page },
  ]);
  await router.replaceAll([NavBar()]);
  await draw(<RouterView router={router} />);
  expect(document.body.textContent).toContain('Portfolio');

  await act(async () => buttons().at(-1)?.click());
  await act(settle);
  expect(router.top?.value.args).toMatchObject({ initialAmount: 410, initialFromCurrencySymbol: 'EUR' });
  phone.openLink('https://app.velkor.example/brisol?x=1');
  expect(notices.value.at(-1)?.message).toBe('https://app.velkor.example/brisol?x=1');
});
