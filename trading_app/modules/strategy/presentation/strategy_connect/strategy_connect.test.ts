import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { AgreementModel } from '~/core/src/common/data/models/agreement/agreement_model';
import { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { SessionEnd, StaleAnswer } from '~/core/src/common/data/storage/session_end';
import { notices } from '~/core/src/common/presentation/overlays/notices';
import { lastingStorage } from '~/core/testing/lasting_storage';
import { latestService } from '~/core/testing/websocket_service';
import { locator } from '~/platform/locator';
import { settle } from '~/platform/testing/settle';
import { refusal } from '~/platform/testing/wire';
import { SETTLING, tellChange } from '~/trading_app/core/common/settled';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { ForceUpdateUseCase } from '~/trading_app/modules/common/domain/use_cases/force_update_use_case';
import type { Signing } from '~/trading_app/modules/common/presentation/signing/docs_signing_cubit';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import { CreateOperationAndExecuteUseCase } from '~/trading_app/modules/profile/domain/use_cases/operation_use_cases';
import { StrategyRepository } from '~/trading_app/modules/strategy/data/repository/strategy_repository';
import { withNewMargin } from '~/trading_app/modules/strategy/domain/margin_trading';
import { SwitchServiceUseCase } from '~/trading_app/modules/strategy/domain/use_cases/switch_service_use_case';
import { ConnectedStrategiesBloc } from '~/trading_app/modules/strategy/presentation/connected_strategies/connected_strategies_bloc';
import { CurrencyRateModel } from '~/trading_app/quenna_invest/modules/convert/data/models/currency_rate_model';
import { StrategyConnectCubit } from './strategy_connect_cubit';
import { StrategySelectAccountBloc } from './strategy_select_account_bloc';

vi.mock('~/core/src/common/data/network/services/websocket_service', () => import('~/core/testing/websocket_service'));
const askQuestion = vi.hoisted(() => vi.fn());
vi.mock('~/core/src/common/presentation/sheets/question_dialog', () => ({ askQuestion }));

const strategy = new StrategyModel({
  strategyId: 5,
  marketName: 'GTN',
  rateAFExternalId: 41,
  rateACExternalId: 42,
  minimumInvestment: 1000,
  currency: 'USD',
});
const accountOf = (accountId: number, marketName = 'GTN') =>
  new AccountModel({ accountId, status: 'active', marketName, value: 500 });

const api = { checkConnectionToStrategy: vi.fn(), getAgreementsById: vi.fn(), syncAccounts: vi.fn() };
const switchService = vi.fn();
const startPortfolio = vi.fn(async () => {});
const rates = vi.fn();
const getAccounts = vi.fn();
const reloadConnected = vi.fn();

beforeEach(async () => {
  vi.resetAllMocks();
  await CoreL10n.load('en');
  switchService.mockResolvedValue({ docs: [], sign: async () => {} });
  api.syncAccounts.mockResolvedValue(undefined);
  api.getAgreementsById.mockResolvedValue(new AgreementModel({ isAfServiceEnabled: true, isAcServiceEnabled: true }));
  locator.standIn(MainApiService, api);
  locator.standIn(CabinApiService, { rates });
  locator.standIn(SecureStorage, {});
  lastingStorage();
  locator.standIn(StrategyRepository, { startPortfolio });
  locator.standIn(SwitchServiceUseCase, { execute: switchService });
  locator.standIn(HomeRepository, { getAccounts });
  locator.standIn(CreateOperationAndExecuteUseCase, {});
  locator.standIn(ConnectedStrategiesBloc, { get: reloadConnected });
  locator.standIn(ForceUpdateUseCase, {});
});

afterEach(() => {
  SessionEnd.raise();
  vi.useRealTimers();
});

it('asks for margin trading first, and for nothing else that the broker objects to', async () => {
  const cubit = new StrategyConnectCubit(strategy, accountOf(1).copyWith({ agreementId: 3 }));
  await settle();
  expect(cubit.state.type).toBe('autoConsult');
  api.checkConnectionToStrategy.mockRejectedValueOnce(refusal({ code: 2002, message: 'margin' }));
  expect(await cubit.connect()).toBe('marginNeeded');
  // Who has signed for that is not asked again, also when they come back from the next document.
  withNewMargin.add(3);
  for (let times = 0; times < 2; times++) expect(await cubit.connect()).toMatchObject({ docs: [] });
  expect(api.checkConnectionToStrategy).toHaveBeenCalledTimes(1);
  withNewMargin.clear();
  cubit.changeType('autoFollow');
  api.checkConnectionToStrategy.mockRejectedValueOnce(refusal({ code: 2003, message: 'else' }));
  expect(await Promise.all([cubit.connect(), cubit.connect()])).toMatchObject([{ docs: [] }, undefined]);
  expect(switchService.mock.calls.map(([, serviceId]) => serviceId)).toEqual([42, 42, 41]);
});

it('switches nothing on for the next client, who comes while the broker is asked', async () => {
  api.checkConnectionToStrategy.mockImplementationOnce(async () => {
    await settle();
    throw new StaleAnswer();
  });
  const connecting = new StrategyConnectCubit(strategy, accountOf(1)).connect();
  SessionEnd.raise();
  await connecting;
  expect(switchService).not.toHaveBeenCalled();
});

it('keeps the type that the client has chosen when the agreement loads late', async () => {
  const cubit = new StrategyConnectCubit(strategy, accountOf(1).copyWith({ agreementId: 3 }));
  cubit.changeType('autoFollow');
  await settle();
  void cubit.refreshConnectionType();
  const connecting = cubit.connect();
  void cubit.refreshConnectionType();
  expect([await connecting, cubit.state.type]).toMatchObject([{ docs: [] }, 'autoFollow']);
  await cubit.refreshConnectionType();
  void cubit.start();
  await settle();
  expect(startPortfolio.mock.calls).toMatchObject([[{ autoFollow: true }]]);
});

it.each([
  ['USD', 390, { minToActivate: 1000, topUpInDrams: 195_000 }],
  ['USD', 389.001, { minToActivate: 1000, topUpInDrams: 194_501 }],
  ['AMD', 390, { minToActivate: 1000, topUpInDrams: 500 }],
  ['EUR', 390, { minToActivate: 1000, topUpInDrams: null }],
  ['USD', null, { minToActivate: 1000, topUpInDrams: null }],
])('tells what is missing for a strategy in %s when a dollar costs %s drams', async (currency, sell, shortage) => {
  if (sell === null) rates.mockRejectedValue(new Error('offline'));
  else rates.mockResolvedValue({ currencyList: [new CurrencyRateModel({ isoCode: 'USD', buy: 380, sell })] });
  const cubit = new StrategyConnectCubit(strategy.copyWith({ currency }), accountOf(1));
  const starting = [cubit.start(), cubit.start()];
  await settle();
  expect(startPortfolio.mock.calls).toEqual([[{ strategyId: 5, accountId: 1, autoFollow: false }]]);
  latestService().push({ command: { commandId: 9, strategyId: 5, status: 'Completed' } });
  await Promise.all(starting);
  expect(cubit.state.outcome).toEqual({ shortage, isAdjusted: true });
});

it.each([
  [300_000, { minToActivate: 1000, topUpInDrams: 100_000 }],
  [400_000, null],
])('compares the %j drams of an account with what a strategy in dollars needs', async (value, shortage) => {
  rates.mockResolvedValue({ currencyList: [new CurrencyRateModel({ isoCode: 'USD', buy: 380, sell: 400 })] });
  const cubit = new StrategyConnectCubit(strategy, accountOf(1).copyWith({ value, currency: 'AMD' }));
  const starting = cubit.start();
  await settle();
  latestService().push({ command: { commandId: 9, strategyId: 5, status: 'Completed' } });
  await starting;
  expect(cubit.state.outcome).toMatchObject({ shortage });
});

it('connects an account also when its assets cannot be adjusted', async () => {
  api.syncAccounts.mockRejectedValue(refusal({ message: 'Busy' }));
  const cubit = new StrategyConnectCubit(strategy, accountOf(1).copyWith({ value: 2000 }));
  const starting = cubit.start();
  await settle();
  latestService().push({ command: { commandId: 9, strategyId: 5, status: 'Completed' } });
  await starting;
  expect(cubit.state.outcome).toEqual({ shortage: null, isAdjusted: false });
});

it('shows clients who left the page that the account is being connected, and tells them how that ends', async () => {
  getAccounts.mockResolvedValue([accountOf(1), accountOf(2)]);
  const accounts = new StrategySelectAccountBloc(strategy);
  await settle();
  const obstacles = () => [...accounts.state.obstacles].filter(([, text]) => text !== '');
  expect(obstacles()).toEqual([]);

  const cubit = new StrategyConnectCubit(strategy, accountOf(1));
  const starting = cubit.start();
  cubit.close();
  const underWay = [[1, 'A ready portfolio is being connected to this account']];
  expect(obstacles()).toEqual(underWay);
  await settle();
  expect(obstacles()).toEqual(underWay);
  latestService().push({ command: { commandId: 9, strategyId: 5, status: 'Error', message: 'Closed' } });
  await starting;
  await settle();
  expect(obstacles()).toEqual([]);
  expect(notices.value.at(-1)?.message).toBe('Ready portfolio connection: Closed');
  expect(reloadConnected).toHaveBeenCalledOnce();
});

it.each([
  [500, [[expect.stringMatching(/exceeds 1\s000\s\$$/)], undefined]],
  [2000, [[], 'Ready-made portfolio successfully connected']],
])('tells clients who left the page what an account with %s dollars still needs', async (value, told) => {
  const cubit = new StrategyConnectCubit(strategy, accountOf(1).copyWith({ value }));
  const starting = cubit.start();
  cubit.close();
  await settle();
  latestService().push({ command: { commandId: 9, strategyId: 5, status: 'Completed' } });
  await starting;
  expect([askQuestion.mock.calls.map(([{ text }]) => text), notices.value.at(-1)?.message]).toEqual(told);
});

it('tells why the account does not follow the strategy, and has the client sign once for the retry', async () => {
  const account = accountOf(1).copyWith({ agreementId: 3 });
  // Stale: the broker learns of the service some seconds after the client has signed for it.
  api.getAgreementsById.mockResolvedValue(new AgreementModel());
  const cubit = new StrategyConnectCubit(strategy, account);
  await settle();
  const signing = (await cubit.connect()) as Signing;
  await signing.sign({ confirmationToken: 'T', confirmationCode: '123456' });
  startPortfolio.mockRejectedValueOnce(refusal({ message: 'Closed' }));
  await cubit.start();
  latestService().push({ command: { commandId: 9, status: 'Completed' } });
  expect(cubit.state.outcome).toEqual({ failure: 'Closed' });

  const later = new StrategyConnectCubit(strategy, account);
  await settle();
  expect(await later.connect()).toBe('signed');
  const other = new StrategyConnectCubit(strategy, account.copyWith({ accountId: 2 }));
  expect(await other.connect()).toMatchObject({ docs: [] });

  // Once every server knows of the signature, an agreement without the service has lost it again.
  vi.useFakeTimers();
  tellChange();
  await vi.advanceTimersByTimeAsync(SETTLING);
  vi.useRealTimers();
  expect(await later.connect()).toMatchObject({ docs: [] });
  api.getAgreementsById.mockResolvedValue(new AgreementModel({ isAfServiceEnabled: true }));
  expect(await later.connect()).toBe('signed');
  const starting = later.start();
  await settle();
  latestService().push({ command: { commandId: 10, status: 'Completed' } });
  await starting;
  expect(await later.connect()).toMatchObject({ docs: [] });
  expect(switchService).toHaveBeenCalledTimes(4);
});

it('offers the accounts on the market, says why one cannot be chosen, and goes on with a new one', async () => {
  getAccounts.mockResolvedValue([accountOf(1), accountOf(2), accountOf(3, 'OTC')]);
  api.checkConnectionToStrategy.mockImplementation(async ({ accountId }) => {
    if (accountId === 2) throw refusal({ message: 'It follows another one' });
  });
  getAccounts.mockRejectedValueOnce(new Error('offline'));
  const bloc = new StrategySelectAccountBloc(strategy);
  await settle();
  expect(bloc.state.status).toBe('failed');
  await bloc.get();
  expect(bloc.state.accounts.map(({ accountId }) => accountId)).toEqual([1, 2]);
  expect([...bloc.state.obstacles]).toEqual([
    [1, ''],
    [2, 'It follows another one'],
  ]);

  vi.useFakeTimers();
  const told: unknown[] = [];
  bloc.stream.subscribe(({ newAccount }) => newAccount && told.push(newAccount.accountId));
  const known = bloc.state.accounts;
  void bloc.waitForNewAccount(known);
  await vi.advanceTimersByTimeAsync(3000);
  expect([bloc.state.status, told]).toEqual(['waitingForNewAccount', []]);
  getAccounts.mockResolvedValue([accountOf(1), accountOf(2), accountOf(4, 'OTC'), accountOf(5)]);
  await vi.advanceTimersByTimeAsync(2000);
  expect([bloc.state.status, told]).toEqual(['loaded', [5]]);

  // The list had it before the cabinet answered that it was opened.
  expect(await bloc.waitForNewAccount(known)).toBe(true);
  expect(told).toEqual([5, 5]);
});
