import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { sl } from '~/platform/locator';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import {
  type CurrencyAsset,
  chosenAmong,
} from '~/trading_app/quenna_invest/modules/withdrawal/data/models/currency_asset';
import { MoneyTransferBetweenAccounts } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/money_transfer';
import { CheckPortfolioWithdrawalLimitUseCase } from '~/trading_app/quenna_invest/modules/withdrawal/domain/use_cases/check_portfolio_withdrawal_limit_use_case';
import {
  MakeTransferUseCase,
  WithdrawCurrenciesUseCase,
} from '~/trading_app/quenna_invest/modules/withdrawal/domain/use_cases/withdrawal_use_cases';
import { QuennaInvestTransferState } from './quenna_invest_transfer_state';

/** Moves money between the client's own accounts. */
export class QuennaInvestTransferCubit extends SessionCubit<QuennaInvestTransferState> {
  private readonly getCurrencies = sl(WithdrawCurrenciesUseCase);
  private readonly makeTransfer = sl(MakeTransferUseCase);
  private checkLimit = sl(CheckPortfolioWithdrawalLimitUseCase);

  constructor(accounts: readonly AccountModel[], debitAccount: AccountModel) {
    const state = new QuennaInvestTransferState({ accounts, debitAccount, acceptanceAccount: debitAccount });
    const fitting = state.acceptanceAccounts.find(({ isAccountDisabled }) => !isAccountDisabled);
    const other = accounts.find(({ accountId }) => accountId !== debitAccount.accountId);
    super(state.copyWith({ acceptanceAccount: fitting ?? other ?? debitAccount }));
    void this.get();
  }

  /** What the page needs. It can be asked for again when it could not be had. */
  async get(): Promise<void> {
    this.change({ isLoading: true, isFailed: false });
    await this.loadCurrencies();
    this.change({ isLoading: false });
  }

  setDebitAccount(index: number): void {
    const debitAccount = this.state.accounts[index];
    if (debitAccount === undefined) return;
    const { currencies, currency } = this.state;
    this.change({
      debitAccount,
      currencies: currencies.map(({ unheld }) => unheld),
      currency: currency?.unheld ?? null,
    });
    void this.loadCurrencies();
  }

  setAcceptanceAccount(index: number): void {
    const acceptanceAccount = this.state.accounts[index];
    if (acceptanceAccount !== undefined) this.change({ acceptanceAccount });
  }

  /** The chosen one is given up by choosing it again. */
  selectCurrency(currency: CurrencyAsset): void {
    this.change({ currency: currency.symbol === this.state.currency?.symbol ? null : currency });
  }

  setAmount(amount: number | null): void {
    this.change({ amount });
  }

  async run(): Promise<void> {
    const { debitAccount: account, acceptanceAccount, currency, amount, isEnabled, isDone } = this.state;
    const { account: portfolioCode } = account;
    const { account: recipientPortfolioCode } = acceptanceAccount;
    if (!isEnabled || isDone || !amount || !currency?.symbol || !portfolioCode || !recipientPortfolioCode) return;
    const { symbol: currencyId } = currency;
    const transfer = new MoneyTransferBetweenAccounts({ amount, currencyId, portfolioCode, recipientPortfolioCode });

    await this.once('transfer', async () => {
      this.change({ isRunning: true });
      const errorData = (error: string) => this.change({ error });
      const limit = await this.launch(this.checkLimit.execute({ account, amount, currency: currencyId }), {
        resultData: (exceededLimit) => this.change({ exceededLimit }),
        errorData,
      });
      if (limit === null) {
        const resultData = () => this.change({ isDone: true });
        await this.launch(this.makeTransfer.execute(transfer), { resultData, errorData });
      }
      this.change({ isRunning: false, error: '', exceededLimit: null });
    });
  }

  /** The client was where strategies are left. */
  forgetLimit(): void {
    this.checkLimit = sl(CheckPortfolioWithdrawalLimitUseCase);
  }

  private async loadCurrencies(): Promise<void> {
    const { account } = this.state.debitAccount;
    if (!account) return;
    await this.launch(this.getCurrencies.execute(account), {
      load: 'currencies',
      loading: (isReloading) => this.change({ isReloading }),
      resultData: (assets) => {
        const currencies = assets.filter(({ isCurrency }) => isCurrency);
        this.change({ currencies, currency: chosenAmong(currencies, this.state.currency) });
      },
      errorData: () => this.change({ isFailed: true }),
    });
  }
}
