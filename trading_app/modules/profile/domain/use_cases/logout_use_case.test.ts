import { beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { AdviceModel } from '~/core/src/common/data/models/advice/advice_model';
import { NotificationModel } from '~/core/src/common/data/models/notification/notification_model';
import { PortfolioModel } from '~/core/src/common/data/models/portfolio/portfolio_model';
import { UserModel } from '~/core/src/common/data/models/user/user_model';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { locator, sl } from '~/platform/locator';
import { readSettings } from '~/platform/settings';
import { storeIn } from '~/platform/testing/secrets';
import { settle } from '~/platform/testing/settle';
import { FakeWire } from '~/platform/testing/wire';
import exampleSettings from '~/settings.example.json';
import { Analytics } from '~/trading_app/core/logging/analytics';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { registerRepositories } from '~/trading_app/di/repository_module';
import { registerStateHolders } from '~/trading_app/di/state_holder_module';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';
import { NotificationsBloc } from '~/trading_app/modules/home/presentation/notifications/notifications_bloc';
import { ProfileCubit } from '~/trading_app/modules/profile/presentation/profile/profile_cubit';
import { StrategyRepository } from '~/trading_app/modules/strategy/data/repository/strategy_repository';
import { AdvicesCubit } from '~/trading_app/modules/strategy/presentation/advices/advices_cubit';
import { ConnectedStrategiesBloc } from '~/trading_app/modules/strategy/presentation/connected_strategies/connected_strategies_bloc';
import { CheckBrisolAuthUseCase } from './check_brisol_auth_use_case';

const renewal = new FakeWire('200 {"jwt":"new","refreshToken":"new"}');
vi.mock(import('~/platform/http/transport'), async (original) => ({
  ...(await original()),
  platformTransport: async (request) => later(await renewal.transport(request))(),
}));

const secrets = new Map<string, string>();
/** The backends answer once this is resolved, which `answer` does. */
let answered: Promise<void>;
let answer: () => void;
let isRefused: boolean;

const later =
  <T>(result: T) =>
  async () => {
    await answered;
    if (isRefused) throw new Error('refused');
    return result;
  };
const pageOf = (item: object) => later({ items: [item], meta: { hasNext: false } });

const api = {
  getAccounts: later([new AccountModel({ accountId: 1, value: 5 })]),
  getPortfolios: later([new PortfolioModel({ portfolioId: 2 })]),
  getInvestProfile: later(new UserModel({ userId: 7, firstName: 'Анна' })),
  getAvailableStrategies: later([]),
  getAdvicesPaginated: pageOf(new AdviceModel({ adviceId: 3 })),
  getNotificationsPaginated: pageOf(new NotificationModel({ notificationId: 4 })),
};

beforeEach(async () => {
  await CoreL10n.load('en');
  locator.reset();
  readSettings(exampleSettings);
  locator.standIn(MainApiService, api);
  locator.standIn(Analytics, { setUserId: () => {} });
  locator.standIn(CoreAppStorage, {
    getHideZeroAccounts: async () => false,
    getTraderEnv: async () => 'prod',
    setUseBiometrics: async () => {},
  });
  locator.singleton(SecureStorage, new SecureStorage(storeIn(secrets)));
  registerRepositories();
  registerStateHolders();
  secrets.set('user_id_key', '7').set('brisol_refresh_token', 'old');
  answered = new Promise((resolve) => (answer = resolve));
  isRefused = false;
});

function loadEverything(): Promise<unknown> {
  return Promise.all([
    sl(BriefcaseBloc).getAccounts(),
    sl(ConnectedStrategiesBloc).get(),
    sl(ProfileCubit).getMe(),
    sl(AdvicesCubit).get(),
    sl(NotificationsBloc).get(),
    sl(CheckBrisolAuthUseCase)
      .execute()
      .catch(() => {}),
  ]);
}

const shown = () => ({
  accounts: sl(BriefcaseBloc).state.getAccounts.length,
  portfolios: sl(ConnectedStrategiesBloc).state.portfolios.length,
  user: sl(ProfileCubit).state.user.firstName,
  advices: sl(AdvicesCubit).state.items.length,
  notifications: sl(NotificationsBloc).state.items.length,
});
const everything = { accounts: 1, portfolios: 1, user: 'Анна', advices: 1, notifications: 1 };
const nothing = { accounts: 0, portfolios: 0, user: null, advices: 0, notifications: 0 };

/** What a new subscriber of the shared streams gets at once. */
function replayed(): unknown[] {
  const outcomes: unknown[] = [];
  const note = (outcome: unknown) => outcomes.push(outcome);
  sl(HomeRepository).accountStream.subscribe(note).unsubscribe();
  sl(StrategyRepository).portfolioSteam.subscribe(note).unsubscribe();
  return outcomes;
}

it('leaves nothing for the next client', async () => {
  answer();
  await loadEverything();
  expect([shown(), replayed().length, secrets.get('brisol_jwt_token')]).toEqual([everything, 2, 'new']);
  await sl(ProfileCubit).logout();
  expect([shown(), replayed(), secrets.size]).toEqual([nothing, [], 0]);
});

it.each([false, true])('drops answers that come after the sign-out, refused: %s', async (refused) => {
  isRefused = refused;
  const loaded = loadEverything();
  await settle();
  await sl(ProfileCubit).logout();
  answer();
  await loaded;
  expect([shown(), replayed(), secrets.size]).toEqual([nothing, [], 0]);
  const states = [sl(BriefcaseBloc), sl(ConnectedStrategiesBloc), sl(ProfileCubit), sl(AdvicesCubit)];
  expect(states.map(({ state }) => state.status)).toEqual(['loading', 'initial', 'initial', 'initial']);
});

it('keeps the tokens of a newer sign-in at the partner broker', async () => {
  const renewal = sl(CheckBrisolAuthUseCase).execute();
  await settle();
  secrets.set('brisol_refresh_token', 'newer');
  answer();
  await renewal;
  expect([secrets.get('brisol_refresh_token'), secrets.has('brisol_jwt_token')]).toEqual(['newer', false]);
});
