import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { locator, sl } from '~/platform/locator';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { DownloadFileUseCase } from '~/trading_app/core/util/file_downloader';
import { AuthorizationRepository } from '~/trading_app/modules/authorization/data/repository/authorization_repository';
import {
  GetUserIdUseCase,
  SaveApiKeyUseCase,
  SaveUserIdUseCase,
} from '~/trading_app/modules/authorization/domain/use_cases/credentials_use_cases';
import { LoginUseCase } from '~/trading_app/modules/authorization/domain/use_cases/login_use_case';
import { SendOtpUseCase, VerifyOtpUseCase } from '~/trading_app/modules/authorization/domain/use_cases/otp_use_cases';
import {
  GetPinCodeUseCase,
  SavePinCodeUseCase,
} from '~/trading_app/modules/authorization/domain/use_cases/pin_code_use_cases';
import {
  GetIsFirstRunUseCase,
  SetFirstRunUseCase,
} from '~/trading_app/modules/launch_application/domain/use_cases/first_run_use_cases';
import {
  GetDevModeUseCase,
  SetDevModeUseCase,
} from '~/trading_app/modules/profile/domain/use_cases/dev_mode_use_cases';
import {
  GetLocaleUseCase,
  SetCultureUseCase,
  SetLocaleUseCase,
} from '~/trading_app/modules/profile/domain/use_cases/locale_use_cases';

/** Use cases are made anew for whoever asks, but for those that keep something for all. */
export function registerUseCases(): void {
  locator.factory(LoginUseCase, () => new LoginUseCase(sl(AuthorizationRepository), sl(SecureStorage)));
  locator.factory(SendOtpUseCase, () => new SendOtpUseCase(sl(AuthorizationRepository), sl(GetLocaleUseCase)));
  locator.factory(VerifyOtpUseCase, () => new VerifyOtpUseCase(sl(AuthorizationRepository), sl(GetLocaleUseCase)));
  locator.factory(GetUserIdUseCase, () => new GetUserIdUseCase(sl(SecureStorage)));
  locator.factory(SaveApiKeyUseCase, () => new SaveApiKeyUseCase(sl(SecureStorage)));
  locator.factory(SaveUserIdUseCase, () => new SaveUserIdUseCase(sl(SecureStorage)));
  locator.factory(DownloadFileUseCase, () => new DownloadFileUseCase());
  locator.factory(GetPinCodeUseCase, () => new GetPinCodeUseCase(sl(SecureStorage)));
  locator.factory(SavePinCodeUseCase, () => new SavePinCodeUseCase(sl(SecureStorage)));
  locator.factory(GetIsFirstRunUseCase, () => new GetIsFirstRunUseCase(sl(CoreAppStorage)));
  locator.factory(SetFirstRunUseCase, () => new SetFirstRunUseCase(sl(CoreAppStorage)));

  locator.factory(GetLocaleUseCase, () => new GetLocaleUseCase(sl(CoreAppStorage)));
  locator.factory(SetLocaleUseCase, () => new SetLocaleUseCase(sl(CoreAppStorage)));
  locator.factory(
    SetCultureUseCase,
    () => new SetCultureUseCase(sl(MainApiService), sl(SecureStorage), sl(CoreAppStorage)),
  );
  locator.factory(GetDevModeUseCase, () => new GetDevModeUseCase(sl(CoreAppStorage)));
  locator.factory(SetDevModeUseCase, () => new SetDevModeUseCase(sl(CoreAppStorage)));
}
