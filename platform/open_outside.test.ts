// @vitest-environment happy-dom
import { Capacitor } from '@capacitor/core';
import { expect, it, vi } from 'vitest';
import { openOutside } from './open_outside';

const openUrl = vi.hoisted(() => vi.fn(async () => ({ completed: true })));
vi.mock('@capacitor/app-launcher', () => ({ AppLauncher: { openUrl } }));

it('opens pages, mail and calls, and nothing that could run here or is on phones alone', async () => {
  const opened: unknown[] = [];
  vi.stubGlobal('open', (address: string) => opened.push(address));
  const good = ['https://a.example', 'HTTP://a.example', 'mailto:a@b.example', 'tel:+1'];
  const bad = [
    'javascript:steal()',
    ' JavaScript:steal()',
    'data:text/html,a',
    'intent://a#Intent;end',
    'file:///a',
    'tambloapp://payment?a=1',
    'market://details?id=a',
    '',
  ];
  expect(await Promise.all([...good, ...bad].map(openOutside))).toEqual([
    ...good.map(() => true),
    ...bad.map(() => false),
  ]);
  expect(opened).toEqual(good.map((address) => `/outside?address=${encodeURIComponent(address)}`));
});

it('opens the store and the wallet on a phone', async () => {
  vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true);
  const given = ['market://details?id=a', 'tambloapp://payment?a=1', 'intent://a#Intent;end'];
  expect(await Promise.all(given.map(openOutside))).toEqual([true, true, false]);
  expect(openUrl.mock.calls).toEqual([[{ url: given[0] }], [{ url: given[1] }]]);
});
