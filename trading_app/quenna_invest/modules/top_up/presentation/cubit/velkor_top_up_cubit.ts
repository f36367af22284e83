import { CoreL10n } from '~/core/generated/l10n';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { sl } from '~/platform/locator';
import { realText } from '~/platform/numbers';
import { openOutside } from '~/platform/open_outside';
import { settings } from '~/platform/settings';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import { MoneyCubit } from '~/trading_app/quenna_invest/modules/money/money_cubit';
import type { ResultData } from '~/trading_app/quenna_invest/modules/top_up/data/tamblo_response/tamblo_response';
import { rememberPayment } from '~/trading_app/quenna_invest/modules/top_up/domain/card_payment';
import {
  GetTopUpCommissionsUseCase,
  TambloGetPaymentUseCase,
  type TopUp,
  VelkorTopUpUseCase,
} from '~/trading_app/quenna_invest/modules/top_up/domain/use_cases/top_up_use_cases';
import { GetUserClientUseCase } from '~/trading_app/quenna_invest/modules/withdrawal/domain/use_cases/withdrawal_use_cases';
import { type VelkorPaymentsType, VelkorTopUpState } from './velkor_top_up_state';

/** An address that opens the wallet's app. */
function walletLink(place: string, query: Readonly<Record<string, string>>): string {
  return `tambloapp://${place}?${new URLSearchParams(query)}`;
}

function paymentLink({ edpRecName, edpRecAccount, edpBillNo, edpAmount }: ResultData): string {
  return walletLink('payment', {
    receiverName: edpRecName ?? '',
    receiverId: String(edpRecAccount ?? ''),
    title: edpBillNo ?? '',
    amount: edpAmount === null ? '' : realText(edpAmount),
    callbackUrlScheme: '',
  });
}

export class VelkorTopUpCubit extends MoneyCubit<VelkorTopUpState> {
  private readonly api = sl(CabinApiService);
  private readonly getCommissions = sl(GetTopUpCommissionsUseCase);
  private readonly getClient = sl(GetUserClientUseCase);
  private readonly getPaymentPage = sl(VelkorTopUpUseCase);
  private readonly getWalletPayment = sl(TambloGetPaymentUseCase);

  constructor(given: Pick<VelkorTopUpState, 'accounts' | 'selectedAccount' | 'amount'>) {
    super(new VelkorTopUpState(given));
    void this.load();
  }

  changeAccount(index: number): void {
    const selectedAccount = this.state.accounts[index];
    if (selectedAccount === undefined) return;
    this.change({ selectedAccount });
    void this.loadCommissions();
  }

  changeType(type: VelkorPaymentsType): void {
    this.change({ type });
    const { hasAmount, portfolios, ownCommissions } = this.state;
    if (!hasAmount) this.change({ amount: null });
    // Retries the loads that have failed, if this way to pay needs them.
    if (hasAmount && portfolios.length === 0) void this.loadPortfolios();
    else if (hasAmount && ownCommissions === null) void this.loadCommissions();
    if (type === 'requisites') this.getDetails();
  }

  setAmount(amount: number | null): void {
    this.change({ amount });
  }

  toggleConversionConsent(): void {
    this.change({ isConversionConsentChecked: !this.state.isConversionConsentChecked });
  }

  toggleNoResponsibilityConsent(): void {
    this.change({ isNoResponsibilityConsentChecked: !this.state.isNoResponsibilityConsentChecked });
  }

  /** Pays by card, on a page of the bank. */
  topUp(): Promise<void> {
    const { accountId } = this.state.selectedAccount;
    return this.order((topUp) =>
      this.step(this.getPaymentPage.execute(topUp), (link) => {
        this.change({ link });
        if (accountId !== null) void rememberPayment(accountId, topUp.amount);
      }),
    );
  }

  /** Pays in the wallet's app, or with another phone, which reads a QR code. */
  topUpTamblo(): Promise<void> {
    return this.order(async (topUp) => {
      const payment = await this.step(this.getWalletPayment.execute(topUp), (tamblo) => this.change({ tamblo }));
      if (payment === undefined) return;
      const link = paymentLink(payment);
      const isInWallet = await openOutside(link);
      this.change({ isInWallet });
      if (!isInWallet && !payment.edpQr) await this.showWalletStore();
    });
  }

  /** Pays from an account at the partner bank, in the wallet's app. */
  async openMarvex(): Promise<void> {
    const { account } = this.state.selectedAccount;
    const link = walletLink('velkor_account_deposit', { accountNumber: account ?? '' });
    if (account) await this.operate(async () => (await openOutside(link)) || this.showWalletStore());
  }

  /** Loads the broker's bank details and the client's name for a transfer, where they are missing. */
  getDetails(): void {
    // The page for the transfer would show why another operation has failed.
    this.change({ error: '', hasClientFailed: false });
    const { requisites, client } = this.state;
    if (requisites === null) {
      void this.step(this.api.getRequisites(), (loaded) => this.change({ requisites: loaded }));
    }
    if (client !== null) return;
    void this.launch(this.getClient.execute(), {
      resultData: (loaded) => this.change({ client: loaded }),
      errorData: () => this.change({ hasClientFailed: true }),
    });
  }

  override close(): void {
    if (this.state.link !== null) void sl(CoreAppStorage).forgetBegun('cardPayment');
    super.close();
  }

  /** Reports no failure: the way to pay that is selected first needs none of this. For others `changeType` retries. */
  protected async load(): Promise<void> {
    const rate = this.api.currencyPairRate({ sellCurrency: 'AMD', buyCurrency: 'USD' });
    void this.launch(this.api.getRequisites(), { resultData: (requisites) => this.change({ requisites }) });
    void this.launch(rate, { resultData: ({ rate: amdToUsdRate }) => this.change({ amdToUsdRate }) });
    void this.launch(this.getClient.execute(), { resultData: (client) => this.change({ client }) });
    await this.launch(this.api.getPortfolios(), { resultData: (portfolios) => this.change({ portfolios }) });
    await this.loadCommissions();
  }

  private async loadPortfolios(): Promise<void> {
    await this.step(this.api.getPortfolios(), (portfolios) => this.change({ portfolios }));
    await this.loadCommissions();
  }

  private async order(operation: (topUp: TopUp) => Promise<unknown>): Promise<void> {
    const { amount, portfolioId } = this.state;
    if (amount && portfolioId !== null) await this.operate(() => operation({ amount, portfolioId }));
  }

  /** Opens the store, where the client can get the wallet. */
  private async showWalletStore(): Promise<void> {
    if (!(await openOutside(settings().tambloStoreUrl))) this.fail(CoreL10n.current.somethingWentWrong);
  }

  /** Reports a failure only where the client would pay without having seen the commission. */
  private async loadCommissions(): Promise<void> {
    const { portfolioId, selectedAccount } = this.state;
    const { account } = selectedAccount;
    if (portfolioId === null || account === null) return;
    await this.launch(this.getCommissions.execute(portfolioId), {
      resultData: (commissions) => this.change({ commissions: { ...this.state.commissions, [account]: commissions } }),
      errorData: (error) => this.state.hasAmount && this.state.ownCommissions === null && this.fail(error),
    });
  }
}
