// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import { notices } from '~/core/src/common/presentation/overlays/notices';
import { loadAtNextChance } from '~/platform/lifecycle';
import { locator } from '~/platform/locator';
import { route } from '~/platform/router/route';
import { RouterView } from '~/platform/router/router_view';
import { StackRouter } from '~/platform/router/routers';
import { HeldState } from '~/platform/testing/held_state';
import { buttons, draw, tap } from '~/platform/testing/page';
import { ForceUpdateUseCase } from '~/trading_app/modules/common/domain/use_cases/force_update_use_case';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';
import { CreateOperationAndExecuteUseCase } from '~/trading_app/modules/profile/domain/use_cases/operation_use_cases';
import { joining } from '~/trading_app/modules/strategy/domain/under_way';
import { CheckFollowingUseCase } from '~/trading_app/modules/strategy/domain/use_cases/check_following_use_case';
import { StrategySelectAccountRoute } from '~/trading_app/navigation/routes';

const Creation = route('CreateAdditionalAccountRoute', async () => ({ onSuccess }: { onSuccess: () => void }) => (
  <button type="button" onClick={onSuccess}>
    Create
  </button>
));

afterEach(() => vi.useRealTimers());

it('says that a new account is on its way, and lists it as soon as the broker has it', async () => {
  await CoreL10n.load('en');
  for (const { page } of [StrategySelectAccountRoute, Creation]) await page.load();
  vi.useFakeTimers();
  const pass = (seconds: number) => act(() => vi.advanceTimersByTimeAsync(seconds * 1000));
  const account = (accountId: number) => new AccountModel({ accountId, status: 'active', account: `V${accountId}` });
  let accounts = [account(1)];
  const briefcase = new HeldState({ accounts });
  for (const unused of [CreateOperationAndExecuteUseCase, ForceUpdateUseCase]) locator.singleton<object>(unused, {});
  locator.standIn(HomeRepository, { getAccounts: async () => accounts });
  locator.standIn(BriefcaseBloc, briefcase);
  locator.standIn(CheckFollowingUseCase, { execute: async () => null });
  const router = new StackRouter([StrategySelectAccountRoute, Creation].map(({ page }) => ({ page })));
  await router.replaceAll([StrategySelectAccountRoute({ strategy: new StrategyModel({ strategyId: 5 }) })]);
  await draw(<RouterView router={router} />);
  await pass(1);

  await tap('Open a new account');
  await pass(1);
  await tap('Create');
  await pass(1);
  // The client looks at another app, or another account joins a strategy meanwhile. They would open one more account if
  // the list came back without the new one.
  const reasonsToReload = [
    () => document.dispatchEvent(new Event('visibilitychange')),
    () => joining.finish(3, async () => {}),
  ];
  loadAtNextChance();
  for (const reload of reasonsToReload) {
    await act(async () => void reload());
    await pass(0.5);
    expect(buttons().some(({ textContent }) => textContent?.includes('V1'))).toBe(false);
  }
  await pass(15);
  expect(notices.value.map(({ message }) => message)).toEqual([CoreL10n.current.newAccountWillAppear]);
  accounts = [account(2), account(1)];
  const moved = vi.fn();
  router.moves.subscribe(moved);
  briefcase.emit({ accounts });
  await pass(1);
  expect(buttons().some(({ textContent }) => textContent?.includes('V2'))).toBe(true);
  // It has taken the place of the other one, which the client may be tapping.
  expect(moved).toHaveBeenCalledOnce();
});
