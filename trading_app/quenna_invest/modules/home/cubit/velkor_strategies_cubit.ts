import { merge } from 'rxjs';
import type { PortfolioModel } from '~/core/src/common/data/models/portfolio/portfolio_model';
import type { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import { sl } from '~/platform/locator';
import { newsIn } from '~/trading_app/core/common/follow_channel';
import type { Asked } from '~/trading_app/core/common/latest_result';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { settled } from '~/trading_app/core/common/settled';
import { StrategyRepository } from '~/trading_app/modules/strategy/data/repository/strategy_repository';
import { followingChanges } from '~/trading_app/modules/strategy/domain/following_changes';
import { GetInvestProfileUseCase } from '~/trading_app/modules/strategy/domain/use_cases/get_invest_profile_use_case';
import {
  getVelkorPortfolioTags,
  type VelkorStrategyTag,
} from '~/trading_app/quenna_invest/modules/home/common/velkor_strategy_tag';
import { WsUserRiskChangedModel } from '~/trading_app/quenna_invest/modules/home/data/ws_user_risk_changed_model';
import { type ListType, type StrategiesByTag, VelkorStrategiesState } from './velkor_strategies_state';

function groupStrategies(strategies: readonly StrategyModel[]): StrategiesByTag {
  const groups = new Map<VelkorStrategyTag, StrategyModel[]>();
  for (const strategy of strategies) {
    const tags = getVelkorPortfolioTags(strategy);
    for (const tag of tags.length === 0 ? (['other'] as const) : tags) {
      groups.set(tag, [...(groups.get(tag) ?? []), strategy]);
    }
  }
  return groups;
}

/** Without a risk profile every strategy suits. */
function arrange(
  portfolios: readonly PortfolioModel[],
  strategies: readonly StrategyModel[],
  riskProfile: number | null,
): Partial<VelkorStrategiesState> {
  const followed = new Set(portfolios.map(({ strategyId }) => strategyId));
  const listOf = ({ strategyId, riskLevelId }: StrategyModel): ListType => {
    if (followed.has(strategyId)) return 'connected';
    return riskProfile === null || riskLevelId <= riskProfile ? 'suitable' : 'other';
  };
  const grouped = (type: ListType) => groupStrategies(strategies.filter((strategy) => listOf(strategy) === type));
  return {
    connectedStrategies: grouped('connected'),
    suitableStrategies: grouped('suitable'),
    otherStrategies: grouped('other'),
  };
}

/** The strategies to choose from. A reload keeps the old data until the new has come. */
export class VelkorStrategiesCubit extends SessionCubit<VelkorStrategiesState> {
  private readonly repository = sl(StrategyRepository);
  private readonly getInvestProfile = sl(GetInvestProfileUseCase);

  constructor() {
    super(new VelkorStrategiesState());
    this.listen(merge(followingChanges, settled), () => this.get());
    this.listen(newsIn(['UserRiskChanged'], WsUserRiskChangedModel), ({ user }) => {
      if (user !== null) void this.get({ isForced: false });
    });
    void this.get({ isForced: false });
  }

  async get(asked?: Asked): Promise<void> {
    this.change({ status: 'loading' });
    const request = Promise.all([
      this.repository.getPortfolios(asked),
      this.repository.getAvailableStrategies(asked),
      this.launch(this.getInvestProfile.execute(), {
        load: 'riskProfile',
        resultData: ({ riskProfileId }) => this.change({ riskProfileId }),
      }),
    ]);
    await this.launch(request, {
      load: 'strategies',
      resultData: ([portfolios, strategies]) =>
        this.change({
          status: 'success',
          portfolios,
          ...arrange(portfolios, strategies, this.state.riskProfileId),
        }),
      errorData: (message) => this.change({ status: 'error', message }),
    });
  }

  toggleTag(type: ListType, tag: VelkorStrategyTag): void {
    const selected = new Set(this.state[`${type}SelectedTags`]);
    if (!selected.delete(tag)) selected.add(tag);
    this.change({ [`${type}SelectedTags`]: selected });
  }

  setSelectedAll(type: ListType): void {
    this.change({ [`${type}SelectedTags`]: new Set() });
  }
}
