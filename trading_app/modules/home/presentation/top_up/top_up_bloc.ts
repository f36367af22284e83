import { CoreL10n } from '~/core/generated/l10n';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { CurrencyInputFormatter } from '~/core/src/common/presentation/formatters/currency_input_formatter';
import { sl } from '~/platform/locator';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import type { BrisolPaymentMethodModel } from '~/trading_app/modules/home/data/models/brisol_top_up/brisol_top_up';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import {
  type BrisolTopUp,
  CreateTopUpUseCase,
  GetPaymentMethodsUseCase,
  TopUpLinkUseCase,
  ValidateTopUpUseCase,
} from '~/trading_app/modules/home/domain/use_cases/top_up_use_cases';
import { TopUpState } from './top_up_state';

/** Selected at first. */
const DEFAULT_METHOD = 'sbp';

/** Pays money into an account at the partner broker, on the page of a gateway. */
export class TopUpBloc extends SessionCubit<TopUpState> {
  private readonly repository = sl(HomeRepository);
  private readonly getPaymentMethods = sl(GetPaymentMethodsUseCase);
  private readonly validateTopUp = sl(ValidateTopUpUseCase);
  private readonly createTopUp = sl(CreateTopUpUseCase);
  private readonly getLink = sl(TopUpLinkUseCase);

  /** Without an account, the client's first. */
  constructor(
    account: AccountModel | null,
    /** What is to arrive, if that is known. */
    private readonly preset: number | null,
  ) {
    super(new TopUpState());
    void this.init(account);
  }

  selectMethod(selectedMethod: BrisolPaymentMethodModel): void {
    this.change({ selectedMethod });
  }

  setAmount(amountText: string): void {
    this.change({ amountText, error: '' });
  }

  /** The client has to confirm another account again. */
  changeAccount(selectedAccount: AccountModel): void {
    const next = this.state.copyWith({ selectedAccount, isSelectedAccount: false });
    this.emit(next.copyWith({ selectedMethod: next.getPayments[0] ?? null }));
  }

  selectAccount(): void {
    this.change({ isSelectedAccount: true });
  }

  /** What is paid is what the page showed when the button was pressed. */
  async topUp(): Promise<void> {
    await this.once('topUp', async () => {
      const { selectedAccount, selectedMethod, amount } = this.state;
      const { account, agreement } = selectedAccount;
      const paymentMethod = selectedMethod?.code;
      if (!account || !paymentMethod || amount === null) return;
      this.change({ status: 'loading' });
      await this.launch(this.order({ account, agreement, paymentMethod, amount }), {
        resultData: ({ link = null, ...problem }) => this.tellOnce({ link }, { ...problem, status: 'initial' }),
        errorData: () => this.change({ status: 'error' }),
      });
    });
  }

  private async init(given: AccountModel | null): Promise<void> {
    const loading = this.launch(this.repository.getAccounts(), {
      resultData: (accounts) => this.change({ accounts }),
    });
    const account = given ?? (await loading)?.[0];
    if (account === undefined) {
      this.change({ status: 'error' });
      return;
    }
    this.change({ selectedAccount: account });
    await this.launch(this.getPaymentMethods.execute(account.agreement), {
      resultData: ({ paymentMethods }) => {
        const selectedMethod = paymentMethods.find(({ code }) => code === DEFAULT_METHOD) ?? null;
        this.change({ paymentMethods, selectedMethod, amountText: this.presetText(account, selectedMethod) });
      },
    });
    await loading;
    this.change({ isLoading: false });
  }

  /** Adds the commission, so that the whole preset amount arrives. */
  private presetText({ currency }: AccountModel, method: BrisolPaymentMethodModel | null): string {
    if (this.preset === null) return '';
    const commission = method?.comission ?? null;
    const amount = commission === null ? this.preset : Math.round(this.preset / (1 - commission));
    return new CurrencyInputFormatter({ currency: currency ?? '', maxDecimals: 2 }).formatValue(amount);
  }

  private async order(topUp: BrisolTopUp): Promise<Partial<Pick<TopUpState, 'link' | 'error'>>> {
    if (!(await this.validateTopUp.execute(topUp))) throw new Error('The amount cannot be paid in');
    const operation = await this.createTopUp.execute(topUp);
    if (operation.operationId === null) return { error: operation.getErrorMessage ?? CoreL10n.current.errorOccurred };
    return { link: await this.getLink.execute(operation.operationId) };
  }
}
