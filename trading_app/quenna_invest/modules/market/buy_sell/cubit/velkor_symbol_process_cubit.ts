import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import type { AgreementModel } from '~/core/src/common/data/models/agreement/agreement_model';
import type { OrderRequest } from '~/core/src/common/data/models/order/order_request';
import type { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import type { SymbolModel } from '~/core/src/common/data/models/symbol/symbol';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { XNum } from '~/core/src/extensions/num_extension';
import { HttpFailure } from '~/platform/http/client';
import { lifecycleChanges } from '~/platform/lifecycle';
import { sl } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { steadyNow } from '~/platform/steady_clock';
import { within } from '~/platform/within';
import { type CommandOutcome, hasSleptSince } from '~/trading_app/core/common/command_follower';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';
import { LiveQuotes } from '~/trading_app/modules/market/common/live_quotes';
import { OrderFollower } from '~/trading_app/modules/market/common/order_follower';
import type { ProcessType } from '~/trading_app/modules/market/domain/process_type';
import { withNewMargin } from '~/trading_app/modules/strategy/domain/margin_trading';
import { accountsWith } from '~/trading_app/quenna_invest/modules/money/accounts_with';
import { type VelkorSymbolOrderType, VelkorSymbolProcessState } from './velkor_symbol_process_state';

// In milliseconds.
const TYPING = 400;
const ESTIMATED_EVERY = 5000;
const LONGEST_EXECUTION = 10_000;
/** How long an order waits for a new estimate. After that, the last one decides: the broker may still take orders. */
const LONGEST_ESTIMATE = 5000;

interface OpenedWith {
  readonly symbol: SymbolModel;
  readonly snapshot: SymbolSnapshotModel;
  readonly type: ProcessType;
  /** The account to begin with. */
  readonly accountId: Id | null;
}

function isMarginEnabledFor(account: AccountModel | null, agreements: readonly AgreementModel[]): boolean {
  const agreement = agreements.find(({ agreementId }) => agreementId === account?.agreementId);
  return agreement?.isMarginEnabled === true || withNewMargin.has(account?.agreementId ?? null);
}

/** Composes an order with the price of the moment, sends it, and follows it to its end. */
export class VelkorSymbolProcessCubit extends SessionCubit<VelkorSymbolProcessState> {
  private readonly mainApi = sl(MainApiService);
  private readonly repository = sl(HomeRepository);
  private readonly orders = new OrderFollower();
  private readonly firstAccountId: Id | null;
  private typing: ReturnType<typeof setTimeout> | undefined;
  private estimating: ReturnType<typeof setInterval> | undefined;

  constructor({ symbol, snapshot, type, accountId }: OpenedWith) {
    super(new VelkorSymbolProcessState({ symbol, snapshot, processType: type }));
    this.firstAccountId = accountId;
    this.listen(lifecycleChanges, (change) => {
      this.stopEstimating();
      if (change === 'resumed') this.keepEstimating();
    });
    this.listen(sl(LiveQuotes).of(symbol.id), (quote) =>
      this.amend((state) => state.copyWith({ snapshot: state.snapshot.merge(quote) })),
    );
    this.refresh();
  }

  /** Loads what an order depends on, and chooses an account that can trade the instrument. */
  async init(): Promise<void> {
    const { symbol, accounts } = this.state;
    const { id } = symbol;
    const isKnown = accounts.length > 0 || this.state.selectedAccount !== null;
    this.change({ hasFailed: false });
    // The stream keeps the accounts up to date. Loading them all again takes hundreds of kilobytes for each order.
    const { accounts: shown } = sl(BriefcaseBloc).state;
    const request = Promise.all([
      isKnown || shown.length === 0 ? this.repository.getAccounts() : shown,
      this.mainApi.getUserAgreements(),
      id ? this.mainApi.getSymbol(id) : symbol,
    ]);
    await this.launch(request, {
      load: 'accounts',
      loading: (isLoading) => this.change({ isLoading: isLoading && !isKnown }),
      resultData: ([accounts, agreements, symbol]) => {
        const { selectedAccount: chosen } = this.state;
        const trading = accounts.filter((account) => account.tradesOn(symbol.marketName));
        // The lots are typed for the chosen account: no reload replaces it.
        const eligibleAccounts = chosen === null ? trading : accountsWith(chosen, trading);
        const chosenId = chosen?.accountId ?? this.firstAccountId;
        const selectedAccount =
          eligibleAccounts.find(({ accountId }) => accountId === chosenId) ?? eligibleAccounts[0] ?? null;
        const isMarginEnabled = isMarginEnabledFor(selectedAccount, agreements);
        this.change({ accounts, eligibleAccounts, agreements, symbol, selectedAccount, isMarginEnabled });
        this.keepEstimating();
      },
      errorData: () => this.change({ hasFailed: !isKnown }),
    });
  }

  /** Reloads everything without a loader. */
  refresh(): void {
    this.refreshPrice();
    void this.init();
  }

  /** Loads the price: the one at hand may be days old, and the stream tells none until the next trade. */
  private refreshPrice(): void {
    const { id } = this.state.symbol;
    if (!id) return;
    void this.launch(this.mainApi.getSnapshot(id), {
      load: 'snapshot',
      resultData: (snapshot) => this.change({ snapshot }),
    });
  }

  setAmountText(amountText: string): void {
    this.change({ amountText });
    this.estimate(TYPING);
  }

  setPriceText(priceText: string): void {
    this.change({ priceText, estimate: null });
    this.estimate(TYPING);
  }

  /** A limit begins at the price of the moment. */
  setOrderType(orderType: VelkorSymbolOrderType): void {
    const { snapshot, limitSign, priceText } = this.state;
    const isMissing = orderType === 'limit' && priceText === '' && snapshot.price !== null;
    const price = isMissing ? XNum.moneyFormat(snapshot.price ?? 0, { currency: limitSign }) : priceText;
    this.change({ orderType, priceText: price, estimate: null });
    this.estimate(TYPING);
  }

  setAccount(selectedAccount: AccountModel): void {
    const isMarginEnabled = isMarginEnabledFor(selectedAccount, this.state.agreements);
    this.change({ selectedAccount, isMarginEnabled, estimate: null });
    this.estimate(TYPING);
  }

  /** For a client who has just connected margin trading. */
  async refreshAgreements(): Promise<void> {
    this.takeAgreements(this.state.agreements);
    this.estimate();
    await this.launch(this.mainApi.getUserAgreements(), {
      load: 'agreements',
      resultData: (agreements) => this.takeAgreements(agreements),
    });
  }

  private takeAgreements(agreements: readonly AgreementModel[]): void {
    this.change({ agreements, isMarginEnabled: isMarginEnabledFor(this.state.selectedAccount, agreements) });
  }

  /**
   * Sends what the client has confirmed. Nothing more goes out until they have read how that ended. Unless they have
   * agreed to borrow, an order that needs credit by now is not sent. Nor is one during whose last check the phone slept:
   * the client can confirm it again, at the new price.
   */
  async submit({ mayBorrow }: { mayBorrow: boolean }): Promise<void> {
    await this.once('submit', async () => {
      const { order, submissionStatus } = this.state;
      if (order === null || submissionStatus !== 'initial') return;
      this.change({ submissionStatus: 'loading', errorMessage: '' });
      const agreedAt = steadyNow();
      const send = async () => {
        if (!mayBorrow && (await this.needsCredit(order))) return null;
        if (hasSleptSince(agreedAt)) return null;
        return this.orders.send(order, LONGEST_EXECUTION);
      };
      await this.launch(send(), {
        resultData: (outcome) => (outcome === null ? this.clearSubmissionState() : this.finish(outcome)),
        errorData: (errorMessage) => this.change({ submissionStatus: 'error', errorMessage }),
      });
    });
  }

  clearSubmissionState(): void {
    this.change({ submissionStatus: 'initial', errorMessage: '' });
  }

  override close(): void {
    this.stopEstimating();
    this.orders.close();
    super.close();
  }

  /**
   * Whether the order needs borrowed money by now, or may need it: another device may have sold the shares, or spent the
   * money. Without margin trading the broker refuses such an order itself.
   */
  private async needsCredit(order: OrderRequest): Promise<boolean> {
    if (!this.state.isMarginEnabled) return false;
    const asked = SessionEnd.guard(within(LONGEST_ESTIMATE, this.mainApi.estimateOrder(order), null));
    const estimate = await asked.catch((failure) => {
      // Offline, or signed out: the order would not arrive either.
      if (!(failure instanceof HttpFailure && (failure.answer !== null || failure.isUnanswered))) throw failure;
      return null;
    });
    // The broker may take orders even while it cannot estimate them. The last estimate decides then.
    if (estimate === null) this.change({ unestimatedOrder: order });
    else this.change({ estimate, estimatedOrder: order, unestimatedOrder: null });
    return this.state.borrowing !== '';
  }

  private finish(outcome: CommandOutcome): void {
    if (outcome.status === 'refused') this.change({ submissionStatus: 'error', errorMessage: outcome.message });
    else this.change({ submissionStatus: outcome.status === 'completed' ? 'success' : 'timeout' });
  }

  private keepEstimating(): void {
    this.stopEstimating();
    this.estimate();
    this.estimating = setInterval(() => {
      // A new request makes the previous one stale: if answers are slow, none would ever be used.
      if (!this.state.isEstimatingLots) this.estimate();
    }, ESTIMATED_EVERY);
  }

  private stopEstimating(): void {
    clearTimeout(this.typing);
    clearInterval(this.estimating);
  }

  /** Asks what the account can trade at this price, debounced while the client types: `delay` is in milliseconds. */
  private estimate(delay = 0): void {
    clearTimeout(this.typing);
    this.dropLoad('estimate');
    const { order, orderType } = this.state;
    if (order === null || (orderType === 'limit' && order.price <= 0)) {
      this.change({ isEstimatingLots: false });
      return;
    }
    const isTyped = new Promise<void>((resolve) => {
      this.typing = setTimeout(resolve, delay);
    });
    void this.launch(
      isTyped.then(() => this.mainApi.estimateOrder(order)),
      {
        load: 'estimate',
        loading: (isEstimatingLots) => this.change({ isEstimatingLots }),
        resultData: (estimate) => this.change({ estimate, estimatedOrder: order, unestimatedOrder: null }),
        errorData: () => this.change({ unestimatedOrder: order }),
      },
    );
  }
}
