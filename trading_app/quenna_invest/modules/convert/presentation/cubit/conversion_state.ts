import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { value } from '~/platform/fields';
import { realText, roundTo } from '~/platform/numbers';
import { record } from '~/platform/record';
import { ConversionHelpers } from '~/trading_app/core/common/conversion_helpers';
import type { ConversionCurrencyPairModel } from '~/trading_app/quenna_invest/modules/convert/data/models/conversion_currencies_model';
import { moneyFields } from '~/trading_app/quenna_invest/modules/money/money_cubit';
import type { CurrencyAsset } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/currency_asset';

/** The smallest sum that the bank pays out, in any currency. */
const SMALLEST = 0.01;

export class ConversionState extends record('ConversionState', {
  ...moneyFields,
  accounts: value<readonly AccountModel[]>([]),
  selectedAccount: value(new AccountModel()),
  /** The currencies of the selected account that the bank converts. */
  fromCurrencies: value<readonly CurrencyAsset[]>([]),
  conversionPairs: value<readonly ConversionCurrencyPairModel[]>([]),
  fromCurrency: value<CurrencyAsset | null>(null),
  toCurrency: value<CurrencyAsset | null>(null),
  /** How much of `fromCurrency` is sold. */
  amount: value<number | null>(null),
  /** How much of `toCurrency` one unit of `fromCurrency` gives; null until it is loaded. */
  pairRate: value<number | null>(null),
  /** The `order` that the client has agreed to. */
  agreedOrder: value<string | null>(null),
}) {
  /** Those with a balance. */
  get heldCurrencies(): readonly CurrencyAsset[] {
    return this.fromCurrencies.filter((currency) => this.availableAmount(currency) > 0);
  }

  /** The currencies that the bank gives for `fromCurrency`. */
  get toCurrencies(): readonly CurrencyAsset[] {
    return ConversionHelpers.availableToCurrencies(this.conversionPairs, this.fromCurrency?.symbol ?? null);
  }

  availableAmount({ code }: CurrencyAsset): number {
    return this.selectedAccount.moneyIn(code);
  }

  get youWillReceiveAmount(): number {
    return (this.amount ?? 0) * (this.pairRate ?? 0);
  }

  get displayRate(): string {
    return this.pairRate === null ? '…' : realText(roundTo(this.pairRate, 6));
  }

  /** Six significant digits below 1: `displayRate` has only four for a dram, so that a new rate could look the same. */
  get preciseRate(): string {
    const { pairRate: rate, displayRate } = this;
    return rate !== null && rate < 1 ? realText(Number(rate.toPrecision(6))) : displayRate;
  }

  /** The currencies and the rate that the client agrees to. When they change, the client has to agree again. */
  get order(): string {
    return `${this.fromCurrency?.code} ${this.preciseRate} ${this.toCurrency?.code}`;
  }

  get agreed(): boolean {
    return this.agreedOrder === this.order;
  }

  /** Whether nothing is missing except the client's agreement. */
  get isComplete(): boolean {
    const { fromCurrency, toCurrency, amount, isReloading } = this;
    if (fromCurrency === null || toCurrency === null || amount === null || isReloading) return false;
    return amount > 0 && amount <= this.availableAmount(fromCurrency) && this.youWillReceiveAmount >= SMALLEST;
  }

  get isEnabled(): boolean {
    return this.isComplete && this.agreed;
  }
}
