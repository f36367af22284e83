import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import type { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import type { SymbolModel } from '~/core/src/common/data/models/symbol/symbol';
import { sl } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import { LiveQuotes } from '~/trading_app/modules/market/common/live_quotes';
import { OrderFollower } from '~/trading_app/modules/market/common/order_follower';
import type { ProcessType } from '~/trading_app/modules/market/domain/process_type';
import { type SymbolOrderType, SymbolProcessState } from './symbol_process_state';

/** How long the broker has to tell how an order ended, in milliseconds. */
const LONGEST_EXECUTION = 5000;

export interface SymbolProcessArgs {
  /** The client's; they are loaded where there are none. */
  readonly accounts: readonly AccountModel[];
  readonly symbol: SymbolModel;
  readonly snapshot: SymbolSnapshotModel;
  readonly type: ProcessType;
  /** The account to begin with. */
  readonly accountId?: Id | null;
}

/** Composes an order, sends it, and follows it to its end. */
export class SymbolProcessBloc extends SessionCubit<SymbolProcessState> {
  private readonly repository = sl(HomeRepository);
  private readonly orders = new OrderFollower();

  constructor({ accounts, symbol, snapshot, type, accountId = null }: SymbolProcessArgs) {
    super(new SymbolProcessState({ symbol, snapshot, processType: type }));
    this.listen(sl(LiveQuotes).of(symbol.id), (quote) => this.change({ snapshot: this.state.snapshot.merge(quote) }));
    if (accounts.length > 0) this.choose(accounts, accountId);
    else void this.launch(this.repository.getAccounts(), { resultData: (loaded) => this.choose(loaded, accountId) });
  }

  setAmountText(amountText: string): void {
    this.change({ amountText });
  }

  setPriceText(priceText: string): void {
    this.change({ priceText });
  }

  onChanged(orderType: SymbolOrderType): void {
    this.change({ orderType });
  }

  setAccount(selectedAccount: AccountModel): void {
    this.change({ selectedAccount });
  }

  /** Sends the order that the client has confirmed, and again only where the request itself was refused. */
  async send(): Promise<void> {
    await this.once('send', async () => {
      const { order, outcome } = this.state;
      if (order === null || outcome !== null) return;
      await this.launch(this.orders.send(order, LONGEST_EXECUTION), {
        loading: (isLoading) => this.change({ isLoading }),
        resultData: (outcome) => this.change({ outcome }),
        errorDataWithCode: (error) => this.tellOnce({ error }),
      });
    });
  }

  override close(): void {
    this.orders.close();
    super.close();
  }

  /** An account that cannot trade the instrument is not offered, and so not chosen either. */
  private choose(accounts: readonly AccountModel[], accountId: Id | null): void {
    const { filteredAccounts: offered } = this.state.copyWith({ accounts });
    const selectedAccount = offered.find((account) => account.accountId === accountId) ?? offered[0] ?? null;
    this.change({ accounts, selectedAccount });
  }
}
