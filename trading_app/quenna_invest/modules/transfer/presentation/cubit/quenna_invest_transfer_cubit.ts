import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { sl } from '~/platform/locator';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import { accountsWith } from '~/trading_app/quenna_invest/modules/money/accounts_with';
import { MoneyCubit } from '~/trading_app/quenna_invest/modules/money/money_cubit';
import {
  type CurrencyAsset,
  moneyAmong,
} from '~/trading_app/quenna_invest/modules/withdrawal/data/models/currency_asset';
import { MoneyTransferBetweenAccounts } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/money_transfer';
import { WithdrawCurrenciesUseCase } from '~/trading_app/quenna_invest/modules/withdrawal/domain/use_cases/withdrawal_use_cases';
import { QuennaInvestTransferState } from './quenna_invest_transfer_state';

/** Moves money between the client's own accounts. */
export class QuennaInvestTransferCubit extends MoneyCubit<QuennaInvestTransferState> {
  private readonly api = sl(CabinApiService);
  private readonly getCurrencies = sl(WithdrawCurrenciesUseCase);

  constructor(given: readonly AccountModel[], debitAccount: AccountModel) {
    const accounts = accountsWith(debitAccount, given);
    const state = new QuennaInvestTransferState({ accounts, debitAccount, acceptanceAccount: debitAccount });
    const fitting = state.acceptanceAccounts.find(({ isAccountDisabled }) => !isAccountDisabled);
    const other = accounts.find(({ accountId }) => accountId !== debitAccount.accountId);
    super(state.copyWith({ acceptanceAccount: fitting ?? other ?? debitAccount }));
    void this.get();
  }

  setDebitAccount(index: number): void {
    const debitAccount = this.state.accounts[index];
    if (debitAccount === undefined) return;
    this.change({ debitAccount });
    void this.load();
  }

  setAcceptanceAccount(index: number): void {
    const acceptanceAccount = this.state.accounts[index];
    if (acceptanceAccount !== undefined) this.change({ acceptanceAccount });
  }

  /** Choosing the selected currency again deselects it. */
  selectCurrency(currency: CurrencyAsset): void {
    this.change({ currency: currency.symbol === this.state.currency?.symbol ? null : currency });
  }

  setAmount(amount: number | null): void {
    this.change({ amount });
  }

  async run(): Promise<void> {
    const { debitAccount, acceptanceAccount, currency, amount, isEnabled } = this.state;
    const { accountId, account: portfolioCode } = debitAccount;
    const { account: recipientPortfolioCode } = acceptanceAccount;
    if (!isEnabled || !amount || !currency?.symbol || !portfolioCode || !recipientPortfolioCode) return;
    const { symbol: currencyId } = currency;
    const transfer = new MoneyTransferBetweenAccounts({ amount, currencyId, portfolioCode, recipientPortfolioCode });

    await this.operate(() =>
      this.withinLimit({ accountId, amount, currency: currencyId }, () =>
        this.step(this.move(this.api.moneyTransfer(transfer)), () => this.change({ isDone: true })),
      ),
    );
  }

  protected load(isQuiet?: boolean): Promise<void> {
    return this.loadMoney(
      this.getCurrencies.execute(this.state.debitAccount),
      (assets) => this.change(moneyAmong(assets, this.state, isQuiet)),
      isQuiet,
    );
  }

  protected override follow(present: (account: AccountModel) => AccountModel): void {
    const { accounts, debitAccount, acceptanceAccount } = this.state;
    this.change({
      accounts: accounts.map(present),
      debitAccount: present(debitAccount),
      acceptanceAccount: present(acceptanceAccount),
    });
  }
}
