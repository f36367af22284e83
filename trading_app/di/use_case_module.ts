import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { Biometrics } from '~/platform/biometrics';
import { locator, sl } from '~/platform/locator';
import { OrvaneApiService } from '~/trading_app/core/network/api_services/orvane_api_service';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { DownloadFileUseCase } from '~/trading_app/core/util/file_downloader';
import { AuthorizationRepository } from '~/trading_app/modules/authorization/data/repository/authorization_repository';
import {
  AuthenticateUseCase,
  GetUseBiometricsUseCase,
  SetUseBiometricsUseCase,
} from '~/trading_app/modules/authorization/domain/use_cases/biometrics_use_cases';
import { BrisolRefreshTokenUseCase } from '~/trading_app/modules/authorization/domain/use_cases/brisol_refresh_token_use_case';
import { CheckConnectionsBrisolUseCase } from '~/trading_app/modules/authorization/domain/use_cases/check_connections_brisol_use_case';
import { CreatePasswordUseCase } from '~/trading_app/modules/authorization/domain/use_cases/create_password_use_case';
import {
  GetUserIdUseCase,
  SaveApiKeyUseCase,
  SaveUserIdUseCase,
} from '~/trading_app/modules/authorization/domain/use_cases/credentials_use_cases';
import { FindUpdateUseCase } from '~/trading_app/modules/authorization/domain/use_cases/find_update_use_case';
import { LoginUseCase } from '~/trading_app/modules/authorization/domain/use_cases/login_use_case';
import { SendOtpUseCase, VerifyOtpUseCase } from '~/trading_app/modules/authorization/domain/use_cases/otp_use_cases';
import { SavePinCodeUseCase } from '~/trading_app/modules/authorization/domain/use_cases/pin_code_use_cases';
import { ResetPasswordUseCase } from '~/trading_app/modules/authorization/domain/use_cases/reset_password_use_case';
import { ForceUpdateUseCase } from '~/trading_app/modules/common/domain/use_cases/force_update_use_case';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import { HomeDataSource } from '~/trading_app/modules/home/data/source/home_data_source';
import { ProfileRepository } from '~/trading_app/modules/profile/data/repository/profile_repository';
import { TestingRepository } from '~/trading_app/modules/profile/data/repository/testing_repository';
import { CheckBrisolAuthUseCase } from '~/trading_app/modules/profile/domain/use_cases/check_brisol_auth_use_case';
import { ExportNetworkLogsUseCase } from '~/trading_app/modules/profile/domain/use_cases/export_network_logs_use_case';
import { GetAgreementsUseCase } from '~/trading_app/modules/profile/domain/use_cases/get_agreements_use_case';
import { GetLocaleUseCase, SetCultureUseCase } from '~/trading_app/modules/profile/domain/use_cases/locale_use_cases';
import { LogoutUseCase } from '~/trading_app/modules/profile/domain/use_cases/logout_use_case';
import {
  OtpOperationSignUseCase,
  SendSignOtpUseCase,
} from '~/trading_app/modules/profile/domain/use_cases/operation_use_cases';
import { QuennaInvestAuthUseCase } from '~/trading_app/quenna_invest/modules/auth/domain/use_cases/quenna_invest_auth_use_case';
import { registerHomeUseCases } from './home_use_case_module';
import { registerStrategyUseCases } from './strategy_use_case_module';

/** Use cases are made anew for whoever asks, but for those that keep something for all. */
export function registerUseCases(): void {
  locator.factory(LoginUseCase, () => new LoginUseCase(sl(AuthorizationRepository), sl(SecureStorage)));
  locator.factory(SendOtpUseCase, () => new SendOtpUseCase(sl(AuthorizationRepository), sl(GetLocaleUseCase)));
  locator.factory(VerifyOtpUseCase, () => new VerifyOtpUseCase(sl(AuthorizationRepository), sl(GetLocaleUseCase)));
  locator.factory(
    CreatePasswordUseCase,
    () => new CreatePasswordUseCase(sl(AuthorizationRepository), sl(SecureStorage)),
  );
  locator.factory(
    ResetPasswordUseCase,
    () => new ResetPasswordUseCase(sl(AuthorizationRepository), sl(GetLocaleUseCase)),
  );
  locator.factory(GetUserIdUseCase, () => new GetUserIdUseCase(sl(SecureStorage)));
  locator.factory(SaveApiKeyUseCase, () => new SaveApiKeyUseCase(sl(SecureStorage)));
  locator.factory(SaveUserIdUseCase, () => new SaveUserIdUseCase(sl(SecureStorage)));
  locator.factory(DownloadFileUseCase, () => new DownloadFileUseCase());
  locator.factory(SavePinCodeUseCase, () => new SavePinCodeUseCase(sl(SecureStorage)));
  locator.factory(GetUseBiometricsUseCase, () => new GetUseBiometricsUseCase(sl(CoreAppStorage)));
  locator.factory(SetUseBiometricsUseCase, () => new SetUseBiometricsUseCase(sl(CoreAppStorage)));
  locator.factory(AuthenticateUseCase, () => new AuthenticateUseCase(sl(Biometrics)));
  locator.factory(FindUpdateUseCase, () => new FindUpdateUseCase(sl(AppRemoteConfig), sl(CoreAppStorage)));
  locator.factory(
    CheckConnectionsBrisolUseCase,
    () => new CheckConnectionsBrisolUseCase(sl(HomeRepository), sl(SecureStorage)),
  );
  locator.factory(
    BrisolRefreshTokenUseCase,
    () => new BrisolRefreshTokenUseCase(sl(AuthorizationRepository), sl(SecureStorage)),
  );
  locator.factory(QuennaInvestAuthUseCase, () => new QuennaInvestAuthUseCase(sl(OrvaneApiService), sl(SecureStorage)));

  locator.factory(
    SetCultureUseCase,
    () => new SetCultureUseCase(sl(MainApiService), sl(SecureStorage), sl(CoreAppStorage)),
  );
  locator.factory(LogoutUseCase, () => new LogoutUseCase(sl(CoreAppStorage), sl(SecureStorage)));
  locator.factory(GetAgreementsUseCase, () => new GetAgreementsUseCase(sl(SecureStorage), sl(ProfileRepository)));
  locator.factory(
    CheckBrisolAuthUseCase,
    () => new CheckBrisolAuthUseCase(sl(SecureStorage), sl(BrisolRefreshTokenUseCase)),
  );
  locator.factory(ExportNetworkLogsUseCase, () => new ExportNetworkLogsUseCase(sl(CoreAppStorage)));

  locator.factory(SendSignOtpUseCase, () => new SendSignOtpUseCase(sl(HomeDataSource), sl(TestingRepository)));
  locator.factory(
    OtpOperationSignUseCase,
    () => new OtpOperationSignUseCase(sl(HomeDataSource), sl(TestingRepository)),
  );
  locator.factory(ForceUpdateUseCase, () => new ForceUpdateUseCase(sl(TestingRepository), sl(SecureStorage)));

  registerHomeUseCases();
  registerStrategyUseCases();
}
