import { BehaviorSubject } from 'rxjs';
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { locator } from '~/platform/locator';
import type { PushListener } from '~/platform/push_messages';
import type { RouteValue } from '~/platform/router/route';
import { settle } from '~/platform/testing/settle';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { AppRouter } from '~/trading_app/navigation/app_router';
import { FirebaseMessagingService } from './firebase_messaging_service';

const phone = vi.hoisted(() => ({ shown: [] as object[], hasToken: true, listener: {} as PushListener }));
vi.mock('~/platform/notifications', () => ({
  notifications: {
    createChannel: async () => {},
    onTapped: async () => {},
    // The user never answers.
    requestPermission: () => new Promise(() => {}),
    clear: async () => void phone.shown.splice(0),
    show: async (notification: object) => void phone.shown.push(notification),
  },
}));
vi.mock('~/platform/push_messages', () => ({
  forgetPushToken: async () => {
    phone.hasToken = false;
  },
  listenToPushMessages: async (listener: PushListener) => {
    phone.listener = listener;
  },
}));

const { pushTapStream, pushReceiveStream } = FirebaseMessagingService;
let happened: unknown[];
let openPages: string[];
let isSignedIn: boolean;
let service: FirebaseMessagingService;
const awaitedResults = new BehaviorSubject(0);

pushTapStream.subscribe((event) => happened.push({ ...event }));
pushReceiveStream.subscribe((event) => happened.push({ ...event }));

beforeEach(async () => {
  happened = [];
  phone.shown = [];
  openPages = ['NavBarRoute'];
  isSignedIn = true;
  locator.standIn(SecureStorage, { hasAuthenticatedSession: async () => isSignedIn });
  locator.standIn(AppRouter, {
    get pages() {
      return openPages.map((name) => ({ name }));
    },
    awaitedResults,
    push: async ({ name, args }: RouteValue) => void happened.push([name, args]),
  });
  service = new FirebaseMessagingService();
  service.areTabsShown = true;
  await service.initFCM();
});

it.each([
  [{ action: 'showAdvice', adviceId: '12' }, [['AdvicesRoute', { adviceId: 12 }], { action: 'showAdvice' }]],
  [{ action: 'showAdvice', adviceId: '12a' }, [['AdvicesRoute', { adviceId: null }], { action: 'showAdvice' }]],
  [
    { action: 'showComment', strategyId: '7' },
    [['StrategyDetailRoute', { strategy: expect.objectContaining({ strategyId: 7 }) }], { action: 'showComment' }],
  ],
  [
    { action: 'showSymbol', symbolId: 'AAPL' },
    [['VelkorAssetDetailsRoute', { symbolId: 'AAPL' }], { action: 'showSymbol' }],
  ],
  [{ action: 'showAccount', accountId: '5' }, [{ action: 'showAccount', accountId: '5' }]],
  [
    { action: 'agreementCreated', agreement: 'A1' },
    [{ action: 'agreementCreated', agreement: 'A1', agreementId: null }],
  ],
  [{ action: 'portfolioForciblyStopped' }, [{ action: 'portfolioForciblyStopped' }]],
  [{ action: 'serviceChanged' }, [{ action: 'serviceChanged' }]],
  [{ action: 'showComment', commentId: '3' }, []],
  [{ action: 'showSymbol' }, []],
  [{ action: 'showAccount' }, []],
  [{ action: 'showConversion' }, []],
  [{ action: 'somethingNew' }, []],
  [{}, []],
])('follows a tap on %j', async (data, expected) => {
  await phone.listener.onTapped(data);
  expect(happened).toEqual(expected);
});

it('refuses a message with a number in place of a text', async () => {
  await expect(phone.listener.onTapped({ action: 'serviceChanged', amount: 5 })).rejects.toThrow('amount');
  expect(happened).toEqual([]);
});

it('shows what arrives while the app is in use, and opens nothing', async () => {
  const messages = ['agreementCreated', 'showConversion', 'showSymbol'].map((action) => ({
    data: { action, symbolId: 'AAPL' },
    title: null,
    body: 'News',
  }));
  for (const message of messages) await phone.listener.onReceived(message);
  expect(happened).toEqual([{ action: 'agreementCreated' }, { action: 'showConversion' }]);
  expect(phone.shown).toEqual(messages.map((message) => ({ ...message, channelId: 'high_importance_channel' })));
});

it.each([
  ['the client signs in, is blocked, or waits for the end of maintenance', false, ['NavBarRoute']],
  ['the PIN is asked for over the tabs', true, ['NavBarRoute', 'PinCodeRoute']],
])('holds the latest tap back, to handle it once, while %s', async (_when, areTabsShown, pages) => {
  service.areTabsShown = areTabsShown;
  openPages = pages;
  await phone.listener.onTapped({ action: 'showSymbol', symbolId: 'AAPL' });
  await phone.listener.onTapped({ action: 'serviceChanged' });
  service.fetchMsg();
  expect(happened).toEqual([]);
  service.areTabsShown = true;
  openPages = ['NavBarRoute'];
  service.fetchMsg();
  service.fetchMsg();
  expect(happened).toEqual([{ action: 'serviceChanged' }]);
});

it('follows a tap only when the client waits for no result', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  awaitedResults.next(1);
  await phone.listener.onTapped({ action: 'serviceChanged' });
  // The page with the result opens, which the client has to leave by its button.
  awaitedResults.next(0);
  await vi.advanceTimersByTimeAsync(500);
  awaitedResults.next(1);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(happened).toEqual([]);
  awaitedResults.next(0);
  await vi.advanceTimersByTimeAsync(1000);
  expect(happened).toEqual([{ action: 'serviceChanged' }]);
});

it('keeps nothing for the next client', async () => {
  const message = { data: { action: 'serviceChanged' }, title: '+5 000 $', body: null };
  await phone.listener.onReceived(message);
  service.areTabsShown = false;
  await phone.listener.onTapped(message.data);
  isSignedIn = false;
  SessionEnd.raise();
  await settle();
  expect([phone.shown, phone.hasToken]).toEqual([[], false]);

  await phone.listener.onReceived(message);
  await phone.listener.onTapped(message.data);
  isSignedIn = true;
  service.areTabsShown = true;
  service.fetchMsg();
  expect([phone.shown, happened]).toEqual([[], []]);
});
