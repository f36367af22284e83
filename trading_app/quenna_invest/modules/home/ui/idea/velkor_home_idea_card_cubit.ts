import { Subscription } from 'rxjs';
import type { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import type { SignalModel } from '~/core/src/common/data/models/signal/signal_model';
import type { SymbolModel } from '~/core/src/common/data/models/symbol/symbol';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { Cubit } from '~/platform/state_holder';
import { SymbolRepository } from '~/trading_app/quenna_invest/modules/market/common/symbol_repository';

export class VelkorHomeIdeaCardState extends record('VelkorHomeIdeaCardState', {
  symbol: value<SymbolModel | null>(null),
  snapshot: value<SymbolSnapshotModel | null>(null),
}) {}

/** What is known of the instrument that an idea is about. The idea is worth showing without it. */
export class VelkorHomeIdeaCardCubit extends Cubit<VelkorHomeIdeaCardState> {
  private readonly subscriptions = new Subscription();

  constructor({ symbol: code }: SignalModel) {
    super(new VelkorHomeIdeaCardState());
    if (code === null) return;
    const repository = sl(SymbolRepository);
    const error = () => {};
    this.subscriptions.add(repository.getSymbol(code).subscribe({ next: (symbol) => this.change({ symbol }), error }));
    this.subscriptions.add(
      repository.getSymbolSnapshot(code).subscribe({ next: (snapshot) => this.change({ snapshot }), error }),
    );
  }

  override close(): void {
    this.subscriptions.unsubscribe();
    super.close();
  }
}
