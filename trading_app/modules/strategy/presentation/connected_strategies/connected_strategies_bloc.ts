import type { StateStatus } from '~/core/src/common/config/enums/state_status';
import type { PortfolioModel } from '~/core/src/common/data/models/portfolio/portfolio_model';
import type { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import { withNews } from '~/core/src/extensions/with_news';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { settled } from '~/trading_app/core/common/settled';
import { StrategyRepository } from '~/trading_app/modules/strategy/data/repository/strategy_repository';
import { FirebaseMessagingService } from '~/trading_app/navigation/push/firebase_messaging_service';
import { PortfolioForciblyStoppedTap, ShowCommentTap } from '~/trading_app/navigation/push/push_events';

export class ConnectedStrategiesState extends record('ConnectedStrategiesState', {
  /** One for each account that follows a strategy. */
  portfolios: value<readonly PortfolioModel[]>([]),
  /** Of every type: an account may follow one that is not offered. */
  strategies: value<readonly StrategyModel[]>([]),
  status: value<StateStatus>('initial'),
  message: value(''),
}) {
  /** Those that are followed. */
  get connectedStrategies(): readonly StrategyModel[] {
    const followed = new Set(this.portfolios.map(({ strategyId }) => strategyId));
    return this.strategies.filter(({ strategyId }) => followed.has(strategyId));
  }
}

/** The strategies that the client follows. */
export class ConnectedStrategiesBloc extends SessionCubit<ConnectedStrategiesState> {
  private readonly repository = sl(StrategyRepository);

  constructor() {
    super(new ConnectedStrategiesState());
    this.listen(settled, () => this.getPortfolios());
    this.listen(FirebaseMessagingService.pushTapStream, (event) => {
      if (event instanceof ShowCommentTap || event instanceof PortfolioForciblyStoppedTap) void this.get();
    });
  }

  /** Ends when everything is loaded, or has failed to. */
  async get(): Promise<void> {
    const errorData = (message: string) => this.change({ status: 'error', message });
    await Promise.all([
      this.getPortfolios({ errorData }),
      this.launch(this.repository.getStrategies(), {
        load: 'strategies',
        resultData: (strategies) => this.change({ strategies }),
        errorData,
      }),
    ]);
  }

  /** Puts a portfolio from the stream in the place of its former version, or at the end. */
  update(portfolio: PortfolioModel): void {
    this.amend((state) => {
      const portfolios = new Map(state.portfolios.map((one) => [one.portfolioId, one]));
      const { portfolioId: id } = portfolio;
      // The stream has sent a part of it, without the strategy that it follows.
      if (!portfolios.has(id) && portfolio.strategyId === null) return state;
      return state.copyWith({ portfolios: [...portfolios.set(id, withNews(portfolios.get(id), portfolio)).values()] });
    });
  }

  private getPortfolios(told: { errorData?: (message: string) => void } = {}): Promise<unknown> {
    return this.launch(this.repository.getPortfolios(), {
      load: 'portfolios',
      resultData: (portfolios) => this.change({ portfolios, status: 'success' }),
      ...told,
    });
  }
}
