import type { StateStatus } from '~/core/src/common/config/enums/state_status';
import type { PortfolioModel } from '~/core/src/common/data/models/portfolio/portfolio_model';
import type { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import { value } from '~/platform/fields';
import { record } from '~/platform/record';
import type { VelkorStrategyTag } from '~/trading_app/quenna_invest/modules/home/common/velkor_strategy_tag';

/** Strategies that the client follows, those that suit their risk profile, and the rest. */
export type ListType = 'connected' | 'suitable' | 'other';

type TagSet = ReadonlySet<VelkorStrategyTag>;
/** A strategy with several tags is under each of them. */
export type StrategiesByTag = ReadonlyMap<VelkorStrategyTag, readonly StrategyModel[]>;

const strategies = () => value<StrategiesByTag>(new Map());
const tags = () => value<TagSet>(new Set());

function filterByTags(strategies: StrategiesByTag, selected: TagSet): StrategiesByTag {
  return selected.size === 0 ? strategies : new Map([...strategies].filter(([tag]) => selected.has(tag)));
}

export class VelkorStrategiesState extends record('VelkorStrategiesState', {
  status: value<StateStatus>('initial'),
  /** The error of the latest load that failed. */
  message: value(''),
  /** One for each account that follows a strategy. */
  portfolios: value<readonly PortfolioModel[]>([]),
  /** The client's latest known one. */
  riskProfileId: value<number | null>(null),
  connectedStrategies: strategies(),
  suitableStrategies: strategies(),
  otherStrategies: strategies(),
  /** Only strategies with one of these tags are shown; all while none is selected. */
  connectedSelectedTags: tags(),
  suitableSelectedTags: tags(),
  otherSelectedTags: tags(),
}) {
  /** The tags of all three lists. */
  get tags(): TagSet {
    const lists = [this.connectedStrategies, this.suitableStrategies, this.otherStrategies];
    return new Set(lists.flatMap((list) => [...list.keys()]));
  }

  get connectedStrategiesFiltered(): StrategiesByTag {
    return filterByTags(this.connectedStrategies, this.connectedSelectedTags);
  }

  get suitableStrategiesFiltered(): StrategiesByTag {
    return filterByTags(this.suitableStrategies, this.suitableSelectedTags);
  }

  get otherStrategiesFiltered(): StrategiesByTag {
    return filterByTags(this.otherStrategies, this.otherSelectedTags);
  }

  get connectedSelectedAll(): boolean {
    return this.connectedSelectedTags.size === 0;
  }

  get suitableSelectedAll(): boolean {
    return this.suitableSelectedTags.size === 0;
  }

  get otherSelectedAll(): boolean {
    return this.otherSelectedTags.size === 0;
  }
}
