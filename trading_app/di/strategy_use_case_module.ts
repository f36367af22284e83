import { locator, sl } from '~/platform/locator';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { StrategyRepository } from '~/trading_app/modules/strategy/data/repository/strategy_repository';
import * as advices from '~/trading_app/modules/strategy/domain/use_cases/advice_use_cases';
import { GetInvestProfileUseCase } from '~/trading_app/modules/strategy/domain/use_cases/get_invest_profile_use_case';
import * as portfolios from '~/trading_app/modules/strategy/domain/use_cases/portfolio_use_cases';
import * as strategies from '~/trading_app/modules/strategy/domain/use_cases/strategy_use_cases';

const { GetAuthorUseCase, ...others } = { ...advices, ...portfolios, ...strategies };

export function registerStrategyUseCases(): void {
  for (const UseCase of Object.values(others)) {
    locator.factory<object>(UseCase, () => new UseCase(sl(StrategyRepository)));
  }
  locator.lazySingleton(GetAuthorUseCase, () => new GetAuthorUseCase(sl(StrategyRepository)));
  locator.factory(
    GetInvestProfileUseCase,
    () => new GetInvestProfileUseCase(sl(SecureStorage), sl(StrategyRepository)),
  );
}
