import type { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import type { SignalModel } from '~/core/src/common/data/models/signal/signal_model';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import { GetInvestIdeaSignalsUseCase } from '~/trading_app/modules/strategy/domain/use_cases/get_invest_idea_signals_use_case';
import { FavoritesCubit } from '~/trading_app/quenna_invest/modules/market/common/favorites_cubit';
import { MarketLeadersFilter } from './market_leaders_filter';

const LEADERS = 3;
const IDEAS = 5;

export class VelkorMarketMainState extends record('VelkorMarketMainState', {
  /** The leaders are loading, and there are none to show meanwhile. */
  isLoading: value(true),
  leadersFilter: value<MarketLeadersFilter>('growth'),
  leaders: value<readonly SymbolSnapshotModel[]>([]),
  /** Why there are no leaders. */
  message: value(''),
  investIdeaSignals: value<readonly SignalModel[]>([]),
}) {}

/** The leaders and ideas of the market tab. A reload keeps the old data until the new has come. */
export class VelkorMarketMainCubit extends SessionCubit<VelkorMarketMainState> {
  private readonly api = sl(MainApiService);
  private readonly remoteConfig = sl(AppRemoteConfig);
  private readonly getInvestIdeaSignals = sl(GetInvestIdeaSignalsUseCase);

  constructor() {
    super(new VelkorMarketMainState());
    void this.refresh();
    // Loads the list of favourites ahead: their page can then load the quotes at once.
    void this.launch(sl(FavoritesCubit).load());
  }

  async refresh(): Promise<void> {
    await Promise.all([this.loadLeaders(), this.loadInvestIdeas()]);
  }

  changeLeadersFilter(leadersFilter: MarketLeadersFilter): void {
    if (leadersFilter === this.state.leadersFilter) return;
    this.change({ leadersFilter, leaders: [], isLoading: true });
    void this.loadLeaders();
  }

  /** The retry where the leaders could not be loaded. It also loads the ideas, which show no error themselves. */
  retry(): void {
    this.change({ isLoading: true });
    void this.refresh();
  }

  private async loadLeaders(): Promise<void> {
    const orderBy = MarketLeadersFilter.orderBy(this.state.leadersFilter);
    const { market } = this.remoteConfig;
    await this.launch(this.api.getSymbolSnapshots({ market, orderBy, pageSize: LEADERS, pagination: true }), {
      load: 'leaders',
      resultData: (leaders) => this.change({ leaders, isLoading: false, message: '' }),
      errorData: (message) => this.change({ isLoading: false, message }),
    });
  }

  private async loadInvestIdeas(): Promise<void> {
    await this.launch(this.getInvestIdeaSignals.execute(IDEAS), {
      load: 'ideas',
      resultData: (investIdeaSignals) => this.change({ investIdeaSignals }),
    });
  }
}
