// @vitest-environment happy-dom
import { act } from 'react';
import { expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { UserModel } from '~/core/src/common/data/models/user/user_model';
import { locator, sl } from '~/platform/locator';
import { HeldState } from '~/platform/testing/held_state';
import { buttons, drawPage, tap } from '~/platform/testing/page';
import { Analytics } from '~/trading_app/core/logging/analytics';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';
import { CheckBrisolAuthUseCase } from '~/trading_app/modules/profile/domain/use_cases/check_brisol_auth_use_case';
import { LogoutUseCase } from '~/trading_app/modules/profile/domain/use_cases/logout_use_case';
import { SettingsBloc } from '~/trading_app/modules/profile/presentation/settings/settings_bloc';
import { GetInvestProfileUseCase } from '~/trading_app/modules/strategy/domain/use_cases/get_invest_profile_use_case';
import { ProfileCubit } from './profile_cubit';
import { ProfileScreen } from './profile_screen';

it('shows an error in place of the menu only while no client is known', async () => {
  await CoreL10n.load('en');
  const getClient = vi.fn().mockRejectedValue(new Error('offline'));
  locator.standIn(GetInvestProfileUseCase, { execute: getClient });
  locator.standIn(CheckBrisolAuthUseCase, { execute: async () => false });
  locator.standIn(LogoutUseCase, {});
  locator.standIn(Analytics, { setUserId: () => {} });
  locator.standIn(BriefcaseBloc, new HeldState({ status: 'accounts' }));
  locator.standIn(SettingsBloc, new HeldState({ locale: 'en' }));
  locator.singleton(ProfileCubit, new ProfileCubit());
  const hasMenu = () => buttons().some(({ textContent }) => textContent === 'Contracts');

  await sl(ProfileCubit).getMe();
  await drawPage(<ProfileScreen />);
  expect(hasMenu()).toBe(false);
  getClient.mockResolvedValueOnce(new UserModel({ userId: 7 }));
  await tap('Refresh');
  await act(() => sl(ProfileCubit).getMe());
  expect([getClient.mock.calls.length, hasMenu()]).toEqual([3, true]);
});
