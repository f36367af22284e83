import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { PositionModel } from '~/core/src/common/data/models/account/position_model';
import { locator } from '~/platform/locator';
import { HeldOperation } from '~/platform/testing/held_operation';
import { settle } from '~/platform/testing/settle';
import { refusal } from '~/platform/testing/wire';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import { registerRepositories } from '~/trading_app/di/repository_module';
import type { SmsConfirmation } from '~/trading_app/modules/common/presentation/confirmation/sms_confirmation';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import {
  ConversionCurrenciesModel,
  ConversionCurrencyPairModel,
} from '~/trading_app/quenna_invest/modules/convert/data/models/conversion_currencies_model';
import { CurrencyAsset } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/currency_asset';
import { ConversionCubit } from './conversion_cubit';

const pair = (sellCurrency: string, buyCurrency: string) =>
  new ConversionCurrencyPairModel({ sellCurrency, buyCurrency });
const pairs = [pair('EUR', 'eur'), pair('EUR', 'USD'), pair('eur', 'usd'), pair('AMD', 'EUR'), pair('AMD', 'USD')];
const assets = ['RUB', 'EUR', 'AMD'].map((symbol) => new CurrencyAsset({ symbol, isCurrency: true }));

const makeConversation = vi.fn(async () => {});
let accounts: readonly AccountModel[];
let rate: HeldOperation<[object], { rate: number | null }>;
let cubit: ConversionCubit;

afterEach(() => vi.restoreAllMocks());

beforeEach(async () => {
  await CoreL10n.load('en');
  rate = new HeldOperation();
  makeConversation.mockClear();
  locator.standIn(CabinApiService, {
    conversionCurrencies: async () => new ConversionCurrenciesModel({ pairs }),
    getWithdrawCurrencies: async () => assets,
    currencyPairRate: rate.execute,
    confirmationWithdraw: async () => 'token',
    makeConversation,
  });
  registerRepositories();
  locator.standIn(HomeRepository, { getAccounts: async () => accounts });
  const positions = [new PositionModel({ symbol: 'EUR', shares: 1000 })];
  const selectedAccount = new AccountModel({ accountId: 1, account: 'A', currency: 'AMD', cash: 1000, positions });
  accounts = [selectedAccount];
  cubit = new ConversionCubit({ accounts, selectedAccount, amount: 1000, fromCode: null, toCode: 'USD' });
  await settle();
});

it('offers what the bank trades, at the rate of the chosen pair', async () => {
  const codes = (currencies: readonly CurrencyAsset[]) => currencies.map(({ code }) => code);
  const { heldCurrencies, fromCurrency, toCurrency, displayRate } = cubit.state;
  expect([codes(heldCurrencies), fromCurrency?.code, toCurrency?.code, displayRate]).toEqual([
    ['EUR', 'AMD'],
    'AMD',
    'USD',
    '…',
  ]);
  cubit.selectFromCurrency(assets[1] as CurrencyAsset);
  expect(codes(cubit.state.toCurrencies)).toEqual(['USD']);
  await rate.end(1, { rate: 1.0625641 });
  await rate.end(0, { rate: 0.0025 });
  expect(cubit.state.displayRate).toBe('1.062564');
  expect(cubit.state.copyWith({ pairRate: 1 / 389 }).displayRate).toBe('0.002571');
  expect(cubit.state.youWillReceiveAmount).toBeCloseTo(1062.5641, 6);
});

it.each([
  [refusal({ message: 'No rate today' }), false, 'No rate today'],
  [refusal(null, 503), true, ''],
  // Cut off on its way.
  [refusal(null, 200), true, ''],
])('lets the client choose another currency, or load again, after %s', async (failure, isFailed, error) => {
  await rate.end(0, { rate: 0.0025 });
  cubit.selectToCurrency(new CurrencyAsset({ symbol: 'EUR' }));
  await rate.end(1, failure);
  expect(cubit.state).toMatchObject({ isFailed, error, displayRate: '…' });
});

it('offers the first money of an empty account as soon as it comes', async () => {
  const selectedAccount = (accounts[0] as AccountModel).copyWith({ cash: 0, positions: [] });
  const loaded = new HeldOperation<[], readonly AccountModel[]>();
  locator.standIn(HomeRepository, { getAccounts: loaded.execute });
  cubit = new ConversionCubit({
    accounts: [selectedAccount],
    selectedAccount,
    amount: null,
    fromCode: null,
    toCode: 'USD',
  });
  await settle();
  expect(cubit.state.fromCurrency).toBeNull();
  cubit.refresh();
  await settle();
  await loaded.end(0, accounts);
  await rate.end(-1, new Error('offline'));
  cubit.toggle(true);
  await rate.end(-1, { rate: 0.0025 });
  const { fromCurrency, toCurrency, displayRate } = cubit.state;
  expect([fromCurrency?.code, toCurrency?.code, displayRate]).toEqual(['AMD', 'USD', '0.0025']);
});

