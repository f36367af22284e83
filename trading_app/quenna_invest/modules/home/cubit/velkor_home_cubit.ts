import { sl } from '~/platform/locator';
import type { Asked } from '~/trading_app/core/common/latest_result';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { isBannerShown } from '~/trading_app/core/remote_config/banner';
import { StrategyRepository } from '~/trading_app/modules/strategy/data/repository/strategy_repository';
import { followingChanges } from '~/trading_app/modules/strategy/domain/following_changes';
import { GetInvestIdeaSignalsUseCase } from '~/trading_app/modules/strategy/domain/use_cases/get_invest_idea_signals_use_case';
import { VelkorHomeState } from './velkor_home_state';

const IDEAS = 20;

/** What the home page shows besides the accounts. A reload keeps the old data until the new has come. */
export class VelkorHomeCubit extends SessionCubit<VelkorHomeState> {
  private readonly repository = sl(StrategyRepository);
  private readonly getInvestIdeaSignals = sl(GetInvestIdeaSignalsUseCase);

  constructor() {
    super(new VelkorHomeState({ showBanners: isBannerShown() }));
    this.listen(followingChanges, () => this.get());
    // Other screens load the portfolios, too.
    this.listen(this.repository.portfolioSteam, (loaded) => {
      if (loaded.status === 'fulfilled') this.change({ portfolios: loaded.value });
    });
    void this.get({ isForced: false });
  }

  async get(asked?: Asked): Promise<void> {
    const errorData = (message: string) => this.change({ status: 'error', message });
    this.change({ status: 'loading', message: '' });
    const ideas = this.launch(this.getInvestIdeaSignals.execute(IDEAS), {
      load: 'ideas',
      resultData: ([ideaSignal = null]) => this.change({ ideaSignal }),
    });
    await Promise.all([
      this.launch(this.repository.getPortfolios(asked), {
        load: 'portfolios',
        resultData: (portfolios) => this.change({ portfolios, status: 'success' }),
        errorData,
      }),
      this.launch(this.repository.getStrategies(asked), {
        load: 'strategies',
        resultData: (strategies) => this.change({ strategies }),
        errorData,
      }),
    ]);
    this.change({ isKnown: true });
    await ideas;
    this.change({ isIdeaKnown: true });
  }
}
