// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, expect, it, vi } from 'vitest';
import { CoreL10n, useMessages } from '~/core/generated/l10n';
import { XDateTime } from '~/core/src/extensions/date_time_extension';
import { DateTime } from '~/platform/date_time';
import { draw } from '~/platform/testing/page';
import { useNewDays } from './use_new_days';

const order = DateTime.parse('2026-05-05T20:30:00Z');

function Order() {
  useMessages();
  return <p>{XDateTime.todayFormat(order)}</p>;
}

function App() {
  useNewDays();
  return <Order />;
}

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllEnvs();
});

it('writes dates anew on another day, and in another time zone', async () => {
  await CoreL10n.load('en');
  vi.stubEnv('TZ', 'Asia/Yerevan');
  vi.useFakeTimers({ now: new Date('2026-05-05T20:31:00Z'), toFake: ['Date'] });
  await draw(<App />);
  const seen = [document.body.textContent];
  const comeBack = async () => {
    await act(async () => document.dispatchEvent(new Event('visibilitychange')));
    seen.push(document.body.textContent);
  };
  vi.setSystemTime(new Date('2026-05-06T20:31:00Z'));
  await comeBack();
  vi.stubEnv('TZ', 'Europe/Moscow');
  await comeBack();
  expect(seen).toEqual(['Today, 00:30', 'Yesterday, 00:30', 'Yesterday, 23:30']);
});
