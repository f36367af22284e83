import type { StateStatus } from '~/core/src/common/config/enums/state_status';
import type { PortfolioModel } from '~/core/src/common/data/models/portfolio/portfolio_model';
import type { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import { value } from '~/platform/fields';
import { record } from '~/platform/record';
import type { VelkorStrategyTag } from '~/trading_app/quenna_invest/modules/home/common/velkor_strategy_tag';

/** Strategies that the client follows, those that suit their risk profile, and the rest. */
export type ListType = 'connected' | 'suitable' | 'other';

export type TagSet = ReadonlySet<VelkorStrategyTag>;
/** A strategy with several tags is under each of them. */
export type StrategiesByTag = ReadonlyMap<VelkorStrategyTag, readonly StrategyModel[]>;

const strategies = () => value<StrategiesByTag>(new Map());
const tags = () => value<TagSet>(new Set());

export class VelkorStrategiesState extends record('VelkorStrategiesState', {
  status: value<StateStatus>('initial'),
  /** Why the latest load that failed did so. */
  message: value(''),
  /** One for each account that follows a strategy. */
  portfolios: value<readonly PortfolioModel[]>([]),
  connectedStrategies: strategies(),
  /** Those with a selected tag, or all while none is selected; likewise below. */
  connectedStrategiesFiltered: strategies(),
  suitableStrategies: strategies(),
  suitableStrategiesFiltered: strategies(),
  otherStrategies: strategies(),
  otherStrategiesFiltered: strategies(),
  /** Of all lists. */
  tags: tags(),
  connectedTags: tags(),
  suitableTags: tags(),
  otherTags: tags(),
  connectedSelectedTags: tags(),
  suitableSelectedTags: tags(),
  otherSelectedTags: tags(),
  connectedSelectedAll: value(true),
  suitableSelectedAll: value(true),
  otherSelectedAll: value(true),
}) {}
