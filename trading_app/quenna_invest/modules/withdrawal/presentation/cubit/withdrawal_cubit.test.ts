import { beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { PositionModel } from '~/core/src/common/data/models/account/position_model';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { SessionEnd, StaleAnswer } from '~/core/src/common/data/storage/session_end';
import { locator, sl } from '~/platform/locator';
import { HeldOperation } from '~/platform/testing/held_operation';
import { settle } from '~/platform/testing/settle';
import { refusal } from '~/platform/testing/wire';
import { SETTLING } from '~/trading_app/core/common/settled';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { registerRepositories } from '~/trading_app/di/repository_module';
import type { SmsConfirmation } from '~/trading_app/modules/common/presentation/confirmation/sms_confirmation';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import { Requisite } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/client_model';
import { CurrencyAsset } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/currency_asset';
import { WithdrawalCubit } from './withdrawal_cubit';

const money = (symbol: string, quantity: number | null = null) =>
  new CurrencyAsset({ symbol, quantity, isCurrency: true });
const bankAccount = { beneficiary: 'A', beneficiaryAccount: '1', lastUsed: '', isDeleted: false };
const requisites = [
  new Requisite({ ...bankAccount, externalRequisiteId: 5, currencyId: 'USD' }),
  new Requisite({ ...bankAccount, externalRequisiteId: 6, isDeleted: true }),
];
const positions = [new PositionModel({ symbol: 'AMD', shares: 7 })];
const accounts = [
  new AccountModel({ accountId: 0, account: 'A', value: 120, currency: 'USD', cash: 100, positions }),
  new AccountModel({ accountId: 1, account: 'B', value: 900, currency: 'AMD', cash: 800 }),
  new AccountModel({ accountId: 2, account: 'C', value: 0 }),
] as const;

let assets: HeldOperation<[string], readonly CurrencyAsset[]>;
const sendCode = vi.fn();
const moneyTransfer = vi.fn();
let cubit: WithdrawalCubit;

beforeEach(async () => {
  await CoreL10n.load('en');
  assets = new HeldOperation();
  sendCode.mockReset().mockResolvedValue('token');
  moneyTransfer.mockReset().mockResolvedValue(undefined);
  locator.standIn(CabinApiService, {
    getWithdrawCurrencies: assets.execute,
    getUserClient: async () => ({ requisites }),
    confirmationWithdraw: sendCode,
    moneyTransfer,
    rates: async () => ({ currencyList: [] }),
  });
  locator.standIn(MainApiService, { getPortfolios: async () => [], getAvailableStrategies: async () => [] });
  locator.standIn(SecureStorage, { getOrvaneClientCode: async () => 'V1' });
  registerRepositories();
  locator.standIn(HomeRepository, { getAccounts: async () => accounts });
  cubit = new WithdrawalCubit({ accounts, selectedAccount: accounts[0] });
  await settle();
  await assets.end(0, [money('USD'), money('AMD'), new CurrencyAsset({ symbol: 'XNAS:A', quantity: 3 })]);
});

it('counts only what the chosen account has', async () => {
  const told = () => [cubit.state.currency?.symbol, cubit.state.availableAmount, cubit.state.isEnabled];
  cubit.selectRequisite(requisites[0] as Requisite);
  cubit.setAmount(100);
  expect([told(), cubit.state.requisites, cubit.state.accounts]).toEqual([
    ['USD', 100, true],
    [requisites[0]],
    accounts.slice(0, 2),
  ]);
  cubit.setAmount(100.01);
  expect(cubit.state.isEnabled).toBe(false);

  cubit.selectCurrency(money('AMD'));
  expect([told(), cubit.state.selectedRequisite]).toEqual([['AMD', 7, false], null]);
  cubit.onChangeAccount(1);
  cubit.setAmount(1);
  expect([told(), cubit.state.isReloading]).toEqual([['AMD', 800, false], true]);
  cubit.onChangeAccount(0);
  await assets.end(2, [money('USD')]);
  await assets.end(1, [money('AMD')]);
  expect(told()).toEqual(['USD', 100, false]);
  cubit.onChangeAccount(1);
  await assets.end(3, [money('AMD', 750)]);
  expect(told()).toEqual(['AMD', 750, false]);
  cubit.onChangeAccount(0);
  expect(told()).toEqual(['AMD', 7, false]);
  await assets.end(-1, new Error('offline'));
  expect(cubit.state.isFailed).toBe(true);
});

it('keeps the form, but no amount in drams, where a new bank account in dollars fails to load', async () => {
  cubit.selectCurrency(money('AMD'));
  cubit.setAmount(7);
  vi.spyOn(sl(CabinApiService), 'getUserClient').mockRejectedValueOnce(refusal(null, 500));
  void cubit.showNewRequisite('USD');
  await settle();
  const { currency, amount, isFailed } = cubit.state;
  expect([currency?.symbol, amount, isFailed]).toEqual(['USD', null, false]);
});

it('does not wait for a first request that died while the phone slept', async () => {
  cubit = new WithdrawalCubit({ accounts, selectedAccount: accounts[0] });
  cubit.refresh();
  await settle();
  await assets.end(-1, [money('USD')]);
  expect([cubit.state.isLoading, cubit.state.currency?.symbol]).toEqual([false, 'USD']);
});

it('loads also while an account trades, and once more after that', async () => {
  cubit = new WithdrawalCubit({ accounts, selectedAccount: accounts[0] });
  const asked = assets.given.length;
  for (let trades = 0; trades < 3; trades++) {
    void cubit.refreshNext();
    await settle();
  }
  expect(assets.given).toHaveLength(asked);
  await assets.end(-1, [money('USD')]);
  await settle();
  expect([cubit.state.isLoading, assets.given.length]).toEqual([false, asked + 1]);
});

it('waits for the balance after the latest trade, but not for a load that died while the phone slept', async () => {
  cubit.selectRequisite(requisites[0] as Requisite);
  cubit.setAmount(20);
  void cubit.refreshNext();
  await settle();
  void cubit.refreshNext();
  cubit.refresh();
  void cubit.refreshNext();
  void cubit.run();
  await assets.end(-1, [money('USD')]);
  await settle();
  expect([assets.given.length, sendCode.mock.calls.length]).toEqual([4, 0]);
  await assets.end(-1, [money('USD', 10)]);
  await settle();
  expect([cubit.state.isRunning, sendCode.mock.calls.length]).toEqual([false, 0]);
});

it('sends what was on the page when the button was pressed, once', async () => {
  const codes: SmsConfirmation[] = [];
  cubit.stream.subscribe(({ confirmation }) => confirmation && codes.push(confirmation));
  cubit.selectRequisite(requisites[0] as Requisite);
  cubit.setAmount(20.5);
  for (let taps = 0; taps < 2; taps++) void cubit.run();
  cubit.setAmount(99);
  await settle();
  expect([codes.length, sendCode.mock.calls.length, cubit.state.isRunning]).toEqual([1, 1, false]);
  await codes[0]?.confirm('123456');
  expect(moneyTransfer.mock.calls[0]?.[0].toJson()).toEqual({
    amountNumber: 20.5,
    currencyId: 'USD',
    portfolioCode: 'A',
    recipientINN: '',
    requisiteId: 5,
    confirmationToken: 'token',
    confirmationCode: '123456',
  });
  // A lost answer is no failure: the page would ask for another code, and the money could move twice.
  moneyTransfer.mockRejectedValueOnce(refusal(null, 504));
  await codes[0]?.confirm('123456');
  expect(cubit.state.isUnanswered).toBe(true);
});

it('checks what a strategy needs against what the account is worth now, also after a reload that failed', async () => {
  locator.standIn(MainApiService, {
    getPortfolios: async () => [{ accountId: 0, strategyId: 5 }],
    getAvailableStrategies: async () => [{ strategyId: 5, minimumInvestment: 50, currency: 'USD' }],
  });
  registerRepositories();
  const loaded = new HeldOperation<[], readonly AccountModel[]>();
  locator.standIn(HomeRepository, { getAccounts: loaded.execute });
  const told: string[] = [];
  cubit.stream.subscribe((state) => {
    for (const news of ['confirmation', 'exceededLimit'] as const) if (state[news]) told.push(news);
  });
  cubit.selectRequisite(requisites[0] as Requisite);
  cubit.setAmount(60);
  cubit.refresh();
  void cubit.run();
  await settle();
  await assets.end(-1, [money('USD')]);
  await loaded.end(0, new Error('offline'));
  await settle();
  await loaded.end(1, [accounts[0].copyWith({ value: 100 })]);
  await settle();
  expect(told).toEqual(['exceededLimit']);
});

it('reports insufficient funds and reloads the balance, since another device may have moved the money', async () => {
  const codes: SmsConfirmation[] = [];
  cubit.stream.subscribe(({ confirmation }) => confirmation && codes.push(confirmation));
  cubit.selectRequisite(requisites[0] as Requisite);
  cubit.setAmount(1);
  const shortage = refusal({ message: 'E6001', responseType: 'insufficientFunds' });
  sendCode.mockRejectedValueOnce(shortage);
  await cubit.run();
  expect([cubit.state.error, assets.given.length]).toEqual([CoreL10n.current.insufficientFunds, 2]);
  await assets.end(1, [money('USD')]);
  void cubit.run();
  await settle();
  moneyTransfer.mockRejectedValueOnce(shortage);
  vi.useFakeTimers();
  await expect(codes[0]?.confirm('123456')).rejects.toThrow();
  expect(assets.given).toHaveLength(3);
  void assets.end(2, [money('USD')]);
  await vi.advanceTimersByTimeAsync(SETTLING);
  vi.useRealTimers();
  expect(assets.given).toHaveLength(4);
});

it('does not ask for the balance of a client who has signed out while their withdrawal was on its way', async () => {
  const codes: SmsConfirmation[] = [];
  cubit.stream.subscribe(({ confirmation }) => confirmation && codes.push(confirmation));
  cubit.selectRequisite(requisites[0] as Requisite);
  cubit.setAmount(1);
  await cubit.run();
  moneyTransfer.mockImplementationOnce(async () => {
    SessionEnd.raise();
    throw new StaleAnswer();
  });
  await expect(codes[0]?.confirm('123456')).rejects.toThrow(StaleAnswer);
  expect(assets.given).toHaveLength(1);
});
