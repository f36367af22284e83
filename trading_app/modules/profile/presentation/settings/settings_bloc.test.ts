// @vitest-environment happy-dom
import { expect, it } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { locator } from '~/platform/locator';
import { HeldOperation } from '~/platform/testing/held_operation';
import { settle } from '~/platform/testing/settle';
import { SetCultureUseCase } from '~/trading_app/modules/profile/domain/use_cases/locale_use_cases';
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
