import { CoreL10n } from '~/core/generated/l10n';
import { ShownError } from '~/core/src/common/config/launch';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { XResponse } from '~/core/src/extensions/response_extension';
import { HttpFailure } from '~/platform/http/client';
import { sl } from '~/platform/locator';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import {
  type Confirmation,
  SmsConfirmation,
} from '~/trading_app/quenna_invest/modules/money/confirmation/sms_confirmation';
import type { Requisite } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/client_model';
import {
  type CurrencyAsset,
  chosenAmong,
} from '~/trading_app/quenna_invest/modules/withdrawal/data/models/currency_asset';
import { MoneyTransferWithdraw } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/money_transfer';
import { CheckPortfolioWithdrawalLimitUseCase } from '~/trading_app/quenna_invest/modules/withdrawal/domain/use_cases/check_portfolio_withdrawal_limit_use_case';
import {
  GetUserClientUseCase,
  MakeTransferUseCase,
  WithdrawalConfirmationUseCase,
  WithdrawCurrenciesUseCase,
} from '~/trading_app/quenna_invest/modules/withdrawal/domain/use_cases/withdrawal_use_cases';
import { WithdrawalState } from './withdrawal_state';

interface AccountChoice {
  readonly accounts: readonly AccountModel[];
  readonly selectedAccount: AccountModel;
}

/** Begins with the account that the client came from, if there is something on it. */
function firstState({ accounts: all, selectedAccount: asked }: AccountChoice): WithdrawalState {
  const accounts = all.filter(({ value }) => value);
  const selectedAccount = accounts.find(({ accountId }) => accountId === asked.accountId) ?? accounts[0] ?? asked;
  return new WithdrawalState({ accounts, selectedAccount });
}

/** Says in the client's words that there is not enough. */
async function namingShortage<T>(request: Promise<T>): Promise<T> {
  try {
    return await request;
  } catch (failure) {
    const type = failure instanceof HttpFailure && failure.answer && XResponse.parsedResponseType(failure.answer);
    if (type && type.toLowerCase() === 'insufficientfunds') throw new ShownError(CoreL10n.current.insufficientFunds);
    throw failure;
  }
}

/** Sends money from an account to one of the client's bank accounts. */
export class WithdrawalCubit extends SessionCubit<WithdrawalState> {
  private readonly getCurrencies = sl(WithdrawCurrenciesUseCase);
  private readonly getClient = sl(GetUserClientUseCase);
  private readonly sendCode = sl(WithdrawalConfirmationUseCase);
  private readonly makeTransfer = sl(MakeTransferUseCase);
  private checkLimit = sl(CheckPortfolioWithdrawalLimitUseCase);

  constructor(choice: AccountChoice) {
    super(firstState(choice));
    void this.get();
  }

  /** What the page needs. It can be asked for again when it could not be had. */
  async get(): Promise<void> {
    if (this.state.accounts.length === 0) return;
    this.change({ isLoading: true, isFailed: false });
    await Promise.all([this.loadCurrencies(), this.refreshRequisites()]);
    this.change({ isLoading: false });
  }

  async refreshRequisites(): Promise<void> {
    await this.launch(this.getClient.execute(), {
      load: 'client',
      resultData: (client) => this.choose({ client }),
      errorData: () => this.change({ isFailed: true }),
    });
  }

  onChangeAccount(index: number): void {
    const selectedAccount = this.state.accounts[index];
    if (selectedAccount === undefined) return;
    // What the former account has of a currency says nothing about this one.
    const { currencies, currency } = this.state;
    this.choose({
      selectedAccount,
      amount: null,
      currencies: currencies.map(({ unheld }) => unheld),
      currency: currency?.unheld ?? null,
    });
    void this.loadCurrencies();
  }

  /** The chosen one is given up by choosing it again. */
  selectCurrency(currency: CurrencyAsset): void {
    this.choose({ currency: currency.symbol === this.state.currency?.symbol ? null : currency });
  }

  selectRequisite(requisite: Requisite): void {
    this.change({ selectedRequisite: requisite.equals(this.state.selectedRequisite) ? null : requisite });
  }

  setAmount(amount: number | null): void {
    this.change({ amount, error: '' });
  }

  /** Has the code sent with which exactly this withdrawal is confirmed. */
  async run(): Promise<void> {
    const { selectedAccount: account, currency, selectedRequisite, amount, isEnabled } = this.state;
    const { account: portfolioCode } = account;
    if (!isEnabled || !currency?.symbol || !selectedRequisite || !amount || !portfolioCode) return;
    const money = { amount, currencyId: currency.symbol, portfolioCode };
    const { externalRequisiteId: requisiteId } = selectedRequisite;
    const withdraw = (confirmation: Confirmation) =>
      this.makeTransfer.execute(new MoneyTransferWithdraw({ ...money, requisiteId, ...confirmation }));

    await this.once('withdraw', async () => {
      this.change({ isRunning: true, error: '' });
      const errorData = (error: string) => this.change({ error });
      const limit = await this.launch(this.checkLimit.execute({ account, amount, currency: money.currencyId }), {
        resultData: (exceededLimit) => this.change({ exceededLimit }),
        errorData,
      });
      if (limit === null) {
        const sending = SmsConfirmation.begin(
          () => namingShortage(this.sendCode.execute()),
          (confirmation) => namingShortage(withdraw(confirmation)),
        );
        await this.launch(sending, { resultData: (confirmation) => this.change({ confirmation }), errorData });
      }
      this.change({ isRunning: false, confirmation: null, exceededLimit: null });
    });
  }

  /** The client was where strategies are left. */
  forgetLimit(): void {
    this.checkLimit = sl(CheckPortfolioWithdrawalLimitUseCase);
  }

  private async loadCurrencies(): Promise<void> {
    const { account } = this.state.selectedAccount;
    if (!account) return;
    await this.launch(this.getCurrencies.execute(account), {
      load: 'currencies',
      loading: (isReloading) => this.change({ isReloading }),
      resultData: (assets) => {
        const currencies = assets.filter(({ isCurrency }) => isCurrency);
        this.choose({ currencies, currency: chosenAmong(currencies, this.state.currency) });
      },
      errorData: () => this.change({ isFailed: true }),
    });
  }

  /** A bank account stays chosen for as long as it is there and takes the chosen currency. */
  private choose(changes: Parameters<WithdrawalState['copyWith']>[0]): void {
    const state = this.state.copyWith(changes);
    const chosenId = state.selectedRequisite?.externalRequisiteId;
    const selectedRequisite = state.requisites.find((saved) => saved.externalRequisiteId === chosenId) ?? null;
    this.emit(state.copyWith({ selectedRequisite }));
  }
}
