import { beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { locator, sl } from '~/platform/locator';
import { readSettings } from '~/platform/settings';
import { HeldOperation } from '~/platform/testing/held_operation';
import { settle } from '~/platform/testing/settle';
import { FakeWire, serviceOver } from '~/platform/testing/wire';
import example from '~/settings.example.json';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import { TambloApiService } from '~/trading_app/core/network/api_services/tamblo_api_service';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { registerRepositories } from '~/trading_app/di/repository_module';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import { Portfolio } from '~/trading_app/quenna_invest/modules/invest_profile/data/models/portfolio';
import {
  ResultData,
  TambloResponse,
} from '~/trading_app/quenna_invest/modules/top_up/data/tamblo_response/tamblo_response';
import { VelkorTopUpCubit } from './velkor_top_up_cubit';

const openOutside = vi.hoisted(() => vi.fn());
vi.mock('~/platform/open_outside', () => ({ openOutside }));

const accounts = ['A', 'B', 'C'].map((account, accountId) => new AccountModel({ accountId, account }));
const replenishment = vi.fn();
const setBegun = vi.fn(async () => {});
const forgetBegun = vi.fn(async () => {});
const order = new HeldOperation<[object], number>();
const getTambloPayment = vi.fn();
const errors: string[] = [];
let cubit: VelkorTopUpCubit;

beforeEach(async () => {
  await CoreL10n.load('en');
  readSettings(example);
  for (const call of [openOutside, replenishment, getTambloPayment]) call.mockReset();
  openOutside.mockResolvedValue(true);
  order.given.length = 0;
  errors.length = 0;
  locator.standIn(CabinApiService, {
    getRequisites: async () => [],
    getUserClient: async () => null,
    currencyPairRate: async () => ({ rate: 0.0025 }),
    getPortfolios: async () => ['A', 'B'].map((code, index) => new Portfolio({ code, portfolioId: 70 + index })),
    getCashInCommissions: async (id: number) => id,
    getTariffCommissions: async (id: number) => id,
    replenishment,
    getReplenishmentOrder: order.execute,
  });
  locator.standIn(CoreAppStorage, { setBegun, forgetBegun });
  locator.standIn(TambloApiService, { getTambloPayment });
  locator.standIn(MainApiService, {});
  locator.standIn(SecureStorage, { getOrvaneClientCode: async () => 'V1' });
  registerRepositories();
  locator.standIn(HomeRepository, { getAccounts: async () => accounts });
  cubit = new VelkorTopUpCubit({ accounts, selectedAccount: accounts[0] as AccountModel, amount: 4000 });
  cubit.changes.subscribe(({ state: { error }, previous }) => error && !previous.error && errors.push(error));
  await settle();
});

it('needs an amount only for the card and the wallet, and loads the commissions of the account', async () => {
  const told = () => [cubit.state.isEnabled, cubit.state.amount, cubit.state.estimatedAmountUsd];
  cubit.changeType('card');
  expect([told(), cubit.state.ownCommissions]).toEqual([[true, 4000, 10], { card: 70, tariff: 70 }]);
  expect(cubit.state.maxDecimals).toBe(0);
  cubit.toggleConversionConsent();
  expect(cubit.state.isEnabled).toBe(false);
  cubit.changeType('requisites');
  expect(told()).toEqual([true, null, null]);
  cubit.changeType('tamblo');
  cubit.setAmount(100);
  cubit.changeAccount(1);
  await settle();
  expect(cubit.state.ownCommissions).toEqual({ card: 71, tariff: 71 });
  cubit.changeAccount(2);
  await settle();
  expect([told(), cubit.state.ownCommissions]).toEqual([[false, 100, 0.25], null]);
});

it('opens payment pages only over https, and stores the payment while its page is open', async () => {
  cubit.setAmount(1500);
  replenishment.mockResolvedValueOnce('http://pay.example/1').mockResolvedValueOnce('https://pay.example/1');
  await cubit.topUp();
  expect([cubit.state.link, errors]).toEqual([null, [CoreL10n.current.unknownError]]);
  await Promise.all([cubit.topUp(), cubit.topUp()]);
  expect([cubit.state.link, replenishment.mock.calls.length]).toEqual(['https://pay.example/1', 2]);
  expect(replenishment.mock.lastCall).toEqual([{ portfolioId: 70, amount: '1500', currency: 'AMD' }]);
  expect(setBegun.mock.calls).toMatchObject([['cardPayment', { accountId: 0, amount: 1500 }]]);
  expect(forgetBegun).not.toHaveBeenCalled();
  cubit.close();
  expect(forgetBegun).toHaveBeenCalledOnce();
});

it('neither stores a payment nor opens the wallet for a client who has left before that', async () => {
  setBegun.mockClear();
  const pages = new HeldOperation<[], string>();
  replenishment.mockImplementation(pages.execute);
  void cubit.topUp();
  await settle();
  cubit.close();
  await pages.end(0, 'https://pay.example/1');

  const reload = new HeldOperation<[], readonly AccountModel[]>();
  vi.spyOn(sl(HomeRepository), 'getAccounts').mockImplementation(reload.execute);
  cubit = new VelkorTopUpCubit({ accounts, selectedAccount: accounts[0] as AccountModel, amount: null });
  cubit.refresh();
  void cubit.openMarvex();
  cubit.close();
  await reload.end(0, accounts);
  expect([setBegun.mock.calls, openOutside.mock.calls]).toEqual([[], []]);
});

it('orders one payment of the wallet and opens it once', async () => {
  const result = new ResultData({ edpRecName: 'Velkor Invest', edpRecAccount: 5, edpBillNo: '9', edpAmount: 4000 });
  getTambloPayment.mockResolvedValue(new TambloResponse({ result }));
  for (let taps = 0; taps < 2; taps++) void cubit.topUpTamblo();
  await settle();
  await order.end(0, 9);
  cubit.setAmount(1);
  expect([order.given, getTambloPayment.mock.lastCall?.[0]]).toEqual([
    [[{ portfolioId: 70, amount: 4000 }]],
    expect.objectContaining({ account: example.tambloAccount, billNo: '9', amount: '4000.0' }),
  ]);
  const query = 'receiverName=Velkor+Invest&receiverId=5&title=9&amount=4000.0&callbackUrlScheme=';
  expect(openOutside.mock.calls).toEqual([[`tambloapp://payment?${query}`]]);
});

it('asks the wallet for nothing once the client has signed out', async () => {
  const cabinet = serviceOver(new FakeWire('200 9'), CabinApiService);
  vi.spyOn(sl(CabinApiService), 'getReplenishmentOrder').mockImplementation((topUp) =>
    cabinet.getReplenishmentOrder(topUp),
  );
  void cubit.topUpTamblo();
  SessionEnd.raise();
  await settle();
  expect([getTambloPayment.mock.calls, errors]).toEqual([[], []]);
});

it('opens the store where the wallet is not installed, and says when that fails too', async () => {
  openOutside.mockResolvedValue(false);
  await cubit.openMarvex();
  const link = 'tambloapp://velkor_account_deposit?accountNumber=A';
  expect([openOutside.mock.calls, errors]).toEqual([
    [[link], [example.tambloStoreUrl]],
    [CoreL10n.current.somethingWentWrong],
  ]);
});

it('reports no failed load that the chosen way to pay does not need, and retries it for one that does', async () => {
  const cabinet = sl(CabinApiService);
  const offline = new Error('offline');
  vi.spyOn(cabinet, 'getPortfolios').mockRejectedValueOnce(offline);
  vi.spyOn(cabinet, 'getRequisites').mockRejectedValueOnce(offline).mockRejectedValueOnce(offline);
  vi.spyOn(cabinet, 'getUserClient').mockRejectedValue(offline);
  const [selectedAccount] = accounts as [AccountModel];
  cubit = new VelkorTopUpCubit({ accounts, selectedAccount, amount: 4000 });
  await settle();
  expect(cubit.state).toMatchObject({ portfolioId: null, error: '' });
  vi.spyOn(cabinet, 'getTariffCommissions').mockRejectedValueOnce(offline);
  cubit.changeType('card');
  await settle();
  expect(cubit.state).toMatchObject({ portfolioId: 70, ownCommissions: null, error: CoreL10n.current.unknownError });
  cubit.changeType('tamblo');
  await settle();
  expect(cubit.state.ownCommissions).not.toBeNull();
  cubit.changeType('requisites');
  expect(cubit.state.error).toBe('');
  await settle();
  expect(cubit.state).toMatchObject({ requisites: null, error: CoreL10n.current.unknownError });
  // The broker finds the account without the client's name, too.
  cubit.getDetails();
  await settle();
  expect(cubit.state).toMatchObject({ requisites: [], hasClientFailed: true, error: '' });
});
