// @vitest-environment happy-dom
import { expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { locator } from '~/platform/locator';
import { settle } from '~/platform/testing/settle';
import { LogService } from '~/trading_app/core/logging/log_service';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { SetCultureUseCase } from '~/trading_app/modules/profile/domain/use_cases/set_culture_use_case';
import { SettingsBloc } from './settings_bloc';

it('speaks the language chosen last, also when the broker refuses it', async () => {
  locator.singleton(LogService, new LogService());
  locator.singleton(CoreAppStorage, new CoreAppStorage());
  locator.standIn(SecureStorage, { getUserId: async () => 7 });
  locator.standIn(MainApiService, { changeLocale: () => Promise.reject(new Error('refused')) });
  const bloc = new SettingsBloc();
  await bloc.init();
  await Promise.all([bloc.changeLocale('hy'), bloc.changeLocale('ru')]);
  await settle();
  expect([bloc.state.locale, CoreL10n.locale]).toEqual(['ru', 'ru']);
});

it('tells the broker of one language after the other, and again at the next start where that failed', async () => {
  const heard: string[] = [];
  let isDown = false;
  const changeLocale = vi.fn(async (culture: string) => {
    await new Promise((resolve) => setTimeout(resolve, culture.startsWith('hy') ? 20 : 0));
    if (isDown) throw new Error('refused');
    heard.push(culture.slice(0, 2));
  });
  locator.standIn(MainApiService, { changeLocale });
  const bloc = new SettingsBloc();
  await bloc.changeLocale('hy');
  await vi.waitFor(() => expect(changeLocale).toHaveBeenCalled());
  await bloc.changeLocale('ru');
  await vi.waitFor(() => expect(heard).toEqual(['hy', 'ru']));
  await new SettingsBloc().tellBroker({ isStart: true });
  expect(heard).toHaveLength(2);

  isDown = true;
  await bloc.changeLocale('en');
  await vi.waitFor(() => expect(bloc.state.toldLocale).toBe('en'));
  isDown = false;
  await new SettingsBloc().tellBroker({ isStart: true });
  expect(heard).toEqual(['hy', 'ru', 'en']);
});

it.each([
  [7, [['hy-Unknown', '7']]],
  [null, []],
])('tells the broker of the language for the user %s', async (userId, told) => {
  const changeLocale = vi.fn();
  vi.spyOn(navigator, 'language', 'get').mockReturnValue('de');
  locator.standIn(CoreAppStorage, { getLocale: async () => 'hy' });
  locator.standIn(SecureStorage, { getUserId: async () => userId });
  locator.standIn(MainApiService, { changeLocale });
  await new SetCultureUseCase().execute();
  expect(changeLocale.mock.calls).toEqual(told);
});
