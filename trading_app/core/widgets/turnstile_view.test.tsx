// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { readSettings } from '~/platform/settings';
import { draw, tap } from '~/platform/testing/page';
import exampleSettings from '~/settings.example.json';
import { TurnstileController } from './turnstile_controller';
import { mayOpen, TurnstileView } from './turnstile_view';

interface Shown {
  readonly html: string;
  readonly script: string;
  readonly handlers: Readonly<Record<string, (given?: unknown) => void>>;
}

const pages = vi.hoisted(() => ({ opened: 0, latest: null as Shown | null }));
vi.mock('~/platform/web_view', async () => {
  const { useEffect } = await import('react');
  return {
    WebView(shown: Shown) {
      pages.latest = shown;
      useEffect(() => {
        pages.opened++;
      }, []);
      return null;
    },
  };
});

readSettings(exampleSettings);
let controller: TurnstileController;

const say = (name: string, given?: unknown) => act(async () => pages.latest?.handlers[name]?.(given));

async function show(language: string, siteKey = 'key'): Promise<void> {
  await CoreL10n.load(language);
  await draw(<TurnstileView siteKey={siteKey} action="login" controller={controller} />);
}

beforeEach(() => {
  vi.useFakeTimers();
  pages.opened = 0;
  controller = new TurnstileController();
});

afterEach(() => vi.useRealTimers());

it.each([
  ['ru', 'key', "renderTurnstile('key', 'ru', 'login')"],
  ['hy', 'key', "renderTurnstile('key', 'en', 'login')"],
  ['en', `'</script>\\`, String.raw`renderTurnstile('\'\u003c/script>\\', 'en', 'login')`],
])('asks for a check in Russian or English while the app is in %s', async (language, siteKey, script) => {
  await show(language, siteKey);
  expect(pages.latest?.script).toBe(script);
  expect(pages.latest?.html).toContain(`<script src="${exampleSettings.captcha.scriptUrl}">`);
});

it('gives each token only once, and then begins a new check', async () => {
  await show('en', '');
  expect(pages.opened).toBe(0);
  await show('en');
  await say('onReady');
  await say('onSuccess', 42);
  await act(async () => expect(controller.takeToken()).toBe('42'));
  expect([controller.takeToken(), pages.opened]).toEqual([null, 2]);

  await act(async () => controller.markRejected('refused'));
  expect([document.body.textContent, pages.opened]).toEqual(['refused', 3]);
  await say('onSuccess', 'next');
  expect([document.body.textContent, controller.state.token]).toEqual(['', 'next']);
  await say('onExpired');
  expect([controller.state.token, pages.opened]).toEqual([null, 4]);
});

it.each([
  ['an error', () => say('onError')],
  ['an empty token', () => say('onSuccess')],
  ['silence', () => act(async () => void vi.advanceTimersByTime(10_000))],
])('offers another try after %s', async (_case, fail) => {
  await show('en');
  await fail();
  expect(document.body.textContent).toContain(CoreL10n.current.turnstileLoadFailed);
  await tap(CoreL10n.current.velkorForecastsRetry);
  expect([document.body.textContent, pages.opened]).toEqual(['', 2]);
});

it('gives a retry more time where the check came too late, as on a slow network', async () => {
  await show('en');
  const isFailedAfter = async (milliseconds: number) => {
    await act(async () => void vi.advanceTimersByTime(milliseconds));
    return document.body.textContent !== '';
  };
  expect(await isFailedAfter(10_000)).toBe(true);
  await tap(CoreL10n.current.velkorForecastsRetry);
  expect([await isFailedAfter(19_000), await isFailedAfter(1000)]).toEqual([false, true]);
});

it.each([
  ['https://www.velkor.example/', true],
  ['https://captcha.velkor.example/frame?a=b', true],
  ['about:blank', true],
  ['https://www.velkor.example.thief.example/', false],
  ['https://captcha.velkor.example@thief.example/', false],
])('lets the page open %s: %s', (address, may) => {
  expect(mayOpen(address)).toBe(may);
});
