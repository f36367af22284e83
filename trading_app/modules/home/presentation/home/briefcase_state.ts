import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { value } from '~/platform/fields';
import { record } from '~/platform/record';

export class BriefcaseState extends record('BriefcaseState', {
  /** "inactive" is a client without an account. */
  status: value<'loading' | 'accounts' | 'inactive' | 'error'>('loading'),
  /** Why the accounts that are shown could not be loaded anew. */
  message: value(''),
  /** All of them, hidden ones too; there are some while the status is "accounts". */
  accounts: value<readonly AccountModel[]>([]),
  /** Accounts that are worth nothing have no page. */
  hideAccounts: value(false),
  /** The account that is shown, as a position in `accounts`. */
  currentIndex: value(0),
}) {
  /** The account on each page of the carousel, as positions in `accounts`. */
  get pages(): readonly number[] {
    return this.accounts.flatMap((account, index) => (this.hideAccounts && account.value === 0 ? [] : [index]));
  }

  /** The accounts that have a page. */
  get getAccounts(): readonly AccountModel[] {
    return this.pages.map((index) => this.accounts[index] as AccountModel);
  }

  get currentAccountOrNull(): AccountModel | null {
    return this.accounts[this.currentIndex] ?? null;
  }
}
