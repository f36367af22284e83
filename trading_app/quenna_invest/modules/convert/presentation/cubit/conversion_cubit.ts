import { CoreL10n } from '~/core/generated/l10n';
import { ShownError } from '~/core/src/common/config/launch';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { sl } from '~/platform/locator';
import { realText } from '~/platform/numbers';
import { steadyNow } from '~/platform/steady_clock';
import { ConversionHelpers } from '~/trading_app/core/common/conversion_helpers';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import type { CurrencyPairRateModel } from '~/trading_app/quenna_invest/modules/convert/data/models/currency_pair_rate_model';
import { MoneyCubit } from '~/trading_app/quenna_invest/modules/money/money_cubit';
import type { CurrencyAsset } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/currency_asset';
import {
  WithdrawalConfirmationUseCase,
  WithdrawCurrenciesUseCase,
} from '~/trading_app/quenna_invest/modules/withdrawal/domain/use_cases/withdrawal_use_cases';
import { ConversionState } from './conversion_state';

/** What the form begins with. */
export interface ConversionWish {
  readonly accounts: readonly AccountModel[];
  readonly selectedAccount: AccountModel;
  readonly amount: number | null;
  readonly fromCode: string | null;
  readonly toCode: string | null;
}

/**
 * How long the bank's rate is used before it is loaded again, in milliseconds. With a new rate at every step, the
 * client would have to agree again and again.
 */
const RATE_HOLDS = 5 * 60_000;

const currencyOf = (code: string | null) => (code === null ? null : ConversionHelpers.currencyFromSymbol(code));

const pairOf = ({ fromCurrency, toCurrency }: ConversionState) => `${fromCurrency?.symbol} ${toCurrency?.symbol}`;

const isSame = (one: CurrencyAsset | null) => (other: CurrencyAsset) => one !== null && other.symbol === one.symbol;

/** The currency to sell: the one that was chosen before if the account still has it, or else drams. */
function soldAmong({ heldCurrencies: held, fromCurrency }: ConversionState): CurrencyAsset | null {
  return held.find(isSame(fromCurrency)) ?? held.find(({ isAmd }) => isAmd) ?? held[0] ?? null;
}

/** The currency to buy: the wished one if the bank gives it, or else its first one. */
function boughtAmong({ toCurrencies }: ConversionState, wished: CurrencyAsset | null): CurrencyAsset | null {
  return toCurrencies.find(isSame(wished)) ?? toCurrencies[0] ?? null;
}

/** Changes money on an account into another currency. */
export class ConversionCubit extends MoneyCubit<ConversionState> {
  private readonly api = sl(CabinApiService);
  private readonly getCurrencies = sl(WithdrawCurrenciesUseCase);
  private readonly sendCode = sl(WithdrawalConfirmationUseCase);
  /** The latest currency to buy, also while the account has nothing to sell. */
  private wished: CurrencyAsset | null = null;
  /** When `pairRate` was loaded, by `steadyNow`. */
  private ratedAt = 0;

  constructor({ fromCode, toCode, ...wish }: ConversionWish) {
    super(new ConversionState({ ...wish, fromCurrency: currencyOf(fromCode), toCurrency: currencyOf(toCode) }));
    void this.get();
  }

  onChangeAccount(index: number): void {
    const selectedAccount = this.state.accounts[index];
    if (selectedAccount === undefined) return;
    this.choose({ selectedAccount });
    void this.load();
  }

  selectFromCurrency(fromCurrency: CurrencyAsset): void {
    if (isSame(this.state.fromCurrency)(fromCurrency)) return;
    this.choose({ fromCurrency });
    void this.loadPairRate();
  }

  selectToCurrency(toCurrency: CurrencyAsset): void {
    if (isSame(this.state.toCurrency)(toCurrency)) return;
    this.choose({ toCurrency });
    void this.loadPairRate();
  }

  setAmount(amount: number | null): void {
    this.change({ amount });
  }

  toggle(agreed: boolean): void {
    this.change({ agreedOrder: agreed ? this.state.order : null });
    if (this.state.pairRate === null) void this.loadPairRate();
  }

  /** Requests a code that confirms the conversion as it stands now, whatever changes on the page later. */
  async run(): Promise<void> {
    const { selectedAccount, fromCurrency, toCurrency, amount, isEnabled } = this.state;
    const { account } = selectedAccount;
    if (!isEnabled || !account || !fromCurrency?.symbol || !toCurrency?.symbol || !amount) return;
    const currencies = { currencyToSell: fromCurrency.symbol, currencyToBuy: toCurrency.symbol };
    const conversion = { ...currencies, totalValueToSell: realText(amount) };
    await this.operate(() =>
      this.confirm(
        async () => {
          await this.requireAgreement();
          return this.sendCode.execute();
        },
        async (confirmation) => {
          await this.requireAgreement();
          return this.move(this.api.makeConversation(account, { ...conversion, ...confirmation }));
        },
      ),
    );
  }

