import { NewsRequest } from '~/core/src/common/data/models/news/news_model';
import type { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import type { SymbolModel } from '~/core/src/common/data/models/symbol/symbol';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { sl } from '~/platform/locator';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { LiveQuotes } from '~/trading_app/modules/market/common/live_quotes';
import { GetInvestProfileUseCase } from '~/trading_app/modules/strategy/domain/use_cases/get_invest_profile_use_case';
import { SymbolGraphPeriod } from './symbol_graph_period';
import { SymbolState } from './symbol_state';

/** One instrument with its price of this moment, and whether the client may trade it. */
export class SymbolCubit extends SessionCubit<SymbolState> {
  private readonly api = sl(MainApiService);
  private readonly getInvestProfile = sl(GetInvestProfileUseCase);

  constructor(symbol: SymbolModel, snapshot: SymbolSnapshotModel | null) {
    super(new SymbolState({ symbol, snapshot }));
    this.listen(sl(LiveQuotes).of(symbol.id), (quote) =>
      this.amend((state) => state.copyWith({ snapshot: state.snapshot?.merge(quote) ?? null })),
    );
    this.init();
  }

  /** Loads everything, and again for a client who has passed tests meanwhile. */
  init(): void {
    const { id } = this.state.symbol;
    if (id === null) return;
    const load = <T>(name: string, request: Promise<T>, resultData: (result: T) => void) =>
      this.launch(request, { load: name, resultData });
    void this.launch(this.api.getSymbol(id), {
      load: 'symbol',
      loading: (isLoading) => this.change({ isLoading }),
      resultData: (symbol) => this.change({ symbol, isKnown: true }),
    });
    void load('snapshot', this.api.getSnapshot(id), (snapshot) => this.change({ snapshot }));
    void load('news', this.api.getNews(id, new NewsRequest()), (news) => this.change({ news }));
    void load('user', this.getInvestProfile.execute(), (user) => this.change({ user }));
    void this.getGraph();
  }

  changeGraph(graphPeriod: SymbolGraphPeriod): void {
    this.change({ graphPeriod, isGraphLoading: false });
    if (!this.state.graphs[graphPeriod]) void this.getGraph();
  }

  /** A chart that arrives late is kept for its own period. */
  private async getGraph(): Promise<void> {
    const { symbol, graphPeriod: period } = this.state;
    if (symbol.id === null) return;
    await this.launch(this.api.getHistData(symbol.id, SymbolGraphPeriod.request(period)), {
      loading: (isGraphLoading) => period === this.state.graphPeriod && this.change({ isGraphLoading }),
      resultData: (graph) => this.change({ graphs: { ...this.state.graphs, [period]: graph } }),
    });
  }
}
