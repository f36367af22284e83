import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { withNews } from '~/core/src/extensions/with_news';
import { sl } from '~/platform/locator';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { settled } from '~/trading_app/core/common/settled';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import { FirebaseMessagingService } from '~/trading_app/navigation/push/firebase_messaging_service';
import {
  AgreementCreatedReceive,
  AgreementCreatedTap,
  ShowAccountTap,
  ShowConversionReceive,
} from '~/trading_app/navigation/push/push_events';
import { BriefcaseState } from './briefcase_state';

type IsWanted = (account: AccountModel) => boolean;

function isSame(one: AccountModel, other: AccountModel): boolean {
  if (one.accountId !== null && other.accountId !== null) return one.accountId === other.accountId;
  return one.account === other.account && one.userId === other.userId;
}

/** Updates an account in the list with a message of the stream. An account that is not listed is not added. */
function refreshed(accounts: readonly AccountModel[], account: AccountModel): readonly AccountModel[] {
  const index = accounts.findIndex((listed) => isSame(listed, account));
  return index === -1 ? accounts : accounts.with(index, withNews(accounts[index], account));
}

/**
 * Changes the state, and keeps the current account in sight when the list changes. If it has gone, the account that
 * takes its place is shown.
 */
function showing(
  state: BriefcaseState,
  changes: Partial<Pick<BriefcaseState, 'status' | 'accounts' | 'hideAccounts'>>,
): BriefcaseState {
  const { pages, currentIndex, currentAccountOrNull: current } = state;
  const next = state.copyWith(changes);
  const isCurrent = (index: number) => current !== null && isSame(next.accounts[index] as AccountModel, current);
  const page = Math.min(Math.max(pages.indexOf(currentIndex), 0), next.pages.length - 1);
  return next.copyWith({ currentIndex: next.pages.find(isCurrent) ?? next.pages[page] ?? 0 });
}

/** The client's accounts, and the one that the screens work on. */
export class BriefcaseBloc extends SessionCubit<BriefcaseState> {
  private readonly repository = sl(HomeRepository);
  private readonly appStorage = sl(CoreAppStorage);
  /** Race: the account of a notification that was tapped before the accounts had loaded. */
  private awaited: IsWanted | null = null;

  constructor() {
    super(new BriefcaseState());
    this.listen(settled, () => this.getAccounts());
    this.listen(FirebaseMessagingService.pushReceiveStream, (event) => {
      const isNews = event instanceof ShowConversionReceive || event instanceof AgreementCreatedReceive;
      if (isNews) void this.getAccounts();
    });
    this.listen(FirebaseMessagingService.pushTapStream, (event) => {
      if (event instanceof ShowAccountTap) this.scrollToAccountById(event.accountId);
      if (event instanceof AgreementCreatedTap) this.scrollToAccountByAgreement(event.agreementId);
    });
  }

  /** What is shown stays until the new accounts are there, also when loading them fails. */
  async getAccounts(): Promise<void> {
    if (this.state.status === 'error') this.emit(new BriefcaseState());
    else this.change({ message: '' });
    const request = Promise.all([this.repository.getAccounts(), this.appStorage.getHideZeroAccounts()]);
    await this.launch(request, {
      load: 'accounts',
      resultData: ([accounts, hideAccounts]) => {
        if (accounts.length === 0) this.emit(new BriefcaseState({ status: 'inactive' }));
        else if (this.hasAccounts) this.emit(showing(this.state, { accounts }));
        else this.emit(showing(this.state, { status: 'accounts', accounts, hideAccounts }));
        if (this.awaited !== null) this.scrollTo(this.awaited);
      },
      errorData: (message) => {
        if (this.state.status === 'loading') this.emit(new BriefcaseState({ status: 'error' }));
        else this.change({ message });
      },
    });
  }

  /** Takes over what the stream tells of an account. */
  update(account: AccountModel): void {
    this.amend((state) => showing(state, { accounts: refreshed(state.accounts, account) }));
  }

  /** Turns to another account: a position in `accounts`. */
  onIndexChanged(currentIndex: number): void {
    this.change({ currentIndex });
  }

  async toggleHidden(): Promise<void> {
    if (!this.hasAccounts) return;
    const hideAccounts = !this.state.hideAccounts;
    const next = this.state.copyWith({ hideAccounts });
    this.emit(next.copyWith({ currentIndex: next.pages[0] ?? 0 }));
    await this.launch(this.appStorage.setHideZeroAccounts(hideAccounts));
  }

  /** Hides no accounts any more: one that was just opened is empty, and clients who miss it would open another. */
  async showEmptyAccounts(): Promise<void> {
    this.change({ hideAccounts: false });
    await this.launch(this.appStorage.setHideZeroAccounts(false));
  }

  scrollToAccountById(accountId: string): void {
    this.scrollTo((account) => String(account.accountId) === accountId);
  }

  scrollToAccountByAgreement(agreementId: string | null): void {
    this.scrollTo((account) => String(account.agreementId) === agreementId);
  }

  private get hasAccounts(): boolean {
    return this.state.status === 'accounts';
  }

  private scrollTo(isWanted: IsWanted): void {
    this.awaited = this.hasAccounts ? null : isWanted;
    const index = this.state.pages.find((page) => isWanted(this.state.accounts[page] as AccountModel));
    if (index !== undefined) this.onIndexChanged(index);
  }
}
