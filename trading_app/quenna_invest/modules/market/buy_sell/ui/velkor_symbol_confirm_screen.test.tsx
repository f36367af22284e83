// @vitest-environment happy-dom
import { act } from 'react';
import { beforeAll, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { OrderEstimateModel } from '~/core/src/common/data/models/order/order_estimate_model';
import { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import { SymbolModel } from '~/core/src/common/data/models/symbol/symbol';
import { GlobalNavigator } from '~/platform/router/global_navigator';
import { Cubit } from '~/platform/state_holder';
import { button, drawPage, tap } from '~/platform/testing/page';
import type { VelkorSymbolProcessCubit } from '~/trading_app/quenna_invest/modules/market/buy_sell/cubit/velkor_symbol_process_cubit';
import { VelkorSymbolProcessState } from '~/trading_app/quenna_invest/modules/market/buy_sell/cubit/velkor_symbol_process_state';
import { VelkorSymbolConfirmScreen } from './velkor_symbol_confirm_screen';

class Order extends Cubit<VelkorSymbolProcessState> {
  tell = (news: Partial<VelkorSymbolProcessState>) => act(async () => this.change(news));
  submit = (_: { mayBorrow: boolean }) => this.change({ submissionStatus: 'loading' });
}

beforeAll(() => CoreL10n.load('en'));

it('waits for the total of a bond unless the broker cannot tell it, and keeps it while the order is sent', async () => {
  const order = new Order(
    new VelkorSymbolProcessState({
      symbol: new SymbolModel({ id: 'XARM:AM33', securityType: 'bond' }),
      snapshot: new SymbolSnapshotModel({ price: 98.5, currency: 'AMD' }),
      selectedAccount: new AccountModel({ accountId: 1, account: 'V1' }),
      amountText: '2',
    }),
  );
  const cubit = order as unknown as VelkorSymbolProcessCubit;
  await drawPage(<VelkorSymbolConfirmScreen cubit={cubit} onOver={() => {}} />);
  const shown = () => [/Total(.*?)(Buy)?$/.exec(document.body.textContent ?? '')?.[1], button('Buy').disabled];
  const asked = order.state.order;
  const worth = (orderEvaluation: number, lots: number) =>
    new OrderEstimateModel({ orderEvaluation, notMarginQuantityToBuy: lots });

  expect(document.body.textContent).toContain('№ V1');
  expect(shown()).toEqual(['—', true]);
  await order.tell({ unestimatedOrder: asked });
  expect(shown()).toEqual([CoreL10n.current.velkorMarketTotalUnknown, false]);
  await order.tell({ estimate: worth(1970, 5), estimatedOrder: asked });
  expect(shown()).toEqual(['1\u00a0970 Dram', false]);
  await tap('Buy');
  // The order itself has taken the money.
  await order.tell({ estimate: worth(1980, 0) });
  expect(shown()).toEqual(['1\u00a0970 Dram', true]);
});

it('warns when an order needs credit, and takes an order below the warning as consent', async () => {
  const order = new Order(
    new VelkorSymbolProcessState({
      symbol: new SymbolModel({ id: 'XNAS:QVTA', securityType: 'stock' }),
      snapshot: new SymbolSnapshotModel({ price: 100, currency: 'USD' }),
      selectedAccount: new AccountModel({ accountId: 1 }),
      isMarginEnabled: true,
      amountText: '16',
    }),
  );
  const submit = vi.spyOn(order, 'submit');
  await drawPage(<VelkorSymbolConfirmScreen cubit={order as unknown as VelkorSymbolProcessCubit} onOver={() => {}} />);
  const { velkorMarketMayBorrow, velkorMarketBorrows, velkorMarketAmountExceedsAvailableLots } = CoreL10n.current;
  const estimate = (notMarginQuantityToBuy: number, quantityToBuy: number) => ({
    estimate: new OrderEstimateModel({ notMarginQuantityToBuy, quantityToBuy }),
  });
  const steps = [
    [{}, '', false],
    [{ unestimatedOrder: order.state.order }, velkorMarketMayBorrow, true],
    [estimate(16, 48), '', false],
    // Another device has spent the money.
    [estimate(6, 48), velkorMarketBorrows, true],
  ] as const;
  const onMove = vi.fn();
  GlobalNavigator.router?.moves.subscribe(onMove);
  for (const [news, warning, mayBorrow] of steps) {
    await order.tell(news);
    expect(document.querySelector('[role=status]')?.textContent).toBe(warning);
    await tap('Buy');
    expect(submit.mock.lastCall).toEqual([{ mayBorrow }]);
    await order.tell({ submissionStatus: 'initial' });
  }
  // Each warning keeps the button from taking taps until it can have been read, also when the order was not sent.
  expect(onMove).toHaveBeenCalledTimes(4);
  await order.tell(estimate(6, 15));
  expect(document.body.textContent).toContain(velkorMarketAmountExceedsAvailableLots(15));
  expect(button('Buy').disabled).toBe(true);
});
