import type { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import type { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import { StrategyRequest } from '~/trading_app/modules/strategy/data/models/strategy_request';

const FEW = 3;

export class MarketState extends record('MarketState', {
  /** Nothing has arrived yet. */
  isLoading: value(true),
  upsOfTheDay: value<readonly SymbolSnapshotModel[]>([]),
  biddingLeaders: value<readonly SymbolSnapshotModel[]>([]),
  strategies: value<readonly StrategyModel[]>([]),
}) {}

/** What gains and what trades most today, and the strategies that promise most: a few of each. */
export class MarketBloc extends SessionCubit<MarketState> {
  private readonly api = sl(MainApiService);

  constructor() {
    super(new MarketState());
    const request = new StrategyRequest({ pagination: true, pageSize: FEW, orderBy: 'apr' });
    this.load(this.leadersBy('changepct desc'), (upsOfTheDay) => this.change({ upsOfTheDay }));
    this.load(this.leadersBy('volume desc'), (biddingLeaders) => this.change({ biddingLeaders }));
    this.load(this.api.getAvailableStrategies(request), (strategies) => this.change({ strategies }));
  }

  private leadersBy(orderBy: string): Promise<readonly SymbolSnapshotModel[]> {
    const { market } = sl(AppRemoteConfig);
    return this.api.getSymbolSnapshots({ market, orderBy, pageSize: FEW, pagination: true });
  }

  private load<T>(request: Promise<T>, resultData: (result: T) => void): void {
    void this.launch(request, { resultData, loading: (isLoading) => isLoading || this.change({ isLoading }) });
  }
}
