import type { AccountModel } from '~/core/src/common/data/models/account/account_model';

/** The accounts to choose from. The one that the client came from is always among them: what is shown is used. */
export function accountsWith(account: AccountModel, accounts: readonly AccountModel[]): readonly AccountModel[] {
  return accounts.some(({ accountId }) => accountId === account.accountId) ? accounts : [account, ...accounts];
}
