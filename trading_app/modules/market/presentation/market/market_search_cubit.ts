import type { SecurityType } from '~/core/src/common/data/enums/security_type';
import type { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import type { SymbolModel } from '~/core/src/common/data/models/symbol/symbol';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { Debouncer } from '~/platform/debouncer';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';

/** Debounce of the search: how long typing has to pause, in milliseconds. */
const QUIET = 500;

/** What is listed until the client searches: the quotes of a market, or else instruments. */
export interface MarketSearchArgs {
  /** Keeps to instruments of one kind. */
  readonly type?: SecurityType;
  readonly market?: string;
  readonly pageSize?: number;
  readonly orderBy?: string;
}

export class MarketSearchState extends record('MarketSearchState', {
  isLoading: value(false),
  /** Why the latest load failed. */
  message: value<string | null>(null),
  symbols: value<readonly SymbolModel[]>([]),
  /** The quotes of the `symbols`, or those of the market while there are none. */
  snapshots: value<readonly SymbolSnapshotModel[]>([]),
}) {}

/** Finds instruments by a text. */
export class MarketSearchCubit extends SessionCubit<MarketSearchState> {
  private readonly api = sl(MainApiService);
  private readonly typing = new Debouncer(QUIET);
  /** Repeats the latest request. */
  retry = (): void => {};

  constructor(private readonly args: MarketSearchArgs) {
    super(new MarketSearchState());
    this.init();
  }

  onSearch(search: string): void {
    if (search.trim() === '') {
      this.typing.cancel();
      this.init();
      return;
    }
    this.typing.run(() => this.list({ pageSize: 30, orderBy: 'symbolname', search }));
  }

  override close(): void {
    this.typing.cancel();
    super.close();
  }

  private init(): void {
    const { market, orderBy, pageSize } = this.args;
    if (market === undefined) {
      this.list({ pageSize: pageSize ?? 5, orderBy: orderBy ?? 'rating desc', expired: false });
      return;
    }
    const leaders = { market, orderBy: orderBy ?? 'changepct desc', pageSize: pageSize ?? 100, pagination: true };
    this.load(
      () => this.api.getSymbolSnapshots(leaders),
      (snapshots) => this.change({ snapshots, symbols: [] }),
    );
  }

  private list(request: Omit<Parameters<MainApiService['getMarketSymbols']>[0], 'pagination' | 'type'>): void {
    const find = () => this.api.getMarketSymbols({ ...request, pagination: true, type: this.args.type ?? null });
    this.load(find, (symbols) => {
      this.change({ symbols });
      this.searchSnapshots();
    });
  }

  /** Loads a list, and drops the quotes that are still being loaded for the former one. */
  private load<T>(ask: () => Promise<T>, resultData: (list: T) => void): void {
    this.retry = () => this.load(ask, resultData);
    this.dropLoad('quotes');
    this.change({ message: null });
    void this.launch(ask(), {
      load: 'list',
      loading: (isLoading) => this.change({ isLoading }),
      resultData,
      errorData: (message) => this.change({ message }),
    });
  }

  /** Loads the quotes of the listed instruments. */
  private searchSnapshots(): void {
    const ids = this.state.symbols.map(({ id }) => id).join(',');
    if (ids === '') {
      this.change({ snapshots: [] });
      return;
    }
    void this.launch(this.api.getSnapshotsByIds(ids), {
      load: 'quotes',
      resultData: (snapshots) => this.change({ snapshots }),
    });
  }
}
