import { CoreL10n } from '~/core/generated/l10n';
import type { StateStatus } from '~/core/src/common/config/enums/state_status';
import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { CurrencyInputFormatter } from '~/core/src/common/presentation/formatters/currency_input_formatter';
import { XNum } from '~/core/src/extensions/num_extension';
import { value } from '~/platform/fields';
import { record } from '~/platform/record';
import { BrisolPaymentMethodModel } from '~/trading_app/modules/home/data/models/brisol_top_up/brisol_top_up';

/** The code of a method that the app itself adds: a transfer from any bank. */
const REQUISITES = 'requisites';
/** The code of the partner broker's payments by card, which this app does not offer. */
const CARD = 'card';

export class TopUpState extends record('TopUpState', {
  /** The accounts and the payment methods are being loaded. */
  isLoading: value(true),
  accounts: value<readonly AccountModel[]>([]),
  selectedAccount: value(new AccountModel()),
  /** The client has confirmed that it is this account. */
  isSelectedAccount: value(false),
  /** As the partner broker told them. */
  paymentMethods: value<readonly BrisolPaymentMethodModel[]>([]),
  selectedMethod: value<BrisolPaymentMethodModel | null>(null),
  /** In the account's currency, as the field shows it. */
  amountText: value(''),
  /** What is wrong with the amount. */
  error: value(''),
  /** "error" ends the page. */
  status: value<StateStatus>('initial'),
  /** The page where the client pays, once. */
  link: value<string | null>(null),
}) {
  /** Those that are offered. */
  get getPayments(): readonly BrisolPaymentMethodModel[] {
    const offered = this.paymentMethods.filter(({ code, hidden }) => code !== CARD && hidden === false);
    if (!this.selectedAccount.agreement) return offered;
    const { byDetails: title, brokerCommissionInfo: description } = CoreL10n.current;
    return [...offered, new BrisolPaymentMethodModel({ code: REQUISITES, title, description, hidden: false })];
  }

  get isByRequisites(): boolean {
    return this.selectedMethod?.code === REQUISITES;
  }

  get amount(): number | null {
    return CurrencyInputFormatter.parseAmount(this.amountText);
  }

  get isEnabled(): boolean {
    const { amount, selectedMethod, error, isSelectedAccount } = this;
    if (!isSelectedAccount || selectedMethod === null) return false;
    if (this.isByRequisites) return true;
    if (!amount || error !== '') return false;
    const { minAmount, maxAmount } = selectedMethod;
    return amount >= (minAmount ?? amount) && amount <= (maxAmount ?? amount);
  }

  get hintText(): string {
    const { sum, rangeFromTo } = CoreL10n.current;
    if (this.selectedMethod === null) return sum;
    const { minAmount, maxAmount } = this.selectedMethod;
    const { currency } = this.selectedAccount;
    const money = (amount: number | null) => XNum.moneyFormat(amount ?? 0, { currency });
    return `${sum} ${rangeFromTo(money(minAmount), money(maxAmount))}`;
  }
}
