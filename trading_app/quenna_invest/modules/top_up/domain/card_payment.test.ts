import { expect, it, vi } from 'vitest';
import { TransactionModel } from '~/core/src/common/data/models/transaction/transaction_model';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { locator, sl } from '~/platform/locator';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import { FindLostPaymentUseCase } from './card_payment';

const transaction = { type: 'Deposit', amount: 4000, timestamp: '2026-05-05T10:01:00Z' };

it.each([
  ['the money has come', transaction, true],
  ['it is not there yet', { ...transaction, timestamp: '2026-05-05T09:59:00Z' }, false],
  ['other money has come', { ...transaction, amount: 14.19 }, false],
  ['it has left', { ...transaction, type: 'Withdrawal' }, false],
  ['nobody can tell', null, false],
])('tells once how a card payment ended after the phone had closed the app: %s', async (_case, json, isPaid) => {
  let stored: object | null = { accountId: 7, amount: 4000, openedAt: '2026-05-05T10:00:00Z' };
  locator.standIn(CoreAppStorage, {
    getBegun: async () => stored,
    forgetBegun: async () => {
      stored = null;
    },
  });
  locator.standIn(HomeRepository, {
    getTransactionsByAccountPaginated: async () => {
      if (json === null) throw new Error('offline');
      return { items: [TransactionModel.fromJson(json)] };
    },
  });
  const find = () => sl(FindLostPaymentUseCase).execute();
  expect([await find(), await find()]).toMatchObject([{ payment: { accountId: 7 }, isPaid }, null]);
});

it('keeps a payment that the client begins meanwhile for the next start', async () => {
  const lost = { accountId: 7, amount: 4000, openedAt: '2026-05-05T10:00:00Z' };
  const getBegun = vi
    .fn()
    .mockResolvedValueOnce(lost)
    .mockResolvedValue({ ...lost, openedAt: '2026-05-05T10:09:00Z' });
  const forgetBegun = vi.fn();
  locator.standIn(CoreAppStorage, { getBegun, forgetBegun });
  locator.standIn(HomeRepository, { getTransactionsByAccountPaginated: async () => ({ items: [] }) });
  await sl(FindLostPaymentUseCase).execute();
  expect(forgetBegun).not.toHaveBeenCalled();
});
