import { expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { locator } from '~/platform/locator';
import { readSettings } from '~/platform/settings';
import { HeldOperation } from '~/platform/testing/held_operation';
import { settle } from '~/platform/testing/settle';
import example from '~/settings.example.json';
import { LogService } from '~/trading_app/core/logging/log_service';
import { AuthApiService } from '~/trading_app/core/network/api_services/auth_api_service';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { CreatePasswordUseCase } from '~/trading_app/modules/authorization/domain/use_cases/create_password_use_case';
import { LoginUseCase } from '~/trading_app/modules/authorization/domain/use_cases/login_use_case';
import { GetLocaleUseCase } from '~/trading_app/modules/profile/domain/use_cases/get_locale_use_case';
import { CreatePasswordBloc } from './create_password_bloc';

it.each([
  ['is there', () => {}, 1],
  ['has left meanwhile', () => SessionEnd.outdate(), 0],
])('signs a new client in after the registration who %s', async (_case, leave, logins) => {
  await CoreL10n.load('en');
  readSettings(example);
  const applying = new HeldOperation<[string, string], void>();
  const login = vi.fn(async () => {});
  locator.singleton(LogService, new LogService());
  locator.standIn(AuthApiService, {});
  locator.standIn(SecureStorage, {});
  locator.standIn(MainApiService, { applyPromo: applying.execute });
  locator.standIn(GetLocaleUseCase, { execute: async () => 'en' });
  locator.standIn(CreatePasswordUseCase, { execute: async () => 1002 });
  locator.standIn(LoginUseCase, { execute: login });
  const bloc = new CreatePasswordBloc({ phone: '+37477123456', otpCode: '12345', purpose: 'registration' });
  bloc.onPassword1Changed('Ararat2024');
  bloc.onPassword2Changed('Ararat2024');
  await bloc.submit();
  leave();
  await applying.end(0, undefined);
  await settle();
  expect(login).toHaveBeenCalledTimes(logins);
});
