import { beforeEach, expect, it, vi } from 'vitest';
import { locator } from '~/platform/locator';
import type { PushListener } from '~/platform/push_messages';
import type { RouteValue } from '~/platform/router/route';
import { AppRouter } from '~/trading_app/navigation/app_router';
import { FirebaseMessagingService } from './firebase_messaging_service';

const phone = vi.hoisted(() => ({ shown: [] as object[], listener: {} as PushListener }));
vi.mock('~/platform/notifications', () => ({
  notifications: {
    createChannel: async () => {},
    onTapped: async () => {},
    // Nobody answers.
    requestPermission: () => new Promise(() => {}),
    show: async (notification: object) => void phone.shown.push(notification),
  },
}));
vi.mock('~/platform/push_messages', () => ({
  listenToPushMessages: async (listener: PushListener) => {
    phone.listener = listener;
  },
}));

const { pushTapStream, pushReceiveStream } = FirebaseMessagingService;
let happened: unknown[];
let openPages: string[];
let service: FirebaseMessagingService;

pushTapStream.subscribe((event) => happened.push({ ...event }));
pushReceiveStream.subscribe((event) => happened.push({ ...event }));

beforeEach(async () => {
  happened = [];
  phone.shown = [];
  openPages = ['NavBarRoute'];
  locator.singleton<object>(AppRouter, {
    get pages() {
      return openPages.map((name) => ({ name }));
    },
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
    { action: 'showComment', strategyId: '7', commentId: 3 },
    [
      ['StrategyDetailRoute', { strategy: expect.objectContaining({ strategyId: 7 }), commentId: 3 }],
      { action: 'showComment' },
    ],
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
])('follows a tap on %j', (data, expected) => {
  phone.listener.onTapped(data);
  expect(happened).toEqual(expected);
});

it('refuses a message whose texts are no texts', () => {
  expect(() => phone.listener.onTapped({ action: 'serviceChanged', amount: 5 })).toThrow('amount');
  expect(happened).toEqual([]);
});

it('shows what arrives while the app is in use, and opens nothing', () => {
  const messages = ['agreementCreated', 'showConversion', 'showSymbol'].map((action) => ({
    data: { action, symbolId: 'AAPL' },
    title: null,
    body: 'News',
  }));
  for (const message of messages) phone.listener.onReceived(message);
  expect(happened).toEqual([{ action: 'agreementCreated' }, { action: 'showConversion' }]);
  expect(phone.shown).toEqual(messages.map((message) => ({ ...message, channelId: 'high_importance_channel' })));
});

it.each([
  ['the client signs in, is blocked, or waits for the end of maintenance', false, ['NavBarRoute']],
  ['the PIN is asked for over the tabs', true, ['NavBarRoute', 'PinCodeRoute']],
])('keeps the latest tap, once, while %s', (_when, areTabsShown, pages) => {
  service.areTabsShown = areTabsShown;
  openPages = pages;
  phone.listener.onTapped({ action: 'showSymbol', symbolId: 'AAPL' });
  phone.listener.onTapped({ action: 'serviceChanged' });
  service.fetchMsg();
  expect(happened).toEqual([]);
  service.areTabsShown = true;
  openPages = ['NavBarRoute'];
  service.fetchMsg();
  service.fetchMsg();
  expect(happened).toEqual([{ action: 'serviceChanged' }]);
});
