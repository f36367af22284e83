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

let ended: FaceSession | null;

beforeEach(async () => {
  vi.useFakeTimers();
  readSettings(exampleSettings);
  pages.opened = 0;
  ended = null;
  const Home = route('HomeRoute', async () => () => null);
  const router = new StackRouter([{ page: Home.page }]);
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

it('begins anew when the client is back, and when nothing covers its page any more', async () => {
  const isHidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
  await say('SERVICE_INITIALIZED');
  await say('PROCESS_FINISHED', { status: 0, reason: 'APP_INACTIVE' });
  expect(pages.opened).toBe(1);
  isHidden.mockReturnValue(false);
  await act(async () => void document.dispatchEvent(new Event('visibilitychange')));
  expect(pages.opened).toBe(2);
  await say('PROCESS_FINISHED', { status: 0, reason: 'APP_INACTIVE' });
  expect([pages.opened, ended]).toEqual([3, null]);
});
