import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { locator, sl } from '~/platform/locator';
import { AuthApiService } from '~/trading_app/core/network/api_services/auth_api_service';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import { AuthorizationRepository } from '~/trading_app/modules/authorization/data/repository/authorization_repository';

/** Repositories live as long as the process: some keep streams and lists that all screens share. */
export function registerRepositories(): void {
  locator.lazySingleton(
    AuthorizationRepository,
    () => new AuthorizationRepository(sl(AuthApiService), sl(BrisolApiService), sl(CoreAppStorage)),
  );
}