it.each([
  ['EUR', 'EUR', 1000, null],
  ['RUB', 'AMD', null, null],
  ['AMD', 'AMD', 1000, 1000],
])(
  'sells %s that the client came with, and never as many drams in their place',
  async (fromCode, sold, amount, next) => {
    const [selectedAccount] = accounts as [AccountModel];
    const inDrams = new AccountModel({ accountId: 2, account: 'B', currency: 'AMD', cash: 5000 });
    accounts = [selectedAccount, inDrams];
    cubit = new ConversionCubit({ accounts, selectedAccount, amount: 1000, fromCode, toCode: 'USD' });
    await settle();
    expect([cubit.state.fromCurrency?.code, cubit.state.amount]).toEqual([sold, amount]);
    cubit.onChangeAccount(1);
    expect([cubit.state.fromCurrency?.code, cubit.state.amount]).toEqual(['AMD', next]);
  },
);

it('does not switch to drams when the chosen euros are gone after a reload', async () => {
  await rate.end(0, { rate: 0.0025 });
  cubit.selectFromCurrency(assets[1] as CurrencyAsset);
  cubit.setAmount(100);
  accounts = accounts.map((account) => account.copyWith({ positions: [] }));
  cubit.refresh();
  await settle();
  const { fromCurrency, toCurrency, heldCurrencies, isEnabled } = cubit.state;
  expect([fromCurrency?.code, toCurrency?.code, heldCurrencies.length, isEnabled]).toEqual(['EUR', 'USD', 1, false]);
});

it('asks the client to agree again when the currency or the rate changes', async () => {
  await rate.end(0, { rate: 0.0025 });
  cubit.toggle(true);
  const isAgreed = async (bought: string, told: number) => {
    cubit.selectToCurrency(new CurrencyAsset({ symbol: bought }));
    await rate.end(-1, { rate: told });
    return cubit.state.agreed;
  };
  expect([await isAgreed('EUR', 0.0025), await isAgreed('USD', 0.0025)]).toEqual([false, true]);
  expect([await isAgreed('EUR', 0.0023), await isAgreed('USD', 0.0025001)]).toEqual([false, false]);
});

it.each([
  [4, 0.0025001, true],
  [4, 0.0024, false],
  [6, 0.0025001, false],
])('takes a rate under way when the client agreed after %i minutes: %d, %s', async (minutes, next, agreed) => {
  await rate.end(0, { rate: 0.0025 });
  vi.spyOn(performance, 'now').mockReturnValue(performance.now() + minutes * 60_000);
  cubit.refresh();
  await settle();
  cubit.toggle(true);
  cubit.onChangeAccount(0);
  await settle();
  await rate.end(-1, { rate: next });
  expect([cubit.state.agreed, cubit.state.pairRate]).toEqual([agreed, next]);
});

it('leaves the page to a client who has agreed when the same rate fails to load again', async () => {
  await rate.end(0, { rate: 0.0025 });
  cubit.onChangeAccount(0);
  await settle();
  cubit.toggle(true);
  await rate.end(1, new Error('offline'));
  expect(cubit.state).toMatchObject({ isFailed: false, agreed: true });
});

it('reloads the balance and the rate after a night, and keeps the rest of the page', async () => {
  const codes: SmsConfirmation[] = [];
  cubit.stream.subscribe(({ confirmation }) => confirmation && codes.push(confirmation));
  await rate.end(0, { rate: 0.0025 });
  cubit.toggle(true);
  await cubit.run();

  accounts = accounts.map((account) => account.copyWith({ cash: 900 }));
  cubit.refresh();
  await settle();
  // The rate is not loaded again: a newer one would take back what the client has only just agreed to.
  expect(rate.given).toHaveLength(1);
  const night = performance.now() + 9 * 3_600_000;
  vi.spyOn(performance, 'now').mockReturnValue(night);
  cubit.refresh();
  await settle();
  const told = () => {
    const { fromCurrency, displayRate, agreed, isReloading, isFailed, amount } = cubit.state;
    return [
      fromCurrency && cubit.state.availableAmount(fromCurrency),
      displayRate,
      agreed,
      isReloading,
      isFailed,
      amount,
    ];
  };
  expect(told()).toEqual([900, '0.0025', true, false, false, 1000]);
  await rate.end(1, { rate: 0.002 });
  expect(told()).toEqual([900, '0.002', false, false, false, 1000]);
  await expect(codes[0]?.confirm('123456')).rejects.toThrow('The rate has changed: 1 AMD = 0.002 USD');
  expect(makeConversation).not.toHaveBeenCalled();

  await settle();
  await rate.end(2, new Error('offline'));
  expect(told()).toEqual([900, '0.002', false, false, false, 1000]);
});

