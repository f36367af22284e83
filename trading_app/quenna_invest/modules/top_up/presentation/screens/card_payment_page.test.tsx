// @vitest-environment happy-dom
import { act } from 'react';
import { beforeAll, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { locator } from '~/platform/locator';
import { readSettings } from '~/platform/settings';
import { drawPage } from '~/platform/testing/page';
import example from '~/settings.example.json';
import { CardPaymentPage, isPaid } from './card_payment_page';

let arriveAt: (address: string) => void;
vi.mock('~/platform/web_view', () => ({
  WebView({ onStarted }: { onStarted: typeof arriveAt }) {
    arriveAt = onStarted;
    return null;
  },
}));
const showPaid = vi.hoisted(() => vi.fn());
vi.mock('~/trading_app/quenna_invest/modules/money/show_end', () => ({ showPaid }));

beforeAll(() => readSettings({ ...example, cardReturnUrl: 'https://app.example/payment' }));

it.each([
  ['https://app.example/payment?order=1&success=true', true],
  ['https://app.example/payment?success=false', false],
  ['https://app.example/payment?next=success%3Dtrue', false],
  ['https://app.example/other?success=true', false],
  ['https://shop.example/payment?success=true', false],
  ['http://app.example/payment?success=true', false],
])('tells whether %s leads back from a payment that has succeeded', (address, expected) => {
  expect(isPaid(address)).toBe(expected);
});

it('does not report a payment again at the next start once the client has seen that it succeeded', async () => {
  await CoreL10n.load('en');
  const forgetBegun = vi.fn(async () => {});
  locator.singleton<object>(CoreAppStorage, { forgetBegun });
  const isHidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
  await drawPage(<CardPaymentPage link="https://bank.example/pay" />);
  for (const success of [false, true, true]) {
    await act(async () => arriveAt(`https://app.example/payment?success=${success}`));
  }
  expect([showPaid.mock.calls.length, forgetBegun.mock.calls.length]).toEqual([1, 0]);
  isHidden.mockReturnValue(false);
  await act(async () => document.dispatchEvent(new Event('visibilitychange')));
  expect(forgetBegun).toHaveBeenCalledOnce();
});
