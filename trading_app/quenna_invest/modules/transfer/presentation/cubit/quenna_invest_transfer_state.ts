import { CoreL10n } from '~/core/generated/l10n';
import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { value } from '~/platform/fields';
import { isUnknown, record } from '~/platform/record';
import { moneyFields } from '~/trading_app/quenna_invest/modules/money/money_cubit';
import type { CurrencyAsset } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/currency_asset';

/** Why the status of an account allows no transfer from or to it; empty where it does. */
function obstacle(account: AccountModel): string {
  const { accountNotAvailable, transfersClosedBlockedAccountNotAllowed } = CoreL10n.current;
  // The broker sent a status that this version does not know.
  if (isUnknown(account, 'status')) return accountNotAvailable;
  const { status } = account;
  return status === 'blocked' || status === 'closed' ? transfersClosedBlockedAccountNotAllowed : '';
}

export class QuennaInvestTransferState extends record('QuennaInvestTransferState', {
  ...moneyFields,
  accounts: value<readonly AccountModel[]>([]),
  /** The account that the money leaves. */
  debitAccount: value(new AccountModel()),
  /** The account that receives the money. */
  acceptanceAccount: value(new AccountModel()),
  /** The money of the debit account. */
  currencies: value<readonly CurrencyAsset[]>([]),
  currency: value<CurrencyAsset | null>(null),
  amount: value<number | null>(null),
}) {
  /** All accounts. The `error` of one says why money cannot leave it. */
  get debitAccounts(): readonly AccountModel[] {
    const texts = CoreL10n.current;
    return this.accounts.map((account) => {
      if (account.iis) return account.copyWith({ error: texts.transfersToAndFromIISNotAllowed });
      if (account.value === 0) return account.copyWith({ error: texts.transfersFromZeroAccountNotAllowed });
      return account.copyWith({ error: obstacle(account) });
    });
  }

  /** All accounts. The `error` of one says why it cannot take money from the debit account. */
  get acceptanceAccounts(): readonly AccountModel[] {
    const texts = CoreL10n.current;
    const { accountId, currencyId } = this.debitAccount;
    return this.accounts.map((account) => {
      if (account.accountId === accountId) return account.copyWith({ error: texts.transfersToSameAccountNotAllowed });
      if (account.iis) return account.copyWith({ error: texts.transfersToAndFromIISNotAllowed });
      const error = obstacle(account);
      const isForeign = error === '' && account.currencyId !== currencyId;
      return account.copyWith({ error: isForeign ? texts.transfersDifferentCurrencyNotAllowed : error });
    });
  }

  get availableAmount(): number {
    return this.currency === null ? 0 : this.debitAccount.moneyIn(this.currency.code);
  }

  get isEnabled(): boolean {
    const { debitAccount, acceptanceAccount, currency, amount, isReloading } = this;
    const isComplete = debitAccount.currency && debitAccount.account && acceptanceAccount.account && currency?.symbol;
    const isMove = debitAccount.accountId !== acceptanceAccount.accountId;
    const isStatusKnown = ![debitAccount, acceptanceAccount].some((account) => isUnknown(account, 'status'));
    return Boolean(isComplete && isMove && isStatusKnown && !isReloading && amount && amount <= this.availableAmount);
  }
}
