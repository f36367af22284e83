import { combineLatest, Subscription } from 'rxjs';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import type { UrgentMessageModel } from '~/trading_app/core/remote_config/remote_config_models';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import { ProfileRepository } from '~/trading_app/modules/profile/data/repository/profile_repository';
import { StrategyRepository } from '~/trading_app/modules/strategy/data/repository/strategy_repository';
import { FirebaseMessagingService } from '~/trading_app/navigation/push/firebase_messaging_service';
import { PortfolioForciblyStoppedTap, ShowAccountTap, ShowSymbolTap } from '~/trading_app/navigation/push/push_events';

/** The tabs, in their order. */
export const navPages = ['home', 'strategy', 'market', 'support', 'profile'] as const;

/** A tab; `none` where none is meant. */
export type NavPage = (typeof navPages)[number] | 'none';

/** What the screen shows: the tabs for "success", and otherwise a page in their place. */
type NavBarBuilder = 'success' | 'error' | 'disabled' | 'checkingBlockages' | 'blocked';

/** A message to show, once. */
type NavBarListener = 'loaded' | UrgentMessageModel;

export class NavBarState extends record('NavBarState', {
  /** What `builder` is, unless the whole application is switched off. */
  access: value<Exclude<NavBarBuilder, 'disabled'>>('success'),
  isDisabled: value(false),
  listener: value<NavBarListener>('loaded'),
  /** The tab whose button was tapped last. */
  page: value<NavPage>('none'),
  /** Asks a tab to return to its top, once. */
  scrollToTopPage: value<NavPage>('none'),
  /** Asks for another tab, once. */
  changePage: value<NavPage>('none'),
}) {
  get builder(): NavBarBuilder {
    return this.isDisabled ? 'disabled' : this.access;
  }
}

const switches = ['appDisable', 'prodAppDisabled', 'testAppDisabled'];

/** Decides whether the client may use the tabs, and which of them is shown. */
export class NavBarBloc extends SessionCubit<NavBarState> {
  private readonly remoteConfig = sl(AppRemoteConfig);
  private readonly appStorage = sl(CoreAppStorage);
  private readonly home = sl(HomeRepository);
  private readonly profile = sl(ProfileRepository);
  private readonly strategies = sl(StrategyRepository);
  /** The latest check, and what it listens to. A newer one, or a sign-out, makes it stale and ends it. */
  private check = new Subscription();
  private isUrgentMessageTold = false;

  constructor() {
    super(new NavBarState());
    this.listen(this.remoteConfig.onConfigChanged, (keys) => {
      if (switches.some((key) => keys.has(key))) void this.checkSwitch();
    });
    this.listen(FirebaseMessagingService.pushTapStream, (event) => {
      if (event instanceof ShowAccountTap) this.changeIndex(0, true);
      if (event instanceof PortfolioForciblyStoppedTap) this.changeIndex(1, true);
      if (event instanceof ShowSymbolTap) this.changeIndex(2, true);
    });
    this.listen(SessionEnd.stream, () => this.check.unsubscribe());
  }

  /** A tab's button was tapped. With `force`, the tab is shown as well. */
  changeIndex(index: number, force = false): void {
    const page = navPages[index] ?? 'none';
    if (page === this.state.page) this.tellOnce({ scrollToTopPage: page });
    else this.change({ page });
    if (force) this.tellOnce({ changePage: page });
  }

  /** Lets the client in, unless one of their accounts or agreements is blocked. */
  async checkBlockages(): Promise<void> {
    this.check.unsubscribe();
    const check = new Subscription();
    this.check = check;
    const { isDisabled: wasDisabled } = this.state;
    this.change({ access: 'checkingBlockages', isDisabled: false });
    // After maintenance the configuration at hand is stale, and would keep the client out.
    const refreshed = wasDisabled ? this.remoteConfig.refresh() : Promise.resolve();
    // The tabs need the portfolios, the check for blocked accounts does not.
    void this.launch(this.strategies.getPortfolios({ isForced: false }));
    const [isBlocked] = await Promise.all([this.isClientBlocked(), refreshed.then(() => this.checkSwitch())]);
    if (check.closed) return;
    if (isBlocked) {
      this.change({ access: 'blocked' });
      return;
    }
    const data = combineLatest([this.home.accountStream, this.strategies.portfolioSteam]);
    check.add(
      data.subscribe((outcomes) => {
        const isLoaded = outcomes.every(({ status }) => status === 'fulfilled');
        this.change({ access: isLoaded ? 'success' : 'error' });
      }),
    );
  }

  /** Shows the urgent message, unless one has been shown before. */
  async checkUrgentMessage(): Promise<void> {
    if (await this.appStorage.isUrgentMessageShown()) return;
    const language = (await this.appStorage.getLocale()) ?? 'ru';
    const message = this.remoteConfig.urgentMessages.find(({ show, lang }) => show && lang === language);
    if (message === undefined || this.isUrgentMessageTold) return;
    this.isUrgentMessageTold = true;
    this.tellOnce({ listener: message });
    await this.appStorage.setUrgentMessageShown();
  }

  override close(): void {
    this.check.unsubscribe();
    super.close();
  }

  /** Accounts or agreements that cannot be loaded count as not blocked. */
  private async isClientBlocked(): Promise<boolean> {
    const [accounts = [], agreements = []] = await Promise.all([
      this.launch(this.home.getAccounts({ isForced: false })),
      this.launch(this.profile.getAgreements({ isForced: false })),
    ]);
    const isBlocked = ({ status }: { status: string | null }) => status?.toLowerCase() === 'blocked';
    return accounts.some(isBlocked) || agreements.some(isBlocked);
  }

  private async checkSwitch(): Promise<void> {
    const environment = await this.appStorage.getTraderEnv();
    const { testAppDisabled, prodAppDisabled } = this.remoteConfig;
    this.change({ isDisabled: environment === 'dev' ? testAppDisabled : prodAppDisabled });
  }
}
