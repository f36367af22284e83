// @vitest-environment happy-dom
import { BehaviorSubject } from 'rxjs';
import { expect, it, onTestFinished, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { locator } from '~/platform/locator';
import { drawPage } from '~/platform/testing/page';
import { AppRouter } from '~/trading_app/navigation/app_router';
import { FindLostPaymentUseCase } from '~/trading_app/quenna_invest/modules/top_up/domain/card_payment';
import { useLostPayment } from './use_lost_payment';

const { showUnanswered } = vi.hoisted(() => ({ showUnanswered: vi.fn() }));
vi.mock('~/trading_app/quenna_invest/modules/money/show_end', () => ({ showUnanswered }));

function Home() {
  useLostPayment();
  return null;
}

it('tells of a lost payment only when the client waits for no other result', async () => {
  await CoreL10n.load('en');
  vi.useFakeTimers({ shouldAdvanceTime: true });
  onTestFinished(() => void vi.useRealTimers());
  const awaitedResults = new BehaviorSubject(1);
  locator.standIn(AppRouter, { awaitedResults });
  const end = { payment: { accountId: 7, amount: 4000 }, isPaid: false };
  locator.standIn(FindLostPaymentUseCase, { execute: async () => end });
  await drawPage(<Home />);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(showUnanswered).not.toHaveBeenCalled();
  awaitedResults.next(0);
  await vi.advanceTimersByTimeAsync(1000);
  expect(showUnanswered.mock.calls).toMatchObject([[{}, { accountId: 7 }]]);
});
