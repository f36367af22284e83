import { launch } from '~/core/src/common/config/mixins/worker_mixin';
import type { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import { WebsocketRequest } from '~/core/src/common/data/models/websocket/websocket_request';
import { WebsocketService } from '~/core/src/common/data/network/services/websocket_service';
import type { RecordKind } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { Cubit } from '~/platform/state_holder';
import { StrategyRequest } from '~/trading_app/modules/strategy/data/models/strategy_request';
import { WsStrategyModel } from '~/trading_app/modules/strategy/data/models/ws_strategy_model';
import { StrategyRepository } from '~/trading_app/modules/strategy/data/repository/strategy_repository';
import { GetInvestProfileUseCase } from '~/trading_app/modules/strategy/domain/use_cases/get_invest_profile_use_case';
import {
  getVelkorPortfolioTags,
  type VelkorStrategyTag,
} from '~/trading_app/quenna_invest/modules/home/common/velkor_strategy_tag';
import { WsUserRiskChangedModel } from '~/trading_app/quenna_invest/modules/home/data/ws_user_risk_changed_model';
import { type ListType, type StrategiesByTag, type TagSet, VelkorStrategiesState } from './velkor_strategies_state';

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

function filterByTags(strategies: StrategiesByTag, selected: TagSet): StrategiesByTag {
  return selected.size === 0 ? strategies : new Map([...strategies].filter(([tag]) => selected.has(tag)));
}

/** The strategies that the client can choose from. What is there stays until something newer has arrived. */
export class VelkorStrategiesCubit extends Cubit<VelkorStrategiesState> {
  private readonly repository = sl(StrategyRepository);
  private readonly getInvestProfile = sl(GetInvestProfileUseCase);
  private readonly connections: readonly { disconnect(): void }[];
  /** Counts the loads, each of which makes the answers to older ones worthless. */
  private generation = 0;

  constructor() {
    super(new VelkorStrategiesState());
    void this.get();
    this.connections = [
      // The broker has followed or left a strategy as the client asked.
      this.connectWs('CommandStatusChanged', WsStrategyModel, ({ command }) => command?.status === 'Completed'),
      this.connectWs('UserRiskChanged', WsUserRiskChangedModel, ({ user }) => user !== null),
    ];
  }

  async get(): Promise<void> {
    const generation = ++this.generation;
    const isCurrent = () => generation === this.generation && !this.isClosed;
    const change = (changes: Partial<VelkorStrategiesState>) => {
      if (isCurrent()) this.emit(this.state.copyWith(changes));
    };
    const errorData = (message: string) => change({ status: 'error', message });

    change({ status: 'loading' });
    let riskProfile: number | null = null;
    await launch(this.getInvestProfile.execute(), {
      resultData: ({ riskProfileId }) => {
        riskProfile = riskProfileId;
      },
    });
    if (!isCurrent()) return;
    await launch(this.repository.getPortfolios(), {
      resultData: (portfolios) => {
        if (!isCurrent()) return;
        change({ portfolios, status: 'success' });
        void launch(this.repository.getAvailableStrategies(new StrategyRequest({ pagination: false })), {
          resultData: (strategies) => change(this.arrange(strategies, riskProfile)),
          errorData,
        });
      },
      errorData,
    });
  }

  toggleTag(type: ListType, tag: VelkorStrategyTag): void {
    const selected = new Set(this.state[`${type}SelectedTags`]);
    if (!selected.delete(tag)) selected.add(tag);
    this.select(type, selected);
  }

  setSelectedAll(type: ListType): void {
    this.select(type, new Set());
  }

  override close(): void {
    for (const connection of this.connections) connection.disconnect();
    super.close();
  }

  private select(type: ListType, selected: TagSet): void {
    this.emit(
      this.state.copyWith({
        [`${type}SelectedTags`]: selected,
        [`${type}SelectedAll`]: selected.size === 0,
        [`${type}StrategiesFiltered`]: filterByTags(this.state[`${type}Strategies`], selected),
      }),
    );
  }

  /** Without a risk profile every strategy suits. */
  private arrange(strategies: readonly StrategyModel[], riskProfile: number | null): Partial<VelkorStrategiesState> {
    const { portfolios, connectedSelectedTags, suitableSelectedTags, otherSelectedTags } = this.state;
    const followed = new Set(portfolios.map(({ strategyId }) => strategyId));
    const listOf = ({ strategyId, riskLevelId }: StrategyModel): ListType => {
      if (followed.has(strategyId)) return 'connected';
      return riskProfile === null || riskLevelId <= riskProfile ? 'suitable' : 'other';
    };
    const grouped = (type: ListType) => groupStrategies(strategies.filter((strategy) => listOf(strategy) === type));
    const connected = grouped('connected');
    const suitable = grouped('suitable');
    const other = grouped('other');
    return {
      connectedStrategies: connected,
      connectedStrategiesFiltered: filterByTags(connected, connectedSelectedTags),
      suitableStrategies: suitable,
      suitableStrategiesFiltered: filterByTags(suitable, suitableSelectedTags),
      otherStrategies: other,
      otherStrategiesFiltered: filterByTags(other, otherSelectedTags),
      tags: new Set([...connected.keys(), ...suitable.keys(), ...other.keys()]),
      connectedTags: new Set(connected.keys()),
      suitableTags: new Set(suitable.keys()),
      otherTags: new Set(other.keys()),
    };
  }

  /** Loads anew with every message of a channel that changes what is shown. */
  private connectWs<T>(channel: string, kind: RecordKind<T>, isNews: (message: T) => boolean): WebsocketService<T> {
    const service = new WebsocketService({ callback: (json) => kind.fromJson(json) as T, showLogs: true });
    service.getStream().subscribe((message) => {
      if (isNews(message)) void this.get();
    });
    service.addEvent(new WebsocketRequest({ event: 'subscribe', channels: [channel], result: true }));
    void service.connectWS();
    return service;
  }
}
