// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import exampleSettings from '~/settings.example.json';
import type { FaceSession } from './face_check';
import { PhoneFaceCheck } from './phone_face_check';
import { GlobalNavigator } from './router/global_navigator';
import { route } from './router/route';
import { RouterView } from './router/router_view';
import { StackRouter } from './router/routers';
import { readSettings } from './settings';
import { draw, tap } from './testing/page';

interface Shown {
  readonly handlers: { onEvent(event: unknown): void };
}

const pages = vi.hoisted(() => ({ opened: 0, latest: null as Shown | null }));
vi.mock('./web_view', async () => {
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

const say = (action: string, data: object | null = null) =>
  act(async () => pages.latest?.handlers.onEvent({ action, data }));

const Home = route('HomeRoute', async () => () => null);
const Lock = route('LockRoute', async () => () => null, { staysOnTop: true });

let router: StackRouter;
let ended: FaceSession | null;

beforeEach(async () => {
  vi.useFakeTimers();
  readSettings(exampleSettings);
  pages.opened = 0;
  ended = null;
  router = new StackRouter([Home, Lock]);
  GlobalNavigator.router = router;
  await router.replaceAll([Home()]);
  await draw(<RouterView router={router} />);
  const check = new PhoneFaceCheck({ serviceUrl: exampleSettings.faceServiceUrls.prod, language: 'hy' });
  await act(async () => {
    void check.startSession().then((session) => {
      ended = session;
    });
  });
});

afterEach(() => vi.useRealTimers());

const response = { images: ['face'], transactionId: 't', status: 0 };

it.each([
  ['PROCESS_FINISHED', { status: 1, response }, { image: 'face', transactionId: 't', isPassed: true }],
  ['PROCESS_FINISHED', { status: 1, response: { ...response, status: 1 } }, { errorCode: 'failed' }],
  ['PROCESS_FINISHED', { status: 0, reason: 'CONNECTION_ERROR' }, { errorCode: 'failed' }],
  ['PROCESS_FINISHED', { status: 0, reason: 'CAMERA_PERMISSION_DENIED' }, { errorCode: 'cameraNotPermitted' }],
  ['CLOSE', { status: 0, reason: 'CANCELLED' }, { errorCode: 'cancelled' }],
])('ends with %s %j', async (action, data, session) => {
  await say('SERVICE_INITIALIZED');
  await act(async () => void vi.advanceTimersByTime(120_000));
  expect(ended).toBeNull();
  await say(action, data);
  expect(ended).toEqual(session);
});

it('can be closed before the kit is ready', async () => {
  await tap('×');
  expect(ended).toEqual({ errorCode: 'cancelled' });
});

it.each([
  ['its files do not come', () => act(async () => void vi.advanceTimersByTime(60_000))],
  ['its service does not answer', () => say('PROCESS_FINISHED', { status: 0, reason: 'UNKNOWN_ERROR' })],
])('is not available where %s', async (_case, fail) => {
  await say('ELEMENT_VISIBLE');
  await fail();
  expect(ended).toEqual({ errorCode: 'unavailable' });
});

function show(isShown: boolean): void {
  vi.spyOn(document, 'hidden', 'get').mockReturnValue(!isShown);
  document.dispatchEvent(new Event('visibilitychange'));
}

it.each([
  ['the app is away', () => show(false), () => show(true)],
  ['there is no network', () => router.covers.next(1), () => router.covers.next(0)],
])('waits while %s, and begins anew', async (_case, leave, comeBack) => {
  await act(async () => leave());
  await act(async () => void vi.advanceTimersByTime(60_000));
  await say('PROCESS_FINISHED', { status: 0, reason: 'CONNECTION_ERROR' });
  expect([pages.opened, ended]).toEqual([1, null]);
  await act(async () => comeBack());
  await act(async () => void vi.advanceTimersByTime(1));
  expect([pages.opened, ended]).toEqual([2, null]);
});

it('waits behind the PIN lock, which opens a moment after the app is back', async () => {
  const steps = [() => show(false), () => show(true), () => void router.push(Lock())];
  for (const step of steps) await act(async () => step());
  await act(async () => void vi.advanceTimersByTime(1));
  expect(pages.opened).toBe(1);
  await act(async () => void router.pop(undefined, router.top));
  await act(async () => void vi.advanceTimersByTime(1));
  expect(pages.opened).toBe(2);
});

it('starts the check again after something has covered its page', async () => {
  await say('PROCESS_FINISHED', { status: 0, reason: 'APP_INACTIVE' });
  expect([pages.opened, ended]).toEqual([2, null]);
});
