import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { latestService, services } from '~/core/testing/websocket_service';
import { locator, sl } from '~/platform/locator';
import { SETTLING, settled } from '~/trading_app/core/common/settled';
import { NotificationsBloc } from '~/trading_app/modules/home/presentation/notifications/notifications_bloc';
import { AdvicesCubit } from '~/trading_app/modules/strategy/presentation/advices/advices_cubit';
import { ConnectedStrategiesBloc } from '~/trading_app/modules/strategy/presentation/connected_strategies/connected_strategies_bloc';
import { BriefcaseBloc } from './briefcase_bloc';
import { WebsocketHomeCubit } from './websocket_home_cubit';
import { WebsocketHomeMixin } from './websocket_home_mixin';

const phone = await vi.hoisted(async () => ({ lifecycleChanges: new (await import('rxjs')).Subject() }));
vi.mock('~/platform/lifecycle', () => phone);

vi.mock('~/core/src/common/data/network/services/websocket_service', () => import('~/core/testing/websocket_service'));

let told: unknown[];
let home: WebsocketHomeMixin;
const account = (accountId: number) => ({ account: { accountId } });

beforeEach(() => {
  vi.useFakeTimers();
  services.length = 0;
  told = [];
  const tell = (what: string, key: string) => (given: object) => void told.push([what, Object(given)[key]]);
  locator.standIn(BriefcaseBloc, {
    update: tell('account', 'accountId'),
    getAccounts: () => told.push('load'),
  });
  locator.standIn(ConnectedStrategiesBloc, { update: tell('portfolio', 'portfolioId') });
  locator.standIn(AdvicesCubit, { update: tell('advice', 'adviceId') });
  locator.standIn(NotificationsBloc, { toggleNotification: (is: boolean) => told.push(is) });
  locator.singleton(WebsocketHomeCubit, new WebsocketHomeCubit());
  home = new WebsocketHomeMixin();
});

afterEach(() => {
  home.close();
  vi.useRealTimers();
});

it('hands each record in a message to its state holder, whatever the channel', async () => {
  expect(latestService().requests.map(({ event, channels }) => [event, channels.length])).toEqual([['subscribe', 12]]);
  latestService().push(
    { channel: 'AdviceCreated', ...account(1) },
    { channel: 'AccountUpdated', portfolio: { portfolioId: 2 }, advice: { adviceId: 3 }, notification: {} },
    { channel: 'AccountOrder', order: { orderId: 4 } },
  );
  await vi.advanceTimersByTimeAsync(20);
  expect(told).toEqual([['account', 1], ['portfolio', 2], ['advice', 3], true]);
});

it('has the accounts loaded once for all that are new, and again once every server knows of them', async () => {
  const subscription = settled.subscribe(() => told.push('load again'));
  latestService().push({ channel: 'AccountUpdated', ...account(1) });
  await vi.advanceTimersByTimeAsync(SETTLING);
  latestService().push(...[2, 3].map((id) => ({ channel: 'AccountCreated', ...account(id) })));
  await vi.advanceTimersByTimeAsync(SETTLING + 20);
  expect(told).toEqual([['account', 1], 'load', ['account', 2], ['account', 3], 'load again']);
  subscription.unsubscribe();
});

it('keeps what comes while the app is away, in order', async () => {
  latestService().push(account(1));
  phone.lifecycleChanges.next('paused');
  latestService().push(account(2));
  await vi.advanceTimersByTimeAsync(60_000);
  latestService().push(account(3));
  expect(told).toEqual([]);
  phone.lifecycleChanges.next('resumed');
  expect(told.flat().filter(Number)).toEqual([1, 2, 3]);
});

it('hands on what waits for a new home screen only after that is drawn', async () => {
  phone.lifecycleChanges.next('paused');
  latestService().push(account(1));
  home.close();
  home = new WebsocketHomeMixin();
  expect(told).toEqual([]);
  await vi.advanceTimersByTimeAsync(0);
  expect(told).toEqual([['account', 1]]);
});

it('keeps only the latest of each account while the app is away for hours', () => {
  const accounts: unknown[] = [];
  locator.standIn(BriefcaseBloc, { update: (news: unknown) => accounts.push(news) });
  phone.lifecycleChanges.next('paused');
  for (let value = 1; value <= 100; value++) latestService().push({ account: { accountId: 1, value } });
  latestService().push({ notification: {}, account: { accountId: 1, value: 200, cash: 5 } }, account(2));
  latestService().push({ account: { accountId: 1, cash: 7 } });
  phone.lifecycleChanges.next('resumed');
  expect(accounts).toEqual([
    new AccountModel({ accountId: 1, value: 200, cash: 7 }),
    new AccountModel({ accountId: 2 }),
  ]);
  expect(told).toEqual([true]);
});

it('connects anew, once, when messages cannot be read', async () => {
  for (let message = 0; message < 2; message++) latestService().errors.next(new Error('unreadable'));
  await vi.advanceTimersByTimeAsync(2999);
  expect(services).toHaveLength(1);
  await vi.advanceTimersByTimeAsync(10_000);
  expect(services.map(({ isOpen }) => isOpen)).toEqual([false, true]);
});

it('ends with the session, and begins again with the next home screen', async () => {
  phone.lifecycleChanges.next('paused');
  latestService().push(account(1));
  latestService().errors.next(new Error('unreadable'));
  SessionEnd.raise();
  await vi.advanceTimersByTimeAsync(10_000);
  home.close();
  phone.lifecycleChanges.next('resumed');
  expect([told, services.map(({ isOpen }) => isOpen)]).toEqual([[], [false]]);
  home = new WebsocketHomeMixin();
  new WebsocketHomeMixin().close();
  expect(services.map(({ isOpen }) => isOpen)).toEqual([false, true]);
  latestService().push(account(2));
  await vi.advanceTimersByTimeAsync(20);
  expect([told, sl(WebsocketHomeCubit).state?.account?.accountId]).toEqual([[['account', 2]], 2]);
});
