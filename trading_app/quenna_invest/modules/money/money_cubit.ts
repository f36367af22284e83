import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import type { Changes } from '~/platform/state_holder';
import { isAnswered } from '~/trading_app/core/common/is_answered';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { settled, tellChange } from '~/trading_app/core/common/settled';
import {
  type Confirmation,
  SmsConfirmation,
} from '~/trading_app/modules/common/presentation/confirmation/sms_confirmation';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import {
  type CheckPortfolioWithdrawalLimitParams,
  CheckPortfolioWithdrawalLimitUseCase,
  type ExceededLimit,
} from '~/trading_app/quenna_invest/modules/withdrawal/domain/use_cases/check_portfolio_withdrawal_limit_use_case';

/** What the states of all pages that move money have, beside their own. */
export const moneyFields = {
  isLoading: value(false),
  /** Without its data the page has nothing to offer. */
  isFailed: value(false),
  /** Another account was chosen, and its money is not known yet. */
  isReloading: value(false),
  /** The operation is under way … */
  isRunning: value(false),
  /** … and has ended well … */
  isDone: value(false),
  /** … or without an answer: nobody knows whether the money has moved. */
  isUnanswered: value(false),
  /** Why it did not. */
  error: value(''),
  /** Told once: the code is on its way by which the client confirms the operation. */
  confirmation: value<SmsConfirmation | null>(null),
  /** Told once: a strategy needs the money. */
  exceededLimit: value<ExceededLimit | null>(null),
};

class SharedState extends record('SharedState', moneyFields) {}

export interface MoneyState extends SharedState {
  /** All that the operation needs is there. */
  readonly isEnabled: boolean;
}

/** Moves money: once, and just as the page said when the button was pressed. */
export abstract class MoneyCubit<S extends MoneyState> extends SessionCubit<S> {
  private limits: CheckPortfolioWithdrawalLimitUseCase | null = null;
  /** The latest refresh. */
  private renewal: Promise<unknown> = Promise.resolve();
  private readonly renewals = settled.subscribe(() => this.refresh());

  /** Loads what the page needs. It can be asked for again when it could not be had. */
  async get(): Promise<void> {
    this.tell({ isLoading: true, isFailed: false });
    await this.load();
    this.tell({ isLoading: false });
  }

  /**
   * Loads it anew under what is shown, which stays where that fails: nobody should agree to yesterday's rate, or count on
   * what the account had then.
   */
  refresh(): void {
    this.forgetLimit();
    const { isLoading, isReloading, isFailed } = this.state;
    const accounts = this.launch(sl(HomeRepository).getAccounts(), {
      load: 'accounts',
      resultData: (loaded) =>
        this.follow((account) => loaded.find(({ accountId }) => accountId === account.accountId) ?? account),
    });
    this.renewal = Promise.all([accounts, isFailed ? this.get() : this.load(!isLoading && !isReloading)]);
  }

  override close(): void {
    this.renewals.unsubscribe();
    super.close();
  }

  /** For a client who comes back from leaving the strategy that needed the money. */
  forgetLimit(): void {
    this.limits = null;
  }

  /** Where it is quiet the page has all this already, and nobody is told that it comes anew, or does not come. */
  protected abstract load(isQuiet?: boolean): Promise<unknown>;

  /** Puts the accounts of the page as they are now in place of what they were. */
  protected follow(_present: (account: AccountModel) => AccountModel): void {}

  /** Loads what belongs to the chosen account. The answer for one that was chosen before is stale. */
  protected async loadMoney<T>(request: Promise<T>, resultData: (money: T) => unknown, isQuiet = false): Promise<void> {
    await this.launch(request, {
      load: 'money',
      loading: (isReloading) => isQuiet || this.tell({ isReloading }),
      resultData,
      errorData: () => isQuiet || this.tell({ isFailed: true }),
    });
  }

  /** Runs the operation with all its steps, unless it is running or done: a double tap would move the money twice. */
  protected async operate(operation: () => Promise<unknown>): Promise<void> {
    if (this.state.isDone) return;
    const lasts = SessionEnd.watch();
    await this.once('operation', async () => {
      this.tell({ isRunning: true, error: '' });
      try {
        // What the client has agreed to may be of yesterday, and today's on its way.
        await this.renewal;
        if (lasts() && this.state.isEnabled) await operation();
        if (this.state.error !== '') this.refresh();
      } finally {
        this.tell({ isRunning: false });
      }
    });
  }

  /** One step of an operation. After a failure, or for a client who has signed out, there is no next one. */
  protected step<T>(request: Promise<T>, resultData: (result: T) => unknown): Promise<T | undefined> {
    return this.launch(request, { resultData, errorData: (error) => this.fail(error) });
  }

  /** Loads anew where the broker refuses, and again once all servers agree: another device may have moved the money. */
  private async orRefresh(request: Promise<unknown>): Promise<unknown> {
    try {
      return await request;
    } catch (failure) {
      this.refresh();
      tellChange();
      throw failure;
    }
  }

  /** Tells it again, too, when it is the same as before. */
  protected fail(error: string): void {
    this.tell({ error: '' });
    this.tell({ error });
  }

  /** Goes on unless a strategy needs the money. Takes the account as the latest refresh has it. */
  protected async withinLimit(given: CheckPortfolioWithdrawalLimitParams, next: () => Promise<unknown>): Promise<void> {
    this.limits ??= sl(CheckPortfolioWithdrawalLimitUseCase);
    const limit = await this.step(this.limits.execute(given), (exceededLimit) =>
      this.tellOnce({ exceededLimit } as Changes<S>),
    );
    if (limit === null) await next();
  }

  /**
   * Has the code sent with which the client confirms `next`, which has to end the operation: `MoneyForm` then tells them
   * that it went well. It answers with nothing, so that no other `confirm` can stand there.
   */
  protected confirm(sendCode: () => Promise<string>, next: (code: Confirmation) => Promise<void>): Promise<unknown> {
    return this.step(
      SmsConfirmation.begin(sendCode, (code) => this.orRefresh(next(code))),
      (confirmation) => this.tellOnce({ confirmation } as Changes<S>),
    );
  }

  /** Has the money moved. A lost answer is no failure here: the client's retry could move it twice. */
  protected async move(request: Promise<unknown>): Promise<void> {
    this.tell({ isUnanswered: !(await isAnswered(request)) });
  }

  private tell(changes: Parameters<SharedState['copyWith']>[0]): void {
    this.emit(this.state.copyWith(changes));
  }
}
