import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { locator, sl } from '~/platform/locator';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import { HomeDataSource } from '~/trading_app/modules/home/data/source/home_data_source';
import { LiveQuotes } from '~/trading_app/modules/market/common/live_quotes';
import { ProfileRepository } from '~/trading_app/modules/profile/data/repository/profile_repository';
import { StrategyRepository } from '~/trading_app/modules/strategy/data/repository/strategy_repository';
import { SupportRepository } from '~/trading_app/modules/support/data/repository/support_repository';
import { OpenAccountDrafts } from '~/trading_app/quenna_invest/modules/create_account_new/data/repository/open_account_drafts';
import { SymbolRepository } from '~/trading_app/quenna_invest/modules/market/common/symbol_repository';
import { PriceAlertRepository } from '~/trading_app/quenna_invest/modules/market/price_alerts/price_alert_repository';

/** Repositories live as long as the process: some keep streams and lists that all screens share. */
export function registerRepositories(): void {
  locator.lazySingleton(HomeRepository, () => new HomeRepository(sl(MainApiService)));
  locator.lazySingleton(HomeDataSource, () => new HomeDataSource(sl(SecureStorage), sl(MainApiService)));
  locator.lazySingleton(StrategyRepository, () => new StrategyRepository(sl(MainApiService)));
  locator.lazySingleton(SymbolRepository, () => new SymbolRepository(sl(MainApiService), sl(CoreAppStorage)));
  locator.lazySingleton(PriceAlertRepository, () => new PriceAlertRepository(sl(MainApiService)));
  locator.lazySingleton(LiveQuotes, () => new LiveQuotes());
  locator.lazySingleton(ProfileRepository, () => new ProfileRepository(sl(MainApiService), sl(SecureStorage)));
  locator.lazySingleton(SupportRepository, () => new SupportRepository());
  locator.lazySingleton(OpenAccountDrafts, () => new OpenAccountDrafts(sl(SecureStorage)));
}
