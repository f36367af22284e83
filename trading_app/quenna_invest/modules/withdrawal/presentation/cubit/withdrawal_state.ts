import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { value } from '~/platform/fields';
import { record } from '~/platform/record';
import type { SmsConfirmation } from '~/trading_app/quenna_invest/modules/money/confirmation/sms_confirmation';
import type { ClientModel, Requisite } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/client_model';
import { type CurrencyAsset, heldIn } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/currency_asset';
import type { ExceededLimit } from '~/trading_app/quenna_invest/modules/withdrawal/domain/use_cases/check_portfolio_withdrawal_limit_use_case';

export class WithdrawalState extends record('WithdrawalState', {
  accounts: value<readonly AccountModel[]>([]),
  selectedAccount: value(new AccountModel()),
  /** The money of the selected account. */
  currencies: value<readonly CurrencyAsset[]>([]),
  currency: value<CurrencyAsset | null>(null),
  client: value<ClientModel | null>(null),
  selectedRequisite: value<Requisite | null>(null),
  amount: value<number | null>(null),
  isLoading: value(false),
  /** Without its data the page has nothing to offer. */
  isFailed: value(false),
  /** Another account was chosen, and its money is not known yet. */
  isReloading: value(false),
  /** The withdrawal is being checked, and its code sent. */
  isRunning: value(false),
  error: value(''),
  /** Told once: the code is on its way. */
  confirmation: value<SmsConfirmation | null>(null),
  /** Told once: a strategy needs the money. */
  exceededLimit: value<ExceededLimit | null>(null),
}) {
  /** The client's bank accounts that take the chosen currency. */
  get requisites(): readonly Requisite[] {
    const symbol = this.currency?.symbol ?? null;
    const saved = this.client?.requisites ?? [];
    return saved.filter((requisite) => !requisite.isDeleted && requisite.matchesWithdrawalCurrency(symbol));
  }

  get availableAmount(): number {
    return this.currency === null ? 0 : heldIn(this.selectedAccount, this.currency);
  }

  get isEnabled(): boolean {
    const { currency, selectedRequisite, amount, availableAmount, isReloading } = this;
    const isComplete = currency !== null && selectedRequisite !== null && amount !== null;
    return isComplete && !isReloading && amount > 0 && amount <= availableAmount;
  }
}
