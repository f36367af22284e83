import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import type { Values } from '~/platform/record';
import type { Changes } from '~/platform/state_holder';
import { isAnswered, orLost } from '~/trading_app/core/common/is_answered';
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

/** The fields that the states of all pages for money share. */
export const moneyFields = {
  isLoading: value(false),
  /** What the page needs could not be loaded: an error stands in its place. */
  isFailed: value(false),
  /** The money of the chosen account is not known yet. */
  isReloading: value(false),
  isRunning: value(false),
  /** The operation has ended. Stays false where the client confirms it with a code: that page reports the end. */
  isDone: value(false),
  /** No answer came: nobody knows whether the money has moved. */
  isUnanswered: value(false),
  /** Why the operation failed. */
  error: value(''),
  /** Told once: the client has been sent a code to confirm the operation. */
  confirmation: value<SmsConfirmation | null>(null),
  /** Told once: a strategy needs the money. */
  exceededLimit: value<ExceededLimit | null>(null),
};

type MoneyFields = Values<typeof moneyFields>;

export interface MoneyState extends MoneyFields {
  copyWith(changes: Partial<MoneyFields>): this;
  /** The client has entered all that the operation needs. */
  readonly isEnabled: boolean;
}

/** How a request that moves money has ended, unless it was refused. */
interface Moved {
  readonly isHeard: boolean;
}

/** Moves money as the page showed it when the button was pressed. A double tap moves it only once. */
export abstract class MoneyCubit<S extends MoneyState> extends SessionCubit<S> {
  /** The latest load of all that the page needs. An operation waits for it. */
  private renewal: Promise<unknown> = Promise.resolve();
  private readonly isSignedIn = SessionEnd.watch();

  constructor(first: S) {
    super(first);
    this.listen(settled, () => this.refreshNext());
  }

  /** Loads what the page needs, also as the retry after a failure. An earlier load no longer counts. */
  async get(): Promise<void> {
    this.tell({ isLoading: true, isFailed: false });
    this.renewal = this.launch(this.load(), { load: 'all', resultData: () => this.tell({ isLoading: false }) });
    await this.renewal;
  }

  /**
   * Reloads accounts, balances and rates, which may be stale after hours away. What is shown stays until they come, and
   * also where they do not.
   */
  refresh(): void {
    // After a sign-out, the page would ask for the former client's money with the next client's token.
    if (!this.isSignedIn()) return;
    const { isLoading, isReloading, isFailed } = this.state;
    const accounts = this.launch(sl(HomeRepository).getAccounts(), {
      load: 'accounts',
      resultData: (loaded) =>
        this.follow((account) => loaded.find(({ accountId }) => accountId === account.accountId) ?? account),
    });
    this.renewal = Promise.all([accounts, isFailed || isLoading ? this.get() : this.load(!isReloading)]);
  }

  /**
   * Refreshes for news of the client's money, after the load that is under way: while an account trades, a load that
   * began anew each time would never end.
   */
  async refreshNext(): Promise<void> {
    const { renewal } = this;
    await renewal;
    // A load that began meanwhile has the news.
    if (!this.isClosed && this.renewal === renewal) this.refresh();
  }

  /** Loads what the page needs. `isQuiet` shows neither a loader nor an error, since the page has older data. */
  protected abstract load(isQuiet?: boolean): Promise<unknown>;

  /** Replaces the accounts in the state by their reloaded versions, which `present` finds. */
  protected follow(_present: (account: AccountModel) => AccountModel): void {}

  /** Whether the operation may still begin after the refresh for which it has waited. */
  protected get canBegin(): boolean {
    return this.state.isEnabled;
  }

  /** Loads what belongs to the chosen account. Ignores a late answer for another one. */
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
        // Balances and rates on the page may be stale while a refresh is under way.
        await this.renewal;
        // Another one may have waited for that (`refreshNext`).
        await this.renewal;
        if (lasts() && !this.isClosed && this.canBegin) await operation();
        if (this.state.error !== '') this.refresh();
      } finally {
        this.tell({ isRunning: false });
      }
    });
  }

  /** One step of an operation. If it fails, or the client signs out, the next step does not begin. */
  protected step<T>(request: Promise<T>, resultData: (result: T) => unknown): Promise<T | undefined> {
    return this.launch(request, { resultData, errorData: (error) => this.fail(error) });
  }

  /** Reloads after a refusal, and again once no server is stale: another device may have moved the money. */
  private async orRefresh(request: Promise<unknown>): Promise<unknown> {
    try {
      return await request;
    } catch (failure) {
      this.refresh();
      tellChange();
      throw failure;
    }
  }

  /** Clears the error first: an equal state is not emitted, so the same error would not show twice. */
  protected fail(error: string): void {
    this.tell({ error: '' });
    this.tell({ error });
  }

  /** Runs `next` unless a strategy needs the money. */
  protected async withinLimit(given: CheckPortfolioWithdrawalLimitParams, next: () => Promise<unknown>): Promise<void> {
    const limit = await this.step(sl(CheckPortfolioWithdrawalLimitUseCase).execute(given), (exceededLimit) =>
      this.tellOnce({ exceededLimit } as Changes<S>),
    );
    if (limit === null) await next();
  }

  /**
   * Requests a code with which the client confirms `next`. That has to end with `move`, since `MoneyForm` reports how it
   * has ended: the types refuse anything else.
   */
  protected confirm(sendCode: () => Promise<string>, next: (code: Confirmation) => Promise<Moved>): Promise<unknown> {
    return this.step(
      SmsConfirmation.begin(sendCode, (code) => this.orRefresh(next(code))),
      (confirmation) => this.tellOnce({ confirmation } as Changes<S>),
    );
  }

  /** Waits for the request that moves the money. A lost answer is no failure here: a retry could move it twice. */
  protected async move(request: Promise<unknown>): Promise<Moved> {
    const isHeard = await isAnswered(orLost(request));
    this.tell({ isUnanswered: !isHeard });
    return { isHeard };
  }

  private tell(changes: Partial<MoneyFields>): void {
    this.emit(this.state.copyWith(changes));
  }
}
