// @vitest-environment happy-dom
import { act } from 'react';
import { beforeAll, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { locator } from '~/platform/locator';
import { readSettings } from '~/platform/settings';
import { drawPage, tap } from '~/platform/testing/page';
import example from '~/settings.example.json';
import { CardPaymentPage, isPaid } from './card_payment_page';

let bank: { onStarted: (address: string) => void; onFailed: () => void; handlers: { onLoaded: () => void } };
vi.mock('~/platform/web_view', () => ({
  WebView(view: typeof bank) {
    bank = view;
    return null;
  },
}));
const { showPaid, showUnanswered } = vi.hoisted(() => ({ showPaid: vi.fn(), showUnanswered: vi.fn() }));
vi.mock('~/trading_app/quenna_invest/modules/money/show_end', () => ({ showPaid, showUnanswered }));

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
  locator.standIn(CoreAppStorage, { forgetBegun });
  const isHidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
  await drawPage(<CardPaymentPage link="https://bank.example/pay" />);
  await act(async () => bank.handlers.onLoaded());
  for (const success of [false, true, true]) {
    await act(async () => bank.onStarted(`https://app.example/payment?success=${success}`));
  }
  // There need not be a page at that address.
  await act(async () => bank.onFailed());
  expect(showUnanswered).not.toHaveBeenCalled();
  expect([showPaid.mock.calls.length, forgetBegun.mock.calls.length]).toEqual([1, 0]);
  isHidden.mockReturnValue(false);
  await act(async () => document.dispatchEvent(new Event('visibilitychange')));
  expect(forgetBegun).toHaveBeenCalledOnce();
});

it('offers to load the page of the bank again, but not once its answer to the payment may be lost', async () => {
  await drawPage(<CardPaymentPage link="https://bank.example/pay" accountId={7} />);
  await act(async () => bank.onFailed());
  await tap('Refresh');
  await act(async () => bank.handlers.onLoaded());
  // The bank has refused the card. There need not be a page at this address.
  await act(async () => bank.onStarted('https://app.example/payment?success=false'));
  await act(async () => bank.onFailed());
  await tap('Refresh');
  await act(async () => bank.handlers.onLoaded());
  await act(async () => bank.onStarted('https://bank.example/done'));
  expect(showUnanswered).not.toHaveBeenCalled();
  await act(async () => bank.onFailed());
  expect(showUnanswered.mock.calls).toMatchObject([[{}, { accountId: 7 }]]);
});
