import { beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { PositionModel } from '~/core/src/common/data/models/account/position_model';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { locator } from '~/platform/locator';
import { HeldOperation } from '~/platform/testing/held_operation';
import { settle } from '~/platform/testing/settle';
import { refusal } from '~/platform/testing/wire';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import { registerRepositories } from '~/trading_app/di/repository_module';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import { CurrencyAsset } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/currency_asset';
import { QuennaInvestTransferCubit } from './quenna_invest_transfer_cubit';

const assets = ['USD', 'EUR'].map((symbol) => new CurrencyAsset({ symbol, isCurrency: true }));
const account = (accountId: number, given: Partial<AccountModel> = {}) =>
  new AccountModel({
    accountId,
    account: `A${accountId}`,
    currency: 'USD',
    currencyId: 840,
    status: 'active',
    value: 50,
    ...given,
  });
const accounts = [
  account(1, { cash: 40, positions: [new PositionModel({ symbol: 'EUR', shares: 20 })] }),
  account(2),
  account(3, { iis: true }),
  account(4, { value: 0 }),
  account(5, { status: 'blocked' }),
  account(6, { currencyId: 51, value: null }),
  AccountModel.fromJson({
    accountId: 7,
    account: 'A7',
    currency: 'USD',
    currencyId: 840,
    status: 'Under review',
    value: 50,
  }),
];

const loadLimit = vi.fn();
const moneyTransfer = new HeldOperation<[{ toJson(): unknown }], void>();
let listed: readonly CurrencyAsset[];
let cubit: QuennaInvestTransferCubit;

beforeEach(async () => {
  await CoreL10n.load('en');
  listed = assets;
  loadLimit.mockReset().mockResolvedValue([]);
  moneyTransfer.given.length = 0;
  locator.standIn(CabinApiService, {
    getWithdrawCurrencies: async () => listed,
    moneyTransfer: moneyTransfer.execute,
    rates: async () => ({
      currencyList: [
        { isoCode: 'USD', buy: 390, sell: 400 },
        { isoCode: 'EUR', buy: 450, sell: 460 },
      ],
    }),
  });
  const strategies = [{ strategyId: 5, minimumInvestment: 40, currency: 'USD' }];
  locator.standIn(MainApiService, {
    getPortfolios: loadLimit,
    getAvailableStrategies: async () => strategies,
  });
  registerRepositories();
  locator.standIn(HomeRepository, { getAccounts: async () => accounts });
  cubit = new QuennaInvestTransferCubit(accounts, accounts[0] as AccountModel);
  await settle();
});

it('never makes dollars of an amount in euros, be they missing after a reload or on the next account', async () => {
  const chosen = () => [cubit.state.currency?.code, cubit.state.amount];
  cubit.selectCurrency(assets[1] as CurrencyAsset);
  cubit.setAmount(15);
  for (const currencies of [[], assets.slice(0, 1)]) {
    listed = currencies;
    cubit.refresh();
    await settle();
    expect(chosen()).toEqual(['EUR', 15]);
  }
  cubit.setDebitAccount(1);
  await settle();
  expect([cubit.state.debitAccount, ...chosen()]).toEqual([accounts[1], 'USD', null]);
});

it('says why an account can take no part in a transfer', () => {
  const texts = CoreL10n.current;
  const iis = texts.transfersToAndFromIISNotAllowed;
  const shut = texts.transfersClosedBlockedAccountNotAllowed;
  const unknown = texts.accountNotAvailable;
  const same = texts.transfersToSameAccountNotAllowed;
  const { debitAccounts, acceptanceAccounts } = cubit.state;
  expect(debitAccounts.map(({ error }) => error)).toEqual([
    '',
    '',
    iis,
    texts.transfersFromZeroAccountNotAllowed,
    shut,
    '',
    unknown,
  ]);
  const currency = texts.transfersDifferentCurrencyNotAllowed;
  expect(acceptanceAccounts.map(({ error }) => error)).toEqual([same, '', iis, '', shut, currency, unknown]);
});

it.each([
  ['EUR', 20, true],
  ['EUR', 20.01, false],
  ['USD', 40, true],
  // The value of the account includes securities.
  ['USD', 50, false],
  ['USD', null, false],
])('may move %s %j: %j', (symbol, amount, isEnabled) => {
  const { currency } = cubit.state;
  if (currency?.symbol !== symbol) cubit.selectCurrency(assets[1] as CurrencyAsset);
  cubit.setAmount(amount);
  expect(cubit.state.isEnabled).toBe(isEnabled);
  // Nothing goes to an account whose status isn't known.
  cubit.setAcceptanceAccount(6);
  expect(cubit.state.isEnabled).toBe(false);
});

it('moves what was on the page when the button was pressed, once', async () => {
  cubit.setAmount(20);
  for (let taps = 0; taps < 2; taps++) void cubit.run();
  cubit.setAmount(1);
  cubit.setAcceptanceAccount(5);
  await settle();
  await moneyTransfer.end(-1, undefined);
  void cubit.run();
  await settle();
  expect([cubit.state.isDone, moneyTransfer.given.map(([transfer]) => transfer.toJson())]).toEqual([
    true,
    [{ amountNumber: 20, currencyId: 'USD', portfolioCode: 'A1', recipientPortfolioCode: 'A2' }],
  ]);
});

it('does not offer a retry after a lost answer, since the money may have moved', async () => {
  cubit.setAmount(20);
  void cubit.run();
  await settle();
  await moneyTransfer.end(-1, refusal(null, 504));
  await cubit.run();
  const { isDone, isUnanswered, error } = cubit.state;
  expect([isDone, isUnanswered, error, moneyTransfer.given.length]).toEqual([true, true, '', 1]);
});

it('leaves the account what its strategy needs, and moves nothing that is gone by now', async () => {
  const limits: unknown[] = [];
  cubit.stream.subscribe(({ exceededLimit }) => exceededLimit && limits.push(exceededLimit.account.accountId));
  loadLimit.mockResolvedValueOnce([{ accountId: 1, strategyId: 5 }]);
  cubit.selectCurrency(assets[1] as CurrencyAsset);
  // More than ten dollars.
  cubit.setAmount(9.5);
  void cubit.run();
  await settle();
  expect([limits, moneyTransfer.given]).toEqual([[1], []]);

  // Another device has spent the euros.
  locator.standIn(HomeRepository, { getAccounts: async () => [account(1, { cash: 40 })] });
  cubit.refresh();
  void cubit.run();
  await settle();
  expect(moneyTransfer.given).toEqual([]);
});

it('moves nothing for a client who has signed out, or when the limit is not known', async () => {
  const errors: string[] = [];
  cubit.changes.subscribe(({ state: { error }, previous }) => error && !previous.error && errors.push(error));
  cubit.setAmount(20);
  loadLimit.mockRejectedValueOnce(new Error('offline'));
  await cubit.run();
  const running = cubit.run();
  SessionEnd.raise();
  await running;
  expect([errors, moneyTransfer.given]).toEqual([[CoreL10n.current.unknownError], []]);
});
