// @vitest-environment happy-dom
import { expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { serverClock } from '~/core/src/common/data/network/server_clock';
import { DateTime } from '~/platform/date_time';
import { button, drawPage } from '~/platform/testing/page';
import { BasketFooter } from './basket_footer';

it('sells a basket on Monday also where the phone shows Sunday', async () => {
  await CoreL10n.load('en');
  vi.useFakeTimers({ now: new Date('2026-03-01T12:00Z'), toFake: ['Date'] });
  vi.spyOn(serverClock, 'now').mockReturnValue(new DateTime(new Date('2026-03-02T12:00Z')));
  await drawPage(<BasketFooter total="$10" isSubmitting={false} onBuy={() => {}} />);
  expect(button('Buy · $10').disabled).toBe(false);
  vi.useRealTimers();
});
