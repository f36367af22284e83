// @vitest-environment happy-dom
import { act } from 'react';
import { beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { locator } from '~/platform/locator';
import { route } from '~/platform/router/route';
import { RouterView } from '~/platform/router/router_view';
import { StackRouter } from '~/platform/router/routers';
import { buttons, draw, typeText } from '~/platform/testing/page';
import { settle } from '~/platform/testing/settle';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { registerRepositories } from '~/trading_app/di/repository_module';
import { PrepareModel } from '~/trading_app/modules/profile/data/models/prepare/prepare_model';
import { ResultRoute, SignOtpRoute } from '~/trading_app/navigation/routes';
import { operationConfirmation } from './operation_confirmation';
import type { SignOtpType } from './sign_args';

const sendCode = vi.fn();
const sign = vi.fn();
const sendCommand = vi.fn();

beforeAll(async () => {
  await CoreL10n.load('en');
  for (const { page } of [ResultRoute, SignOtpRoute]) await page.load();
});

beforeEach(() => {
  for (const call of [sendCode, sign, sendCommand]) call.mockReset().mockResolvedValue(undefined);
  sign.mockResolvedValue(new PrepareModel({ success: true }));
  locator.standIn(BrisolApiService, { sendOperationCode: sendCode, signOtpOperation: sign });
  locator.standIn(MainApiService, { sendCommand });
  locator.standIn(SecureStorage, { getLogin: async () => '37477123456', getJwtToken: async () => null });
  locator.standIn(CoreAppStorage, {});
  registerRepositories();
});

it('signs with a right code and has the data refreshed', async () => {
  const account = new AccountModel({ accountId: 5 });
  const confirmation = operationConfirmation({ operationId: 7, agreement: 'A1', account });
  await confirmation.resend();
  expect(sendCode.mock.calls).toEqual([['A1', 7]]);
  const { incorrectCode } = CoreL10n.current;
  const refusals = [
    [{ success: false, validations: [{ message: 'Expired' }] }, 'Expired'],
    [{ success: false, errorMessage: 'Wrong' }, 'Wrong'],
    [{}, incorrectCode],
  ] as const;
  for (const [answer, message] of refusals) {
    sign.mockResolvedValueOnce(new PrepareModel(answer));
    await expect(confirmation.confirm('1')).rejects.toThrow(message);
  }
  expect(sendCommand).not.toHaveBeenCalled();

  await confirmation.confirm('12345');
  await settle();
  expect(sign).toHaveBeenLastCalledWith({ agreementNumber: 'A1', confirmationCode: '12345', operationId: 7 });
  const command = { type: 'ForceUserUpdate', parameters: { Login: '37477123456' } };
  expect(sendCommand.mock.calls).toEqual([[{ ...command, accountId: 5 }]]);
});

it('sends nothing without an agreement', async () => {
  const confirmation = operationConfirmation({ operationId: 7 });
  await expect(confirmation.resend()).rejects.toThrow();
  await expect(confirmation.confirm('12345')).rejects.toThrow();
  expect([sendCode.mock.calls, sign.mock.calls]).toEqual([[], []]);
});

const pages = [
  'StrategySelectAccountRoute',
  'StrategyDetailRoute',
  'StrategyConnectRoute',
  'TestingRoute',
  'InvestProfilePreviewRoute',
  'SymbolRoute',
];

it.each<[SignOtpType | undefined, string, boolean, number]>([
  [undefined, 'VelkorHomeRoute', true, 1],
  ['strategyTesting', 'ProfileRoute', true, 1],
  ['strategyConnection', 'StrategyConnectRoute', false, 1],
  ['strategyConnected', 'StrategyConnectRoute', false, 1],
  ['strategyDisconnect', 'StrategyDetailRoute', false, 1],
  ['warrantyDisconnect', 'StrategySelectAccountRoute', true, 1],
  ['investProfile', 'InvestProfilePreviewRoute', false, 1],
  ['investProfileFromStrategy', 'InvestProfilePreviewRoute', false, 1],
  ['testing', 'TestingRoute', true, 1],
  ['symbol', 'SymbolRoute', true, 0],
])('leads back from %s to %s', async (type, origin, hasResult, callbacks) => {
  const plain = (name: string) => route(name, async () => () => null);
  const [Home, Profile, NavBar] = [plain('VelkorHomeRoute'), plain('ProfileRoute'), plain('NavBarRoute')];
  const flow = pages.map(plain);
  const router = new StackRouter([
    { page: NavBar.page, children: [{ page: Home.page }, { page: Profile.page }], tabs: () => [Home(), Profile()] },
    ...[...flow, ResultRoute, SignOtpRoute].map(({ page }) => ({ page })),
  ]);
  const onSuccess = vi.fn();
  const args = { ...(type && { type }), title: 'Operation', operationId: 7, agreement: 'A1', onSuccess };
  await router.replaceAll([NavBar.with([Profile()]), ...flow.map((page) => page()), SignOtpRoute({ args })]);
  await draw(<RouterView router={router} />);
  await typeText('12345');
  await act(settle);
  expect(router.isRouteActive('ResultRoute')).toBe(hasResult);
  if (hasResult) await act(async () => buttons().at(-1)?.click());
  await settle();
  expect([router.shown.at(-1)?.name, onSuccess.mock.calls.length]).toEqual([origin, callbacks]);
});
