// @vitest-environment happy-dom
import { act } from 'react';
import { expect, it } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { locator } from '~/platform/locator';
import { route } from '~/platform/router/route';
import { RouterView } from '~/platform/router/router_view';
import { StackRouter } from '~/platform/router/routers';
import { HeldOperation } from '~/platform/testing/held_operation';
import { HeldState } from '~/platform/testing/held_state';
import { buttons, draw } from '~/platform/testing/page';
import { settle } from '~/platform/testing/settle';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { GetUidIfExistUseCase } from '~/trading_app/modules/home/domain/use_cases/get_uid_if_exist_use_case';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';
import { VelkorOpenAccountRoute } from '~/trading_app/navigation/routes';
import { InactiveAccountView } from './inactive_account_view';

it('opens the page for a new account once, also when the second tap comes before it', async () => {
  await CoreL10n.load('en');
  const locale = new HeldOperation<[], string>();
  locator.singleton<object>(CoreAppStorage, { getLocale: () => locale.execute() });
  locator.singleton<object>(AppRemoteConfig, { uosDisableList: [] });
  locator.singleton<object>(SecureStorage, { getLogin: async () => null });
  locator.singleton<object>(GetUidIfExistUseCase, { execute: async () => ({ uid: null }) });
  for (const api of [BrisolApiService, CabinApiService]) locator.singleton<object>(api, {});
  const briefcase = new HeldState<unknown>({ accounts: [] });
  locator.singleton<object>(BriefcaseBloc, Object.assign(briefcase, { getAccounts: async () => {} }));
  const Home = route('HomeRoute', async () => InactiveAccountView);
  const Opening = route(VelkorOpenAccountRoute.page.name, async () => () => null);
  const router = new StackRouter([{ page: Home.page }, { page: Opening.page }]);
  await router.replaceAll([Home()]);
  await draw(<RouterView router={router} />);
  await act(settle);

  const tap = () =>
    act(async () =>
      buttons()
        .find(({ textContent }) => textContent === 'Open account')
        ?.click(),
    );
  for (const _time of ['first', 'second']) {
    await tap();
    await act(settle);
  }
  expect(locale.given).toHaveLength(2);
  for (const index of [0, 1]) await act(() => locale.end(index, 'en'));
  await act(settle);
  expect(router.pages.map(({ name }) => name)).toEqual(['HomeRoute', VelkorOpenAccountRoute.page.name]);
});
