import { CoreL10n } from '~/core/generated/l10n';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import type { AgreementModel } from '~/core/src/common/data/models/agreement/agreement_model';
import type { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import { SymbolModel } from '~/core/src/common/data/models/symbol/symbol';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { sl } from '~/platform/locator';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { KestorApiService } from '~/trading_app/core/network/api_services/kestor_api_service';
import { LiveQuotes } from '~/trading_app/modules/market/common/live_quotes';
import { VelkorAssetGraphPeriod } from '~/trading_app/modules/market/domain/velkor_asset_graph_period';
import { withNewMargin } from '~/trading_app/modules/strategy/domain/margin_trading';
import { FavoritesCubit } from '~/trading_app/quenna_invest/modules/market/common/favorites_cubit';
import { VelkorAssetDetailsState } from './velkor_asset_details_state';

/** For how many milliseconds an order book counts as new. */
const NEW_FOR = 3000;

interface OpenedWith {
  /** Used where there is no `symbol`. */
  readonly symbolId?: string | undefined;
  readonly symbol?: SymbolModel | undefined;
  readonly snapshot?: SymbolSnapshotModel | undefined;
  readonly account: AccountModel | null;
}

/** Under which name the research provider may know an instrument. */
const researchKeyOf = ({ marketCode, id, symbol }: SymbolModel) => marketCode ?? id ?? symbol;

function isOf(agreement: AgreementModel, account: AccountModel | null): boolean {
  if (account === null) return false;
  if (agreement.agreementId !== null && account.agreementId !== null) {
    return agreement.agreementId === account.agreementId;
  }
  return Boolean(agreement.agreement) && agreement.agreement === account.agreement;
}

function hasMargin({ agreementId, isMarginEnabled }: AgreementModel): boolean {
  return isMarginEnabled === true || withNewMargin.has(agreementId);
}

/** One instrument, with its quote, chart, order book and research. */
export class VelkorAssetDetailsCubit extends SessionCubit<VelkorAssetDetailsState> {
  private readonly mainApi = sl(MainApiService);
  private readonly researchApi = sl(KestorApiService);
  private readonly favorites = sl(FavoritesCubit);
  /** The `id` of the instrument, by which everything but research knows it. */
  private readonly id: string | null;
  private researchKey: string | null = null;
  /** By `performance.now()`. */
  private orderBookAskedAt = 0;

  constructor({ symbolId, symbol = new SymbolModel({ id: symbolId ?? null }), snapshot, account }: OpenedWith) {
    super(new VelkorAssetDetailsState({ symbol, snapshot: snapshot ?? null, account }));
    this.id = symbol.id || null;
    this.listen(sl(LiveQuotes).of(this.id), (quote) =>
      this.amend((state) => state.copyWith({ snapshot: state.snapshot?.merge(quote) ?? quote })),
    );
    this.refresh();
    this.fetchResearch(symbol);
  }

  /** Loads everything again, except research that is already there. */
  refresh(): void {
    // A request for research may have died while the phone slept. Without its key, `fetchSymbol` sends it again.
    if (!this.state.isResearchResolved) this.researchKey = null;
    this.fetchSymbol();
    this.fetchSnapshot();
    void this.fetchGraph();
    void this.fetchOrderBook();
    void this.refreshAgreements();
    void this.launch(this.favorites.load(), { errorData: this.emitMessage });
  }

  changeTimeframe(period: VelkorAssetGraphPeriod): void {
    if (period === this.state.selectedTimeframe) return;
    this.change({ selectedTimeframe: period });
    void this.fetchGraph();
  }

  /** Unlike the price, the order book does not follow the market. */
  showOrderBook(): void {
    const isNew = performance.now() < this.orderBookAskedAt + NEW_FOR;
    if (!isNew && !this.state.isOrderBookLoading) void this.fetchOrderBook();
  }

  async fetchOrderBook(): Promise<void> {
    if (this.id === null) return;
    this.orderBookAskedAt = performance.now();
    this.change({ message: '' });
    await this.launch(this.mainApi.getOrderBook(this.id), {
      load: 'orderBook',
      loading: (isOrderBookLoading) => this.change({ isOrderBookLoading }),
      resultData: (orderBook) => orderBook && this.change({ orderBook }),
      errorData: this.emitMessage,
    });
  }

  async refreshAgreements(): Promise<void> {
    if (withNewMargin.has(this.state.account?.agreementId ?? null)) this.change({ hasMarginEnabled: true });
    await this.launch(this.mainApi.getUserAgreements(), {
      load: 'agreements',
      resultData: (agreements) => {
        const own = agreements.filter((agreement) => isOf(agreement, this.state.account));
        const candidates = own.length > 0 ? own : agreements;
        this.change({ hasMarginEnabled: candidates.some(hasMargin), isMarginKnown: true });
      },
      errorData: this.emitMessage,
    });
  }

  /** The star changes once the broker has confirmed it. */
  async toggleFavorite(): Promise<void> {
    const { id, favorites } = this;
    if (id === null) return;
    await this.once('favorite', async () => {
      const change = favorites.state.has(id) ? favorites.remove(id) : favorites.add(id);
      await this.launch(change, { errorData: (errorText) => this.tellOnce({ errorText }) });
    });
  }

  private readonly emitMessage = (message: string): void => this.change({ message });

  private fetchSymbol(): void {
    if (this.id === null) return;
    void this.launch(this.mainApi.getSymbol(this.id), {
      load: 'symbol',
      resultData: (symbol) => {
        this.change({ symbol });
        if (researchKeyOf(symbol) !== this.researchKey) this.fetchResearch(symbol);
      },
      errorData: this.emitMessage,
    });
  }

  private fetchSnapshot(): void {
    if (this.id === null) return;
    void this.launch(this.mainApi.getSnapshot(this.id), {
      load: 'snapshot',
      resultData: (snapshot) => this.change({ snapshot }),
      errorData: this.emitMessage,
    });
  }

  /** The former chart stays where there is none for the new period. */
  private async fetchGraph(): Promise<void> {
    if (this.id === null) return;
    await this.launch(this.mainApi.getHistData(this.id, VelkorAssetGraphPeriod.request(this.state.selectedTimeframe)), {
      load: 'graph',
      loading: (isGraphLoading) => this.change({ isGraphLoading }),
      resultData: (graph) => graph && this.change({ graph }),
    });
  }

  /** An instrument may have no research, which is no failure. */
  private fetchResearch(symbol: SymbolModel): void {
    const key = researchKeyOf(symbol);
    if (!key) {
      this.change({ isResearchResolved: true });
      return;
    }
    this.researchKey = key;
    this.change({ isResearchResolved: false });
    void this.launch(this.researchApi.getResearch(key, CoreL10n.locale), {
      load: 'research',
      loading: (isResearchLoading) => this.change({ isResearchLoading }),
      resultData: (research) => this.change({ isResearchResolved: true, ...(research && { research }) }),
      errorData: () => {
        // Without the key, the next `fetchSymbol` tries again.
        this.researchKey = null;
        this.change({ isResearchResolved: true });
      },
    });
  }
}
