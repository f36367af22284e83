import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { ConnectionRepository } from '~/core/src/components/auth/data/repository/connection_repository';
import { locator, sl } from '~/platform/locator';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { AuthorizationRepository } from '~/trading_app/modules/authorization/data/repository/authorization_repository';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import { PositionsRepository } from '~/trading_app/modules/home/data/repository/positions_repository';
import { HomeDataSource } from '~/trading_app/modules/home/data/source/home_data_source';
import {
  GetAccountInformationUseCase,
  GetAccountsUseCase,
  ObserveAccountsUseCase,
} from '~/trading_app/modules/home/domain/use_cases/account_use_cases';
import {
  GetBrisolUserUseCase,
  GetUserAgreementsByIdUseCase,
} from '~/trading_app/modules/home/domain/use_cases/agreement_use_cases';
import {
  GetSessionsUseCase,
  UpdateConnectionUseCase,
} from '~/trading_app/modules/home/domain/use_cases/connection_use_cases';
import { GetNotificationsUseCase } from '~/trading_app/modules/home/domain/use_cases/get_notifications_use_case';
import { GetUidIfExistUseCase, MoveFromInfoUseCase } from '~/trading_app/modules/home/domain/use_cases/lead_use_cases';
import {
  GetUserPhoneNumberUseCase,
  LeadsStatusUseCase,
} from '~/trading_app/modules/open_account/domain/use_cases/lead_use_cases';

export function registerHomeUseCases(): void {
  locator.factory(GetAccountsUseCase, () => new GetAccountsUseCase(sl(HomeRepository)));
  locator.factory(ObserveAccountsUseCase, () => new ObserveAccountsUseCase(sl(HomeRepository)));
  locator.factory(GetAccountInformationUseCase, () => new GetAccountInformationUseCase(sl(PositionsRepository)));
  locator.factory(GetUserAgreementsByIdUseCase, () => new GetUserAgreementsByIdUseCase(sl(HomeRepository)));
  locator.factory(GetBrisolUserUseCase, () => new GetBrisolUserUseCase(sl(HomeRepository), sl(HomeDataSource)));
  locator.factory(GetSessionsUseCase, () => new GetSessionsUseCase(sl(ConnectionRepository), sl(SecureStorage)));
  locator.factory(UpdateConnectionUseCase, () => new UpdateConnectionUseCase(sl(HomeRepository)));
  locator.factory(GetNotificationsUseCase, () => new GetNotificationsUseCase(sl(HomeRepository)));
  locator.factory(
    GetUidIfExistUseCase,
    () =>
      new GetUidIfExistUseCase(sl(AuthorizationRepository), sl(HomeRepository), sl(CoreAppStorage), sl(SecureStorage)),
  );
  locator.factory(MoveFromInfoUseCase, () => new MoveFromInfoUseCase(sl(BrisolApiService)));
  locator.factory(LeadsStatusUseCase, () => new LeadsStatusUseCase(sl(BrisolApiService)));
  locator.factory(GetUserPhoneNumberUseCase, () => new GetUserPhoneNumberUseCase(sl(SecureStorage)));
}
