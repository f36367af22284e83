import { locator, sl } from '~/platform/locator';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { StrategyRepository } from '~/trading_app/modules/strategy/data/repository/strategy_repository';
import {
  AcceptAdviceUseCase,
  AcceptAllAdvicesUseCase,
  DeclineAdviceUseCase,
  GetAdvicesUseCase,
} from '~/trading_app/modules/strategy/domain/use_cases/advice_use_cases';
import { GetInvestProfileUseCase } from '~/trading_app/modules/strategy/domain/use_cases/get_invest_profile_use_case';
import {
  CloseAllStrategiesUseCase,
  GetConnectedStrategiesUseCase,
  ObservePortfoliosUseCase,
  PortfolioStopUseCase,
  StartPortfolioUseCase,
} from '~/trading_app/modules/strategy/domain/use_cases/portfolio_use_cases';
import {
  GetAuthorUseCase,
  GetAvailableStrategiesUseCase,
  GetInvestIdeaSignalsUseCase,
  GetStrategyCommentsUseCase,
  GetStrategyGraphUseCase,
  GetStrategyUseCase,
} from '~/trading_app/modules/strategy/domain/use_cases/strategy_use_cases';

export function registerStrategyUseCases(): void {
  locator.factory(GetAdvicesUseCase, () => new GetAdvicesUseCase(sl(StrategyRepository)));
  locator.factory(AcceptAdviceUseCase, () => new AcceptAdviceUseCase(sl(StrategyRepository)));
  locator.factory(DeclineAdviceUseCase, () => new DeclineAdviceUseCase(sl(StrategyRepository)));
  locator.factory(AcceptAllAdvicesUseCase, () => new AcceptAllAdvicesUseCase(sl(StrategyRepository)));
  locator.factory(GetConnectedStrategiesUseCase, () => new GetConnectedStrategiesUseCase(sl(StrategyRepository)));
  locator.factory(ObservePortfoliosUseCase, () => new ObservePortfoliosUseCase(sl(StrategyRepository)));
  locator.factory(StartPortfolioUseCase, () => new StartPortfolioUseCase(sl(StrategyRepository)));
  locator.factory(PortfolioStopUseCase, () => new PortfolioStopUseCase(sl(StrategyRepository)));
  locator.factory(CloseAllStrategiesUseCase, () => new CloseAllStrategiesUseCase(sl(StrategyRepository)));
  locator.factory(GetAvailableStrategiesUseCase, () => new GetAvailableStrategiesUseCase(sl(StrategyRepository)));
  locator.factory(GetStrategyUseCase, () => new GetStrategyUseCase(sl(StrategyRepository)));
  locator.factory(GetStrategyGraphUseCase, () => new GetStrategyGraphUseCase(sl(StrategyRepository)));
  locator.factory(GetStrategyCommentsUseCase, () => new GetStrategyCommentsUseCase(sl(StrategyRepository)));
  locator.lazySingleton(GetAuthorUseCase, () => new GetAuthorUseCase(sl(StrategyRepository)));
  locator.factory(GetInvestIdeaSignalsUseCase, () => new GetInvestIdeaSignalsUseCase(sl(StrategyRepository)));
  locator.factory(
    GetInvestProfileUseCase,
    () => new GetInvestProfileUseCase(sl(SecureStorage), sl(StrategyRepository)),
  );
}
