// @vitest-environment happy-dom
import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { notices } from '~/core/src/common/presentation/overlays/notices';
import { locator } from '~/platform/locator';
import { type PageDefinition, route } from '~/platform/router/route';
import { RouterView } from '~/platform/router/router_view';
import { StackRouter } from '~/platform/router/routers';
import { HeldOperation } from '~/platform/testing/held_operation';
import { HeldState } from '~/platform/testing/held_state';
import { draw, tap } from '~/platform/testing/page';
import { settle } from '~/platform/testing/settle';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { GetUidIfExistUseCase } from '~/trading_app/modules/home/domain/use_cases/get_uid_if_exist_use_case';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';
import { QuennaInvestAuthRoute, VelkorOpenAccountRoute } from '~/trading_app/navigation/routes';
import { InactiveAccountView } from './inactive_account_view';

const Home = route('HomeRoute', async () => InactiveAccountView);
const Other = route('OtherRoute', async () => () => null);

let login: HeldOperation<[], string | null>;
let router: StackRouter;

/** Draws the home of an app that has two other pages. */
async function drawHome(next: PageDefinition): Promise<void> {
  await CoreL10n.load('en');
  login = new HeldOperation();
  locator.standIn(CoreAppStorage, { getLocale: async () => 'en' });
  locator.standIn(AppRemoteConfig, { uosDisableList: [] });
  locator.standIn(SecureStorage, { getLogin: login.execute });
  locator.standIn(GetUidIfExistUseCase, { execute: async () => ({ uid: null }) });
  for (const api of [BrisolApiService, CabinApiService]) locator.singleton<object>(api, {});
  const briefcase = new HeldState<unknown>({ accounts: [] });
  locator.standIn(BriefcaseBloc, Object.assign(briefcase, { getAccounts: async () => {} }));
  router = new StackRouter([Home.page, Other.page, next].map((page) => ({ page })));
  await router.replaceAll([Home()]);
  await draw(<RouterView router={router} />);
  await act(settle);
}

const opened = () => router.pages.map(({ name }) => name);

it.each([
  ['Open account', VelkorOpenAccountRoute],
  ['I already have an account', QuennaInvestAuthRoute],
])('opens one page for two taps on "%s", also when the second comes while the page loads', async (name, { page }) => {
  const screen = new HeldOperation<[], () => null>();
  await drawHome(route(page.name, screen.execute).page);
  await tap(name);
  await act(() => login.end(0, null));
  await tap(name);
  await act(() => screen.end(0, () => null));
  await act(() => login.end(1, null));
  expect(opened()).toEqual(['HomeRoute', page.name]);
});

it('opens nothing over the page that the client has gone to meanwhile', async () => {
  await drawHome(route(VelkorOpenAccountRoute.page.name, async () => () => null).page);
  await tap('Open account');
  await act(async () => {
    void router.push(Other());
    await settle();
  });
  await act(() => login.end(0, null));
  expect(opened()).toEqual(['HomeRoute', 'OtherRoute']);
});

it('says why no account can be opened, also to a client who looks at another app until then', async () => {
  await drawHome(Other.page);
  await tap('Open account');
  vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
  await act(() => login.end(0, new Error('no answer')));
  vi.restoreAllMocks();
  expect(notices.value.map(({ message }) => message)).toEqual([CoreL10n.current.unknownError]);
});
