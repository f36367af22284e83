// @vitest-environment happy-dom
import { act } from 'react';
import { beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { locator } from '~/platform/locator';
import { route } from '~/platform/router/route';
import { RouterView } from '~/platform/router/router_view';
import { StackRouter } from '~/platform/router/routers';
import { HeldState } from '~/platform/testing/held_state';
import { button, buttons, draw, tap, typeText } from '~/platform/testing/page';
import { settle } from '~/platform/testing/settle';
import { FakeWire, serviceOver } from '~/platform/testing/wire';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { registerRepositories } from '~/trading_app/di/repository_module';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';
import { CheckFollowingUseCase } from '~/trading_app/modules/strategy/domain/use_cases/check_following_use_case';
import { ResultRoute, SignOtpRoute, SignRoute, StrategySelectAccountRoute } from '~/trading_app/navigation/routes';
import { StrategySelectAccountBloc } from './strategy_select_account_bloc';

/** Marks account 2 as one with full coverage, since the broker marks none yet. */
vi.mock('./strategy_select_account_bloc', async (load) => {
  const { StrategySelectAccountBloc: Bloc } = await load<typeof import('./strategy_select_account_bloc')>();
  class StrategySelectAccountBloc extends Bloc {
    constructor(strategy: StrategyModel) {
      super(strategy);
      this.change({ needWarranty: new Map([[2, true]]) });
    }
  }
  return { StrategySelectAccountBloc };
});

const Connection = route('VelkorStrategyConnectFlowRoute', async () => () => <h1>connection</h1>);
const pages = [StrategySelectAccountRoute, SignRoute, SignOtpRoute, ResultRoute, Connection].map(({ page }) => page);
const wire = new FakeWire();
let router: StackRouter;

beforeAll(async () => {
  for (const page of pages) await page.load();
});

beforeEach(async () => {
  await CoreL10n.load('en');
  wire.sent.length = 0;
  locator.singleton(MainApiService, serviceOver(wire, MainApiService));
  locator.singleton(BrisolApiService, serviceOver(wire, BrisolApiService));
  locator.standIn(SecureStorage, { getLogin: async () => '37477123456' });
  registerRepositories();
  const accounts = [1, 2].map(
    (id) => new AccountModel({ accountId: id, status: 'active', account: `V${id}`, agreement: `A${id}` }),
  );
  locator.standIn(HomeRepository, { getAccounts: async () => accounts });
  locator.standIn(BriefcaseBloc, new HeldState({ accounts }));
  locator.standIn(CheckFollowingUseCase, { execute: async () => null });
  router = new StackRouter(pages.map((page) => ({ page })));
  await router.replaceAll([StrategySelectAccountRoute({ strategy: new StrategyModel({ strategyId: 5 }) })]);
  await draw(<RouterView router={router} />);
  await act(settle);
});

const names = () => router.pages.map(({ name }) => name);

async function choose(account: string): Promise<void> {
  await act(async () =>
    buttons()
      .find(({ textContent }) => textContent?.includes(account))
      ?.click(),
  );
  await act(settle);
}

it('goes on at once with an account that may borrow', async () => {
  await choose('V1');
  expect([names(), wire.sent]).toEqual([['StrategySelectAccountRoute', 'VelkorStrategyConnectFlowRoute'], []]);
});

it('has full coverage switched off first, once the client has signed', async () => {
  wire.answers = [
    '200 {"success":true,"operationId":7}',
    '200 {"name":"Switching off","documents":[{"title":"Application"}]}',
    '204 ',
    '200 {"success":true}',
    '204 ',
  ];
  await choose('V2');
  const disable = button('Disable the service');
  await act(async () => {
    disable.click();
    disable.click();
  });
  await act(settle);
  expect(document.body.textContent).toContain('Application');
  await tap('Confirm');
  await act(settle);
  await typeText('12345');
  await act(settle);
  await tap('Back to main');
  await act(settle);
  expect(names()).toEqual(['StrategySelectAccountRoute', 'VelkorStrategyConnectFlowRoute']);
  const refresh =
    'POST https://api.example/cloud/commands {"type":"ForceUserUpdate","parameters":{"Login":"37477123456"}';
  expect(await wire.lines()).toEqual([
    'POST https://api.example/client/v2.0/operations/create agreementNumber=A2 data={} operationType=service_warranty100_off',
    'GET https://api.example/client/v2.0/operations/7',
    'PUT https://api.example/client/v2.0/operations/code {"agreementNumber":"A2","operationId":7}',
    'PUT https://api.example/client/v2.0/operations/sign {"agreementNumber":"A2","confirmationCode":"12345","operationId":7}',
    `${refresh}}`,
    `${refresh},"accountId":2}`,
  ]);

  await act(async () => void router.pop());
  await act(settle);
  await choose('V2');
  expect(names()).toEqual(['StrategySelectAccountRoute', 'VelkorStrategyConnectFlowRoute']);
});

it('tells why full coverage stays, and can be asked again', async () => {
  wire.answers = ['200 {"success":false,"errorMessage":"Pay your debts"}'];
  const bloc = new StrategySelectAccountBloc(new StrategyModel());
  const told: string[] = [];
  bloc.stream.subscribe(({ error }) => error && told.push(error));
  const account = new AccountModel({ accountId: 2, agreement: 'A2' });
  const ask = () => bloc.disableWarranty(account);
  expect(await Promise.all([ask(), ask()])).toEqual([undefined, undefined]);
  expect([told, wire.sent.length, bloc.state.needWarranty.get(2)]).toEqual([['Pay your debts'], 1, true]);
  wire.answers = ['200 {"operationId":8}'];
  expect(await ask()).toMatchObject({ operationId: 8, agreementNumber: 'A2' });
});