  protected async load(isQuiet?: boolean): Promise<void> {
    // It is loaded again below. Until then, a request that died while the phone slept could still report its failure.
    if (!this.hasAgreement) this.dropLoad('rate');
    const { selectedAccount } = this.state;
    const request = Promise.all([this.api.conversionCurrencies(), this.getCurrencies.execute(selectedAccount)]);
    const choose = ([{ pairs }, assets]: Awaited<typeof request>) => {
      const fromCurrencies = ConversionHelpers.availableFromCurrencies(assets, pairs);
      const offered = { conversionPairs: pairs, fromCurrencies };
      // A quiet reload chooses no other currency, since the client may be typing an amount.
      if (isQuiet && this.state.toCurrency !== null) this.change(offered);
      else this.choose(offered);
    };
    await this.loadMoney(request, choose, isQuiet);
    if (!this.state.isFailed && !this.hasAgreement) await this.loadPairRate(isQuiet);
  }

  protected override follow(present: (account: AccountModel) => AccountModel): void {
    const { accounts, selectedAccount } = this.state;
    this.change({ accounts: accounts.map(present), selectedAccount: present(selectedAccount) });
    if (this.state.fromCurrency !== null) return;
    // The account was empty, and may have its first money now.
    this.choose({});
    void this.loadPairRate(true);
  }

  /** Does not ask for the agreement: if the refresh has changed the rate, `requireAgreement` tells the client. */
  protected override get canBegin(): boolean {
    return this.state.isComplete;
  }

  /** Null until both currencies are chosen. */
  private get pair(): { sellCurrency: string; buyCurrency: string } | null {
    const sellCurrency = this.state.fromCurrency?.symbol;
    const buyCurrency = this.state.toCurrency?.symbol;
    return sellCurrency && buyCurrency ? { sellCurrency, buyCurrency } : null;
  }

  private get isRateFresh(): boolean {
    return this.state.pairRate !== null && steadyNow() - this.ratedAt < RATE_HOLDS;
  }

  /** Whether the client has agreed to a rate that still holds. */
  private get hasAgreement(): boolean {
    return this.state.agreed && this.isRateFresh;
  }

  /** Fails where the rate has changed since the client agreed to it: the bank converts at its rate of the moment. */
  private async requireAgreement(): Promise<void> {
    const { pair } = this;
    if (!this.isRateFresh && pair !== null) {
      const asked = pairOf(this.state);
      // Race: a refresh would make an answer to `loadPairRate` stale, and the client would not read of the new rate.
      const told = await this.api.currencyPairRate(pair);
      // Race: who leaves the code's page meanwhile can choose other currencies, and would read this rate as theirs.
      if (pairOf(this.state) !== asked) throw new Error('the currencies have changed');
      this.dropLoad('rate');
      this.takeRate(told);
    }
    if (!this.isRateFresh) throw new Error('the bank did not tell its rate');
    const { agreed, fromCurrency, toCurrency, preciseRate } = this.state;
    if (agreed) return;
    throw new ShownError(
      CoreL10n.current.conversionRateChanged(fromCurrency?.code ?? '', preciseRate, toCurrency?.code ?? ''),
    );
  }

  /** Replaces currencies that the bank does not convert, and drops the rate when the pair changes. */
  private choose(changes: Parameters<ConversionState['copyWith']>[0]): void {
    const chosen = this.state.copyWith(changes);
    const fromCurrency = soldAmong(chosen);
    const isReplaced = chosen.fromCurrency !== null && chosen.fromCurrency.symbol !== fromCurrency?.symbol;
    // The amount of the replaced currency goes with it: 150 000 roubles would be sold as 150 000 drams.
    const selling = chosen.copyWith(isReplaced ? { fromCurrency, amount: null } : { fromCurrency });
    this.wished = selling.toCurrency ?? this.wished;
    const state = selling.copyWith({ toCurrency: boughtAmong(selling, this.wished) });
    const isSamePair = pairOf(state) === pairOf(this.state);
    if (!isSamePair) this.dropLoad('rate');
    this.emit(isSamePair ? state : state.copyWith({ pairRate: null }));
  }

  /** If the rate is refused, the form stays, and `toggle` retries. If no answer comes, an error takes its place. */
  private async loadPairRate(isQuiet = false): Promise<void> {
    const { pair } = this;
    if (pair === null) return;
    await this.launch(this.api.currencyPairRate(pair), {
      load: 'rate',
      resultData: (told) => {
        const { displayRate } = this.state;
        const { hasAgreement } = this;
        this.takeRate(told);
        // While the account trades, the next rate is often under way when the client agrees. It would take that back at
        // once, with the same digits on the page.
        if (hasAgreement && this.state.displayRate === displayRate) this.toggle(true);
      },
      errorDataWithStatus: (error, status) => {
        if (isQuiet || this.state.pairRate !== null) return;
        // Refused: the bank may convert other currencies.
        if (status !== null && status >= 400 && status < 500) this.fail(error);
        else this.change({ isFailed: true });
      },
    });
  }

  private takeRate({ rate }: CurrencyPairRateModel): void {
    this.ratedAt = steadyNow();
    this.change({ pairRate: rate });
  }
}
