import { WebsocketRequest } from '~/core/src/common/data/models/websocket/websocket_request';
import { WebsocketService } from '~/core/src/common/data/network/services/websocket_service';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { withNews } from '~/core/src/extensions/with_news';
import { sl } from '~/platform/locator';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { tellChange } from '~/trading_app/core/common/settled';
import { WebsocketHomeModel } from '~/trading_app/modules/home/data/models/websocket_home/websocket_home_model';
import { BriefcaseBloc } from './briefcase_bloc';

const RECONNECT_DELAY = 3000;
/** In milliseconds. Throttles messages: those of one frame are handed on together, and screens draw once for all. */
const FRAME = 16;

const subscription = new WebsocketRequest({
  event: 'subscribe',
  channels: [
    'AccountUpdated',
    'AccountCreated',
    'PortfolioCreated',
    'PortfolioStarted',
    'PortfolioStopped',
    'PortfolioStatusChanged',
    'AdviceCreated',
    'AdviceStatusChanged',
    'AdviceUpdated',
    'AccountPositionOpened',
    'AccountPositionUpdated',
    'NotificationCreated',
  ],
  result: true,
});

const empty = new WebsocketHomeModel();

/** The latest message about the client's accounts, strategies and notifications. */
export class WebsocketHomeCubit extends SessionCubit<WebsocketHomeModel | null> {
  private service: WebsocketService<WebsocketHomeModel> | null = null;
  private reconnection: ReturnType<typeof setTimeout> | undefined;
  /**
   * Messages to hand on. Those about the same account are merged into one, by its `accountId`: accounts change every
   * few seconds, and the app may be paused for hours.
   */
  private readonly waiting = new Map<unknown, WebsocketHomeModel>();
  private delivery: ReturnType<typeof setTimeout> | undefined;
  private isPaused = false;
  private hasNewAccount = false;

  constructor() {
    super(null);
    this.listen(SessionEnd.stream, () => {
      this.disconnect();
      this.waiting.clear();
      this.hasNewAccount = false;
    });
  }

  /** A connection is there, or is wanted. */
  get isConnected(): boolean {
    return this.service !== null;
  }

  async wsConnect(): Promise<void> {
    this.disconnect();
    const service = new WebsocketService({ callback: (json) => WebsocketHomeModel.fromJson(json) });
    this.service = service;
    service.getStream().subscribe((message) => this.receive(message));
    // After a dropped connection, the service connects anew by itself.
    service.errors.subscribe(() => {
      clearTimeout(this.reconnection);
      this.reconnection = setTimeout(() => void this.wsConnect(), RECONNECT_DELAY);
    });
    service.addEvent(subscription);
    await service.connectWS();
  }

  disconnect(): void {
    clearTimeout(this.reconnection);
    const { service } = this;
    this.service = null;
    service?.disconnect();
  }

  /** Holds messages back until `resume`. */
  pause(): void {
    this.isPaused = true;
  }

  resume(): void {
    this.isPaused = false;
    this.deliver();
  }

  private receive(message: WebsocketHomeModel): void {
    const { channel, account } = message;
    if (channel === 'AccountCreated') {
      this.hasNewAccount = true;
      // Stale servers may have answered without the new account.
      tellChange();
    }
    const id = account?.accountId ?? null;
    if (account === null || id === null) this.waiting.set(message, message);
    else {
      const known = this.waiting.get(id)?.account ?? undefined;
      this.waiting.set(id, new WebsocketHomeModel({ account: withNews(known, account) }));
      // The rest of the message waits without its account, whose values may be stale when it is handed on.
      const rest = message.copyWith({ channel: null, account: null });
      if (!rest.equals(empty)) this.waiting.set(message, rest);
    }
    this.delivery ??= setTimeout(() => this.deliver(), FRAME);
  }

  private deliver(): void {
    clearTimeout(this.delivery);
    this.delivery = undefined;
    if (this.isPaused) return;
    if (this.hasNewAccount) void sl(BriefcaseBloc).getAccounts();
    this.hasNewAccount = false;
    const messages = [...this.waiting.values()];
    this.waiting.clear();
    for (const message of messages) this.emit(message);
  }
}
