import { catchError, EMPTY, map, merge, Subscription } from 'rxjs';
import type { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import type { SignalModel } from '~/core/src/common/data/models/signal/signal_model';
import type { SymbolModel } from '~/core/src/common/data/models/symbol/symbol';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { Cubit } from '~/platform/state_holder';
import { ideaLoads } from '~/trading_app/modules/strategy/domain/use_cases/get_invest_idea_signals_use_case';
import { SymbolRepository } from '~/trading_app/quenna_invest/modules/market/common/symbol_repository';

export class InvestIdeaCardState extends record('InvestIdeaCardState', {
  /** Neither `symbol` nor `snapshot` is there yet, and one may still come. */
  isSymbolLoading: value(false),
  symbol: value<SymbolModel | null>(null),
  snapshot: value<SymbolSnapshotModel | null>(null),
}) {}

/** Loads the instrument of an idea. Failures are ignored: the idea is shown without it. */
export class InvestIdeaCardCubit extends Cubit<InvestIdeaCardState> {
  private loading = Subscription.EMPTY;

  constructor(private readonly signal: SignalModel) {
    super(new InvestIdeaCardState());
    this.load();
    // The page keeps this card when it loads its ideas again.
    this.listen(ideaLoads, () => {
      if (this.state.symbol === null || this.state.snapshot === null) this.load();
    });
  }

  /** Also reloads the price, which may be of yesterday, when the details open. Only the first load shows a loader. */
  load(): void {
    const { symbol: code } = this.signal;
    const { symbol, snapshot } = this.state;
    if (code === null || !this.loading.closed) return;
    this.change({ isSymbolLoading: symbol === null && snapshot === null });
    const repository = sl(SymbolRepository);
    const found = merge(
      repository.getSymbol(code).pipe(
        map((symbol) => ({ symbol })),
        catchError(() => EMPTY),
      ),
      repository.getSymbolSnapshot(code).pipe(
        map((snapshot) => ({ snapshot })),
        catchError(() => EMPTY),
      ),
    );
    this.loading = found.subscribe({
      next: (changes) => this.change({ ...changes, isSymbolLoading: false }),
      complete: () => this.change({ isSymbolLoading: false }),
    });
  }

  override close(): void {
    this.loading.unsubscribe();
    super.close();
  }
}
