import type { AccountModel } from '~/core/src/common/data/models/account/account_model';

/** Adds `account` where it is missing: else the page would show another account than the one in use. */
export function accountsWith(account: AccountModel, accounts: readonly AccountModel[]): readonly AccountModel[] {
  return accounts.some(({ accountId }) => accountId === account.accountId) ? accounts : [account, ...accounts];
}
