import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { locator, sl } from '~/platform/locator';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { GetPinCodeUseCase } from '~/trading_app/modules/authorization/domain/use_cases/pin_code_use_cases';
import {
  GetIsFirstRunUseCase,
  SetFirstRunUseCase,
} from '~/trading_app/modules/launch_application/domain/use_cases/first_run_use_cases';
import {
  GetDevModeUseCase,
  SetDevModeUseCase,
} from '~/trading_app/modules/profile/domain/use_cases/dev_mode_use_cases';
import { GetLocaleUseCase, SetLocaleUseCase } from '~/trading_app/modules/profile/domain/use_cases/locale_use_cases';

/** What the launch page and the choice of the language run. */
export function registerStartUseCases(): void {
  locator.factory(GetPinCodeUseCase, () => new GetPinCodeUseCase(sl(SecureStorage)));
  locator.factory(GetIsFirstRunUseCase, () => new GetIsFirstRunUseCase(sl(CoreAppStorage)));
  locator.factory(SetFirstRunUseCase, () => new SetFirstRunUseCase(sl(CoreAppStorage)));
  locator.factory(GetLocaleUseCase, () => new GetLocaleUseCase(sl(CoreAppStorage)));
  locator.factory(SetLocaleUseCase, () => new SetLocaleUseCase(sl(CoreAppStorage)));
  locator.factory(GetDevModeUseCase, () => new GetDevModeUseCase(sl(CoreAppStorage)));
  locator.factory(SetDevModeUseCase, () => new SetDevModeUseCase(sl(CoreAppStorage)));
}
