// @vitest-environment happy-dom
import { expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { locator } from '~/platform/locator';
import { HeldOperation } from '~/platform/testing/held_operation';
import { settle } from '~/platform/testing/settle';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { SetCultureUseCase } from '~/trading_app/modules/profile/domain/use_cases/set_culture_use_case';
import { SettingsBloc } from './settings_bloc';

it('stays in the language chosen last, however late the broker answers', async () => {
  const telling = new HeldOperation<[], void>();
  locator.singleton(CoreAppStorage, new CoreAppStorage());
  locator.singleton<object>(SetCultureUseCase, telling);
  const bloc = new SettingsBloc();
  await bloc.init();
  const changes = [bloc.changeLocale('hy'), bloc.changeLocale('ru')];
  await settle();
  for (const index of [1, 0]) await telling.end(index);
  await Promise.all(changes);
  expect([bloc.state.locale, CoreL10n.locale]).toEqual(['ru', 'ru']);
});

it.each([
  [7, [['hy-Unknown', '7']]],
  [null, []],
])('tells the broker of the language for the user %s', async (userId, told) => {
  const changeLocale = vi.fn();
  vi.spyOn(navigator, 'language', 'get').mockReturnValue('de');
  locator.singleton<object>(CoreAppStorage, { getLocale: async () => 'hy' });
  locator.singleton<object>(SecureStorage, { getUserId: async () => userId });
  locator.singleton<object>(MainApiService, { changeLocale });
  await new SetCultureUseCase().execute();
  expect(changeLocale.mock.calls).toEqual(told);
});
