import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { value } from '~/platform/fields';
import type { Id } from '~/platform/numbers';
import { record } from '~/platform/record';
import type { Portfolio } from '~/trading_app/quenna_invest/modules/invest_profile/data/models/portfolio';
import { moneyFields } from '~/trading_app/quenna_invest/modules/money/money_cubit';
import type { ResultData } from '~/trading_app/quenna_invest/modules/top_up/data/tamblo_response/tamblo_response';
import type { VelkorRequisites } from '~/trading_app/quenna_invest/modules/top_up/data/velkor_requisites/velkor_requisites';
import type { TopUpCommissions } from '~/trading_app/quenna_invest/modules/top_up/domain/use_cases/top_up_use_cases';
import type { ClientModel } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/client_model';

/** By bank transfer, by card, by the wallet, or from an account at the partner bank. */
export type VelkorPaymentsType = 'requisites' | 'card' | 'tamblo' | 'marvex';

export class VelkorTopUpState extends record('VelkorTopUpState', {
  ...moneyFields,
  accounts: value<readonly AccountModel[]>([]),
  selectedAccount: value(new AccountModel()),
  type: value<VelkorPaymentsType>('marvex'),
  /** In drams. */
  amount: value<number | null>(null),
  portfolios: value<readonly Portfolio[]>([]),
  /** Null until they are there. */
  requisites: value<readonly VelkorRequisites[] | null>(null),
  client: value<ClientModel | null>(null),
  /** The client's record could not be loaded: the comment goes without their name. */
  hasClientFailed: value(false),
  /** By the code of the account. */
  commissions: value<Readonly<Record<string, TopUpCommissions>>>({}),
  /** What a dram is worth in US dollars, once the bank has said so. */
  amdToUsdRate: value<number | null>(null),
  isConversionConsentChecked: value(true),
  isNoResponsibilityConsentChecked: value(true),
  /** The bank's page for paying by card, which is shown in place of the form. */
  link: value<string | null>(null),
  /** The payment that the wallet makes, which is shown in place of the form. */
  tamblo: value<ResultData | null>(null),
  /** The wallet's app has opened for the payment. */
  isInWallet: value(false),
}) {
  /** The cabinet's id of the selected account. */
  get portfolioId(): Id | null {
    const { account } = this.selectedAccount;
    return this.portfolios.find(({ code }) => code !== null && code === account)?.portfolioId ?? null;
  }

  /** The commissions of the selected account, once they are known. */
  get ownCommissions(): TopUpCommissions | null {
    return this.commissions[this.selectedAccount.account ?? ''] ?? null;
  }

  /** Whether the client enters an amount. */
  get hasAmount(): boolean {
    return this.type === 'card' || this.type === 'tamblo';
  }

  /** Cards pay whole drams. */
  get maxDecimals(): number {
    return this.type === 'card' ? 0 : 2;
  }

  get estimatedAmountUsd(): number | null {
    return this.amount && this.amdToUsdRate ? this.amount * this.amdToUsdRate : null;
  }

  /** The comment of a bank transfer, by which the broker finds the account. */
  get paymentComment(): string {
    const { firstName = '', secondName = '', lastName = '' } = this.client?.person ?? {};
    const name = [firstName, secondName, lastName].map((part) => part ?? '').join(' ');
    return `Personal broker account ${this.selectedAccount.account ?? ''} / ${name} / Orvane Investments CJSC`;
  }

  get isEnabled(): boolean {
    const { type, isConversionConsentChecked, amount, portfolioId, selectedAccount } = this;
    if (!this.isNoResponsibilityConsentChecked || (type === 'card' && !isConversionConsentChecked)) return false;
    if (this.hasAmount) return Boolean(amount) && portfolioId !== null;
    return type === 'requisites' || Boolean(selectedAccount.account);
  }
}
