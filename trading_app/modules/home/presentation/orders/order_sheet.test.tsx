// @vitest-environment happy-dom
import { act } from 'react';
import { expect, it } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { OrderModel } from '~/core/src/common/data/models/order/order_model';
import { locator } from '~/platform/locator';
import { HeldState } from '~/platform/testing/held_state';
import { drawPage } from '~/platform/testing/page';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';
import { showOrder } from './order_sheet';
import { type OrdersCubit, OrdersState } from './orders_cubit';

it.each([
  ['of an account in drams', { accountId: 1 }, ['1\u00a0950 Dram', '2\u00a0100,5 Dram', '1\u00a0800 Dram']],
  ['of an account that is closed', { accountId: 2 }, ['1\u00a0950', '2\u00a0100,5', '1\u00a0800']],
  ['for a bond', { accountId: 1, symbolType: 'bond' }, ['1950.0%', '2100.5%', '1800.0%']],
] as const)('tells the quantity and the prices of an order %s', async (_, about, prices) => {
  await CoreL10n.load('en');
  const accounts = [new AccountModel({ accountId: 1, currency: 'AMD' })];
  locator.standIn(BriefcaseBloc, new HeldState({ accounts }));
  const order = new OrderModel({ shares: 0.5, displayPrice: 1950, takeProfit: 2100.5, stopLoss: 1800, ...about });
  const cubit = new HeldState(new OrdersState()) as unknown as OrdersCubit;
  await drawPage(null);
  await act(async () => void showOrder(cubit, order));
  const rows = [...document.querySelectorAll('h2 + div > *')].map(({ children }) =>
    [...children].map((cell) => cell.textContent),
  );
  const shown = new Map(rows.map(([label, value]) => [label, value]));
  expect(shown.get('Quantity')).toBe('0.5');
  expect(['Price', 'Take Profit', 'Stop Loss'].map((label) => shown.get(label))).toEqual(prices);
});
