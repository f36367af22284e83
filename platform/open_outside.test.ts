// @vitest-environment happy-dom
import { expect, it, vi } from 'vitest';
import { openOutside } from './open_outside';

it('opens pages, mail and calls, and nothing that could run here or is on phones alone', async () => {
  const opened: unknown[] = [];
  vi.stubGlobal('open', (address: string) => opened.push(address));
  vi.spyOn(location, 'assign').mockImplementation((address) => void opened.push(address));
  const good = ['https://a.example', 'HTTP://a.example', 'mailto:a@b.example', 'tel:+1'];
  const bad = [
    'javascript:steal()',
    ' JavaScript:steal()',
    'data:text/html,a',
    'intent://a#Intent;end',
    'file:///a',
    'tambloapp://payment?a=1',
    '',
  ];
  expect(await Promise.all([...good, ...bad].map(openOutside))).toEqual([
    ...good.map(() => true),
    ...bad.map(() => false),
  ]);
  expect(opened).toEqual(good);
});
