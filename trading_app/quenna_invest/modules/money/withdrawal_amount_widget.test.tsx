// @vitest-environment happy-dom
import { beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { draw, typeText } from '~/platform/testing/page';
import { WithdrawalAmountWidget } from './withdrawal_amount_widget';

beforeEach(() => CoreL10n.load('en'));

it('formats the amount anew for another currency, and reports it without the decimals that were cut', async () => {
  const onChanged = vi.fn();
  const show = (currency: string, maxDecimals: number, amount: number | null = 1500) =>
    draw(
      <WithdrawalAmountWidget amount={amount} currency={currency} maxDecimals={maxDecimals} onChanged={onChanged} />,
    );
  const text = () => document.querySelector('input')?.value;
  await show('USD', 2);
  expect(text()).toBe('1 500 $');
  await typeText('12.55');
  await show('EUR', 2);
  expect(text()).toBe('12.55 €');
  await show('AMD', 1);
  expect(text()).toBe('12.5 ֏');
  await typeText('1.2');
  await show('AMD', 0);
  expect(text()).toBe('1 ֏');
  await show('EUR', 0, null);
  expect(text()).toBe('');
  expect(onChanged.mock.calls).toEqual([[12.55], [12.55], [12.5], [1.2], [1]]);
});

it('tells clients who see no red that there is not so much money', async () => {
  const show = (amount: number) =>
    draw(<WithdrawalAmountWidget amount={amount} currency="USD" available={20.019} onChanged={() => {}} />);
  const alert = () => document.querySelector('[role=alert]')?.textContent;
  await show(20);
  expect(alert()).toBeUndefined();
  await show(21);
  expect(alert()).toBe('Available: 20.01 USD');
});