it('asks the bank again for a rate that is older than five minutes when it is used', async () => {
  const codes: SmsConfirmation[] = [];
  cubit.stream.subscribe(({ confirmation }) => confirmation && codes.push(confirmation));
  const clock = vi.spyOn(performance, 'now');
  const start = performance.now();
  const pass = (minutes: number) => clock.mockReturnValue(start + minutes * 60_000);
  await rate.end(0, { rate: 0.0025 });

  // The client has read something else before agreeing.
  pass(6);
  cubit.toggle(true);
  void cubit.run();
  await settle();
  await rate.end(1, { rate: 0.002 });
  expect(cubit.state.error).toContain('The rate has changed: 1 AMD = 0.002 USD');
  expect(codes).toEqual([]);
  await rate.end(2, { rate: 0.002 });

  cubit.toggle(true);
  pass(10);
  await cubit.run();
  await codes[0]?.confirm('123456');
  expect([rate.given.length, makeConversation.mock.calls.length]).toEqual([3, 1]);

  pass(12);
  const refused = expect(codes[0]?.confirm('123456')).rejects.toThrow('offline');
  await settle();
  await rate.end(3, new Error('offline'));
  await refused;
  expect(makeConversation).toHaveBeenCalledOnce();
});

it('shows no rate that was asked for other currencies, before the client left the page for the code', async () => {
  const codes: SmsConfirmation[] = [];
  cubit.stream.subscribe(({ confirmation }) => confirmation && codes.push(confirmation));
  await rate.end(0, { rate: 0.0025 });
  cubit.toggle(true);
  await cubit.run();
  vi.spyOn(performance, 'now').mockReturnValue(performance.now() + 6 * 60_000);
  const resent = expect(codes[0]?.resend()).rejects.toThrow();
  cubit.selectToCurrency(new CurrencyAsset({ symbol: 'EUR' }));
  await rate.end(2, { rate: 0.0023 });
  await rate.end(1, { rate: 0.0025 });
  await resent;
  expect(cubit.state.pairRate).toBe(0.0023);
});

it('reports a new rate when the button waits for a reload that brings one', async () => {
  await rate.end(0, { rate: 0.0025 });
  cubit.toggle(true);
  vi.spyOn(performance, 'now').mockReturnValue(performance.now() + 6 * 60_000);
  cubit.refresh();
  void cubit.run();
  await settle();
  await rate.end(1, { rate: 0.0025001 });
  expect(cubit.state.error).toContain('The rate has changed: 1 AMD = 0.0025001 USD');
});

it('also converts while the page is reloading the rate', async () => {
  const codes: SmsConfirmation[] = [];
  cubit.stream.subscribe(({ confirmation }) => confirmation && codes.push(confirmation));
  await rate.end(0, { rate: 0.0025 });
  cubit.toggle(true);
  await cubit.run();
  vi.spyOn(performance, 'now').mockReturnValue(performance.now() + 6 * 60_000);
  const converted = codes[0]?.confirm('123456');
  cubit.refresh();
  await settle();
  await rate.end(1, { rate: 0.0025 });
  await converted;
  expect([rate.given.length, makeConversation.mock.calls.length]).toEqual([3, 1]);
});

it('sells exactly what the client has agreed to', async () => {
  const codes: SmsConfirmation[] = [];
  cubit.stream.subscribe(({ confirmation }) => confirmation && codes.push(confirmation));
  await rate.end(0, { rate: 0.0025 });
  expect(cubit.state.isEnabled).toBe(false);
  cubit.toggle(true);
  for (const [amount, isEnabled] of [
    [1000.1, false],
    [3.9, false],
    [1000, true],
  ] as const) {
    cubit.setAmount(amount);
    expect(cubit.state.isEnabled).toBe(isEnabled);
  }
  for (let taps = 0; taps < 2; taps++) void cubit.run();
  cubit.setAmount(5);
  await settle();
  await codes[0]?.confirm('123456');
  const confirmation = { confirmationToken: 'token', confirmationCode: '123456' };
  const conversion = { currencyToSell: 'AMD', currencyToBuy: 'USD', totalValueToSell: '1000.0' };
  expect([codes.length, makeConversation.mock.calls]).toEqual([1, [['A', { ...confirmation, ...conversion }]]]);
});
