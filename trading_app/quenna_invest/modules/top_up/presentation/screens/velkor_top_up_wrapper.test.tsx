// @vitest-environment happy-dom
import { act } from 'react';
import { beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { locator } from '~/platform/locator';
import { type RouteKind, route } from '~/platform/router/route';
import { RouterView } from '~/platform/router/router_view';
import { StackRouter } from '~/platform/router/routers';
import { readSettings } from '~/platform/settings';
import { HeldOperation } from '~/platform/testing/held_operation';
import { draw } from '~/platform/testing/page';
import { settle } from '~/platform/testing/settle';
import { useProvided } from '~/platform/use_holder';
import example from '~/settings.example.json';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import { TambloApiService } from '~/trading_app/core/network/api_services/tamblo_api_service';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { registerRepositories } from '~/trading_app/di/repository_module';
import { VelkorTopUpRequisitesRoute, VelkorTopUpWrapperRoute } from '~/trading_app/navigation/routes';
import { VelkorRequisites } from '~/trading_app/quenna_invest/modules/top_up/data/velkor_requisites/velkor_requisites';
import { VelkorTopUpCubit } from '~/trading_app/quenna_invest/modules/top_up/presentation/cubit/velkor_top_up_cubit';

const phone = await vi.hoisted(async () => ({ lifecycleChanges: new (await import('rxjs')).Subject() }));
vi.mock('~/platform/lifecycle', () => phone);
vi.mock('~/platform/open_outside', () => ({ openOutside: async () => true }));

const client = new HeldOperation<[string], object | null>();
let cubit: VelkorTopUpCubit;
const Home = route('HomeRoute', async () => () => null);
const Form = route('FormRoute', async () => () => {
  cubit = useProvided(VelkorTopUpCubit);
  return null;
});
const entry = ({ page }: Pick<RouteKind, 'page'>) => ({ page });

beforeEach(async () => {
  await CoreL10n.load('en');
  readSettings(example);
  const nothing = async () => [];
  locator.standIn(CabinApiService, {
    getRequisites: async () => [new VelkorRequisites({ currencyId: 'AMD' })],
    getUserClient: client.execute,
    currencyPairRate: async () => ({ rate: 1 }),
    getPortfolios: async () => [{ code: 'A', portfolioId: 7 }],
    getCashInCommissions: nothing,
    getTariffCommissions: nothing,
    getReplenishmentOrder: async () => 1,
  });
  locator.standIn(TambloApiService, { getTambloPayment: async () => ({ result: {} }) });
  locator.standIn(CoreAppStorage, {});
  locator.standIn(SecureStorage, { getOrvaneClientCode: async () => 'V1' });
  locator.standIn(MainApiService, {});
  registerRepositories();
});

it('closes when the client comes back from the wallet, and not when they come back from elsewhere', async () => {
  const router = new StackRouter([
    entry(Home),
    { ...entry(VelkorTopUpWrapperRoute), children: [{ ...entry(Form), initial: true }] },
  ]);
  const account = new AccountModel({ accountId: 1, account: 'A' });
  await router.replaceAll([Home(), VelkorTopUpWrapperRoute({ accounts: [], account, amount: 500.6 })]);
  await draw(<RouterView router={router} />);
  await act(settle);
  expect([cubit.state.accounts, cubit.state.amount]).toEqual([[account], 501]);

  const see = async (...changes: string[]) => {
    await act(async () => {
      for (const change of changes) phone.lifecycleChanges.next(change);
    });
    await act(settle);
    return router.top?.name;
  };
  const stays = [await see('paused', 'resumed')];
  await act(() => cubit.topUpTamblo());
  stays.push(await see('resumed'));
  expect(stays).toEqual(['VelkorTopUpWrapperRoute', 'VelkorTopUpWrapperRoute']);
  expect(await see('paused', 'resumed')).toBe('HomeRoute');
});

it("shows no comment for a transfer before it has the client's name", async () => {
  const children = [{ ...entry(VelkorTopUpRequisitesRoute), initial: true }];
  const router = new StackRouter([{ ...entry(VelkorTopUpWrapperRoute), children }]);
  await router.replaceAll([VelkorTopUpWrapperRoute({ accounts: [new AccountModel({ account: 'V1' })] })]);
  await draw(<RouterView router={router} />);
  await act(settle);
  expect(document.body.textContent).not.toContain('Personal broker account');
  await act(() => client.end(-1, { person: { firstName: 'Armen', lastName: 'Petrosyan' } }));
  expect(document.body.textContent).toMatch(/Personal broker account V1 \/ Armen +Petrosyan/);
});
