import { ReplaySubject, Subject } from 'rxjs';
import { afterEach, beforeAll, beforeEach, expect, it } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { AccountModel, type AccountStatus } from '~/core/src/common/data/models/account/account_model';
import { AgreementModel } from '~/core/src/common/data/models/agreement/agreement_model';
import { PortfolioModel } from '~/core/src/common/data/models/portfolio/portfolio_model';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { locator } from '~/platform/locator';
import { settle } from '~/platform/testing/settle';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import { UrgentMessageModel } from '~/trading_app/core/remote_config/remote_config_models';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import { ProfileRepository } from '~/trading_app/modules/profile/data/repository/profile_repository';
import { StrategyRepository } from '~/trading_app/modules/strategy/data/repository/strategy_repository';
import { FirebaseMessagingService } from '~/trading_app/navigation/push/firebase_messaging_service';
import { type PushTapEvent, ShowSymbolTap } from '~/trading_app/navigation/push/push_events';
import { NavBarBloc, type NavBarState } from './nav_bar_bloc';

const loaded = { status: 'fulfilled', value: [] };
const failed = { status: 'rejected', reason: new Error('offline') };

let accountStatus: AccountStatus | null;
let agreementStatus: string | null;
let isOffline: boolean;
let accounts: ReplaySubject<typeof loaded | typeof failed>;
let strategies: StrategyRepository;
let config: { onConfigChanged: Subject<ReadonlySet<string>>; prodAppDisabled: boolean; urgentMessages: unknown[] };
let language: string | null;
let isMessageShown: boolean;
let bloc: NavBarBloc;
let seen: NavBarState[];

function answer<T>(result: () => T) {
  return {
    execute: async () => {
      if (isOffline) throw new Error('offline');
      return [result()];
    },
  };
}

beforeAll(() => CoreL10n.load('en'));

beforeEach(() => {
  accountStatus = 'active';
  agreementStatus = 'Active';
  isOffline = false;
  accounts = new ReplaySubject(1);
  config = { onConfigChanged: new Subject(), prodAppDisabled: false, urgentMessages: [] };
  language = null;
  isMessageShown = false;
  const known = answer(() => new AccountModel({ status: accountStatus }));
  locator.standIn(HomeRepository, { getAccounts: known.execute, accountStream: accounts });
  const agreements = answer(() => new AgreementModel({ status: agreementStatus }));
  locator.standIn(ProfileRepository, { getAgreements: agreements.execute });
  const portfolios = answer(() => new PortfolioModel());
  strategies = new StrategyRepository({ getPortfolios: portfolios.execute } as never);
  locator.singleton(StrategyRepository, strategies);
  locator.standIn(AppRemoteConfig, Object.assign(config, { refresh: async () => {} }));
  locator.standIn(CoreAppStorage, {
    getTraderEnv: async () => 'prod',
    getLocale: async () => language,
    isUrgentMessageShown: async () => isMessageShown,
    setUrgentMessageShown: async () => {
      isMessageShown = true;
    },
  });
  accounts.next(loaded);
  bloc = new NavBarBloc();
  seen = [];
  bloc.stream.subscribe((state) => seen.push(state));
});

afterEach(() => bloc.close());

async function switchOff(prodAppDisabled: boolean): Promise<void> {
  config.prodAppDisabled = prodAppDisabled;
  config.onConfigChanged.next(new Set(['prodAppDisabled']));
  await settle();
}

it.each([
  ['an account is', () => (accountStatus = 'blocked')],
  ['an agreement is', () => (agreementStatus = 'BLOCKED')],
])('keeps a client out while %s blocked, whatever happens meanwhile', async (_what, block) => {
  await bloc.checkBlockages();
  block();
  await bloc.checkBlockages();
  expect(bloc.state.builder).toBe('blocked');
  accounts.next(loaded);
  expect(bloc.state.builder).toBe('blocked');
  await switchOff(true);
  expect(bloc.state.builder).toBe('disabled');
  accounts.next(loaded);
  await switchOff(false);
  expect(bloc.state.builder).toBe('blocked');
  accountStatus = agreementStatus = null;
  await bloc.checkBlockages();
  expect(bloc.state.builder).toBe('success');
});

it('follows the live data once the client has been let in', async () => {
  isOffline = true;
  const check = bloc.checkBlockages();
  accounts.next(loaded);
  expect(bloc.state.builder).toBe('checkingBlockages');
  await check;
  expect(bloc.state.builder).toBe('error');
  isOffline = false;
  await strategies.getPortfolios();
  expect(bloc.state.builder).toBe('success');
});

it('gives way to maintenance, and comes back as it was', async () => {
  await bloc.checkBlockages();
  await switchOff(true);
  accounts.next(failed);
  accounts.next(loaded);
  expect(bloc.state.builder).toBe('disabled');
  seen = [];
  await bloc.checkBlockages();
  expect([...new Set(seen.map(({ builder }) => builder))]).toEqual(['checkingBlockages', 'disabled']);
  await switchOff(false);
  expect(bloc.state.builder).toBe('success');
});

it('forgets the client who signs out, and hears nothing once it is closed', async () => {
  accountStatus = 'blocked';
  const check = bloc.checkBlockages();
  SessionEnd.raise();
  await check;
  expect(bloc.state.builder).toBe('success');
  accountStatus = null;
  await bloc.checkBlockages();
  await bloc.checkBlockages();
  SessionEnd.raise();
  expect(accounts.observed).toBe(false);
  await bloc.checkBlockages();
  bloc.close();
  expect([accounts, config.onConfigChanged].map(({ observed }) => observed)).toEqual([false, false]);
});

it('scrolls the open tab to its top, and shows the one that a tapped notification is about', () => {
  bloc.changeIndex(0);
  bloc.changeIndex(0);
  (FirebaseMessagingService.pushTapStream as Subject<PushTapEvent>).next(new ShowSymbolTap());
  const told = seen.map(({ page, scrollToTopPage, changePage }) => `${page} ${scrollToTopPage} ${changePage}`);
  expect(told).toEqual([
    'home none none',
    'home home none',
    'home none none',
    'market none none',
    'market none market',
    'market none none',
  ]);
});

it('shows the urgent message in the client’s language, once', async () => {
  const message = (lang: string, show = true) => new UrgentMessageModel({ lang, show, content: lang, button: 'OK' });
  const told = () => seen.flatMap(({ listener }) => (listener === 'loaded' ? [] : [listener.content]));
  config.urgentMessages = [message('ru', false), message('en')];
  await bloc.checkUrgentMessage();
  expect([told(), isMessageShown]).toEqual([[], false]);
  language = 'en';
  await Promise.all([bloc.checkUrgentMessage(), bloc.checkUrgentMessage()]);
  await bloc.checkUrgentMessage();
  expect([told(), isMessageShown]).toEqual([['en'], true]);
});
