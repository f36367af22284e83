import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { value } from '~/platform/fields';
import { withoutNoise } from '~/platform/numbers';
import { record } from '~/platform/record';
import { moneyFields } from '~/trading_app/quenna_invest/modules/money/money_cubit';
import type { ClientModel, Requisite } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/client_model';
import type { CurrencyAsset } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/currency_asset';

export class WithdrawalState extends record('WithdrawalState', {
  ...moneyFields,
  accounts: value<readonly AccountModel[]>([]),
  selectedAccount: value(new AccountModel()),
  /** The money of the selected account. */
  currencies: value<readonly CurrencyAsset[]>([]),
  currency: value<CurrencyAsset | null>(null),
  client: value<ClientModel | null>(null),
  selectedRequisite: value<Requisite | null>(null),
  amount: value<number | null>(null),
}) {
  /** The client's bank accounts that take the chosen currency. */
  get requisites(): readonly Requisite[] {
    const symbol = this.currency?.symbol ?? null;
    const saved = this.client?.requisites ?? [];
    return saved.filter((requisite) => !requisite.isDeleted && requisite.matchesWithdrawalCurrency(symbol));
  }

  /** What the cabinet lets out, where it says so. While that loads for another account, the account itself tells. */
  get availableAmount(): number {
    const { currencies, currency, selectedAccount, isReloading } = this;
    if (currency === null) return 0;
    const known = isReloading ? undefined : currencies.find(({ symbol }) => symbol === currency.symbol)?.quantity;
    return withoutNoise(known ?? selectedAccount.moneyIn(currency.code));
  }

  get isEnabled(): boolean {
    const { currency, selectedRequisite, amount, availableAmount, isReloading } = this;
    const isComplete = currency !== null && selectedRequisite !== null && amount !== null;
    return isComplete && !isReloading && amount > 0 && amount <= availableAmount;
  }
}
