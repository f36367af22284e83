import { CoreL10n } from '~/core/generated/l10n';
import { ShownError } from '~/core/src/common/config/launch';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { refusalType } from '~/core/src/extensions/response_extension';
import { sl } from '~/platform/locator';
import { untilSeen } from '~/trading_app/core/common/settled';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import type { Confirmation } from '~/trading_app/modules/common/presentation/confirmation/sms_confirmation';
import { MoneyCubit } from '~/trading_app/quenna_invest/modules/money/money_cubit';
import type { Requisite } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/client_model';
import {
  type CurrencyAsset,
  moneyAmong,
} from '~/trading_app/quenna_invest/modules/withdrawal/data/models/currency_asset';
import { MoneyTransferWithdraw } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/money_transfer';
import {
  GetUserClientUseCase,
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

/** Puts a text for the client in place of the cabinet's error code for insufficient funds. */
async function namingShortage<T>(request: Promise<T>): Promise<T> {
  try {
    return await request;
  } catch (failure) {
    const isShortage = refusalType(failure)?.toLowerCase() === 'insufficientfunds';
    throw isShortage ? new ShownError(CoreL10n.current.insufficientFunds) : failure;
  }
}

/** Sends money from an account to one of the client's bank accounts. */
export class WithdrawalCubit extends MoneyCubit<WithdrawalState> {
  private readonly api = sl(CabinApiService);
  private readonly getCurrencies = sl(WithdrawCurrenciesUseCase);
  private readonly getClient = sl(GetUserClientUseCase);
  private readonly sendCode = sl(WithdrawalConfirmationUseCase);

  constructor(choice: AccountChoice) {
    super(firstState(choice));
    void this.get();
  }

  /**
   * Chooses the currency of a bank account that was just added, and reloads until that is listed: a client who does not
   * see it would add it again.
   */
  async showNewRequisite(currencyCode: string): Promise<void> {
    const currency = this.state.currencies.find(({ code }) => code.trim().toUpperCase() === currencyCode);
    const isOther = currency?.symbol !== this.state.currency?.symbol;
    // The amount was typed for the former currency.
    if (currency !== undefined && isOther) this.choose({ currency, amount: null });
    const count = () => this.state.client?.requisites?.length ?? 0;
    const known = count();
    const isListed = async () => {
      await this.refreshRequisites();
      return this.isClosed || count() > known;
    };
    await this.launch(untilSeen(isListed));
  }

  onChangeAccount(index: number): void {
    const selectedAccount = this.state.accounts[index];
    if (selectedAccount === undefined) return;
    this.choose({ selectedAccount, amount: null });
    void this.loadCurrencies();
  }

  /** Choosing the selected currency again deselects it. */
  selectCurrency(currency: CurrencyAsset): void {
    this.choose({ currency: currency.symbol === this.state.currency?.symbol ? null : currency });
  }

  selectRequisite(requisite: Requisite): void {
    this.change({ selectedRequisite: requisite.equals(this.state.selectedRequisite) ? null : requisite });
  }

  setAmount(amount: number | null): void {
    this.change({ amount, error: '' });
  }

  /** Requests a code that confirms the withdrawal as it stands now, whatever changes on the page later. */
  async run(): Promise<void> {
    const { selectedAccount, currency, selectedRequisite, amount, isEnabled } = this.state;
    const { accountId, account: portfolioCode } = selectedAccount;
    if (!isEnabled || !currency?.symbol || !selectedRequisite || !amount || !portfolioCode) return;
    const money = { amount, currencyId: currency.symbol, portfolioCode };
    const { externalRequisiteId: requisiteId } = selectedRequisite;
    const withdraw = (confirmation: Confirmation) =>
      this.api.moneyTransfer(new MoneyTransferWithdraw({ ...money, requisiteId, ...confirmation }));

    await this.operate(() =>
      this.withinLimit({ accountId, amount, currency: money.currencyId }, () =>
        this.confirm(
          () => namingShortage(this.sendCode.execute()),
          (confirmation) => this.move(namingShortage(withdraw(confirmation))),
        ),
      ),
    );
  }

  protected async load(isQuiet?: boolean): Promise<void> {
    if (this.state.accounts.length === 0) return;
    await Promise.all([this.loadCurrencies(isQuiet), this.refreshRequisites()]);
  }

  protected override follow(present: (account: AccountModel) => AccountModel): void {
    const { accounts, selectedAccount } = this.state;
    this.change({ accounts: accounts.map(present), selectedAccount: present(selectedAccount) });
  }

  private loadCurrencies(isQuiet?: boolean): Promise<void> {
    return this.loadMoney(
      this.getCurrencies.execute(this.state.selectedAccount),
      (assets) => this.choose(moneyAmong(assets, this.state, isQuiet)),
      isQuiet,
    );
  }

  /** Reports a failure only where there is nothing older to show. */
  private async refreshRequisites(): Promise<void> {
    await this.launch(this.getClient.execute(), {
      load: 'client',
      resultData: (client) => this.choose({ client }),
      errorData: () => this.state.client === null && this.change({ isFailed: true }),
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
