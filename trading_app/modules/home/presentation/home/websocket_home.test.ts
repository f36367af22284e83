import { Subject } from 'rxjs';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { WebsocketRequest } from '~/core/src/common/data/models/websocket/websocket_request';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { locator, sl } from '~/platform/locator';
import type { WebsocketHomeModel } from '~/trading_app/modules/home/data/models/websocket_home/websocket_home_model';
import { NotificationsBloc } from '~/trading_app/modules/home/presentation/notifications/notifications_bloc';
import { AdvicesCubit } from '~/trading_app/modules/strategy/presentation/advices/advices_bloc';
import { ConnectedStrategiesBloc } from '~/trading_app/modules/strategy/presentation/connected_strategies/connected_strategies_bloc';
import { BriefcaseBloc } from './briefcase_bloc';
import { WebsocketHomeCubit } from './websocket_home_cubit';
import { WebsocketHomeMixin } from './websocket_home_mixin';

const phone = await vi.hoisted(async () => ({ lifecycleChanges: new (await import('rxjs')).Subject() }));
vi.mock('~/platform/lifecycle', () => phone);

class FakeService {
  readonly messages = new Subject<WebsocketHomeModel>();
  readonly errors = new Subject<unknown>();
  readonly requests: WebsocketRequest[] = [];
  isOpen = false;

  constructor(private readonly options: { callback(json: unknown): WebsocketHomeModel }) {
    services.push(this);
  }

  getStream = () => this.messages;
  addEvent = (request: WebsocketRequest) => this.requests.push(request);

  async connectWS(): Promise<void> {
    this.isOpen = true;
  }

  disconnect(): void {
    this.isOpen = false;
    this.messages.complete();
  }

  push(...messages: object[]): void {
    for (const message of messages) this.messages.next(this.options.callback(message));
  }
}

const services = vi.hoisted(() => [] as FakeService[]);
vi.mock('~/core/src/common/data/network/services/websocket_service', () => ({
  get WebsocketService() {
    return FakeService;
  },
}));

let told: unknown[];
let home: WebsocketHomeMixin;
const latest = () => services.at(-1) as FakeService;
const account = (accountId: number) => ({ account: { accountId } });

beforeEach(() => {
  vi.useFakeTimers();
  services.length = 0;
  told = [];
  const tell = (what: string, key: string) => (given: object) => void told.push([what, Object(given)[key]]);
  locator.singleton(BriefcaseBloc, { update: tell('account', 'accountId') } as unknown as BriefcaseBloc);
  locator.singleton(ConnectedStrategiesBloc, { update: tell('portfolio', 'portfolioId') } as never);
  locator.singleton(AdvicesCubit, { update: tell('advice', 'adviceId') } as unknown as AdvicesCubit);
  locator.singleton(NotificationsBloc, { toggleNotification: (is: boolean) => told.push(is) } as never);
  locator.singleton(WebsocketHomeCubit, new WebsocketHomeCubit());
  home = new WebsocketHomeMixin();
});

afterEach(() => {
  home.close();
  vi.useRealTimers();
});

it('hands every member of a message to its holder, whatever the channel', async () => {
  expect(latest().requests.map(({ event, channels }) => [event, channels.length])).toEqual([['subscribe', 11]]);
  latest().push(
    { channel: 'AdviceCreated', ...account(1) },
    { channel: 'AccountUpdated', portfolio: { portfolioId: 2 }, advice: { adviceId: 3 }, notification: {} },
    { channel: 'AccountOrder', order: { orderId: 4 } },
  );
  await vi.advanceTimersByTimeAsync(20);
  expect(told).toEqual([['account', 1], ['portfolio', 2], ['advice', 3], true]);
});

it('keeps what comes while the app is away, in order', async () => {
  latest().push(account(1));
  phone.lifecycleChanges.next('paused');
  latest().push(account(2));
  await vi.advanceTimersByTimeAsync(60_000);
  latest().push(account(3));
  expect(told).toEqual([]);
  phone.lifecycleChanges.next('resumed');
  expect(told.flat().filter(Number)).toEqual([1, 2, 3]);
});

it('connects anew, once, when a message cannot be read or the stream ends', async () => {
  const [first] = services as [FakeService];
  first.errors.next(new Error('unreadable'));
  first.messages.complete();
  await vi.advanceTimersByTimeAsync(2999);
  expect(services).toHaveLength(1);
  await vi.advanceTimersByTimeAsync(10_000);
  expect(services.map(({ isOpen }) => isOpen)).toEqual([false, true]);
});

it('ends with the session, and begins again with the next home screen', async () => {
  phone.lifecycleChanges.next('paused');
  latest().push(account(1));
  latest().errors.next(new Error('unreadable'));
  SessionEnd.raise();
  await vi.advanceTimersByTimeAsync(10_000);
  home.close();
  phone.lifecycleChanges.next('resumed');
  expect([told, services.map(({ isOpen }) => isOpen)]).toEqual([[], [false]]);
  home = new WebsocketHomeMixin();
  new WebsocketHomeMixin().close();
  expect(services.map(({ isOpen }) => isOpen)).toEqual([false, true]);
  latest().push(account(2));
  await vi.advanceTimersByTimeAsync(20);
  expect([told, sl(WebsocketHomeCubit).state?.account?.accountId]).toEqual([[['account', 2]], 2]);
});
