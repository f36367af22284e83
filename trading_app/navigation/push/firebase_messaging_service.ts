import { type Observable, Subject } from 'rxjs';
import { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { sl } from '~/platform/locator';
import { notifications } from '~/platform/notifications';
import { forgetPushToken, listenToPushMessages, type PushMessage } from '~/platform/push_messages';
import { untilNoneAwaited } from '~/platform/router/base_router';
import type { RouteValue } from '~/platform/router/route';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { NotificationPayload } from '~/trading_app/modules/home/data/models/notification_payload/notification_payload';
import { AppRouter } from '~/trading_app/navigation/app_router';
import {
  AdvicesRoute,
  PinCodeRoute,
  StrategyDetailRoute,
  VelkorAssetDetailsRoute,
} from '~/trading_app/navigation/routes';
import * as events from './push_events';

/** The channel of all notifications. `scripts/android.js` names its id for those that the phone shows itself. */
const channel = {
  id: 'high_importance_channel',
  name: 'High Importance Notifications',
  description: 'This channel is used for important notifications.',
  importance: 4,
  vibration: true,
} as const;

const taps = new Subject<events.PushTapEvent>();
const receipts = new Subject<events.PushReceiveEvent>();

/** Turns push messages into events, and tapped notifications into pages. */
export class FirebaseMessagingService {
  static readonly pushTapStream: Observable<events.PushTapEvent> = taps;
  static readonly pushReceiveStream: Observable<events.PushReceiveEvent> = receipts;

  /** False while the client signs in, is kept out, or waits for the end of maintenance. */
  areTabsShown = false;

  /** The latest notification that was tapped before the client was let in, or during an operation. */
  private heldTap: NotificationPayload | null = null;

  constructor() {
    SessionEnd.stream.subscribe(() => void this.forgetClient());
  }

  async initFCM(): Promise<void> {
    await notifications.createChannel(channel);
    await notifications.onTapped((data) => this.tap(data));
    // Not awaited: the user may take their time to answer.
    void notifications.requestPermission();
    await listenToPushMessages({
      onReceived: (message) => this.receive(message),
      onTapped: (data) => this.tap(data),
    });
    void this.finishSignOut();
  }

  /** Opens the notification that was tapped before the client was let in. */
  fetchMsg(): void {
    const tap = this.heldTap;
    this.heldTap = null;
    if (tap !== null) this.handle(tap);
  }

  /** Removes what the next client must not see, and ends the messages to the former one. */
  private async forgetClient(): Promise<void> {
    this.heldTap = null;
    await Promise.all([notifications.clear(), forgetPushToken()]);
  }

  /** A retry: after a sign-out without a network, the phone would go on receiving the former client's messages. */
  private async finishSignOut(): Promise<void> {
    if (!(await this.isSignedIn())) await this.forgetClient();
  }

  private isSignedIn(): Promise<boolean> {
    return sl(SecureStorage).hasAuthenticatedSession();
  }

  private async receive({ data, title, body }: PushMessage): Promise<void> {
    if (!(await this.isSignedIn())) return;
    void notifications.show({ channelId: channel.id, title, body, data });
    const { action } = NotificationPayload.fromJson(data);
    if (action === 'showConversion') receipts.next(new events.ShowConversionReceive());
    if (action === 'agreementCreated') receipts.next(new events.AgreementCreatedReceive());
  }

  private async tap(data: object): Promise<void> {
    if (await this.isSignedIn()) this.handle(NotificationPayload.fromJson(data));
  }

  private handle(tap: NotificationPayload): void {
    if (!this.isClientLetIn()) {
      this.heldTap = tap;
      return;
    }
    const router = sl(AppRouter);
    if (router.awaitedResults.value > 0) {
      this.heldTap = tap;
      void untilNoneAwaited(router).then(() => this.fetchMsg());
      return;
    }
    const { action, adviceId, strategyId, agreement, agreementId, accountId, symbolId } = tap;
    switch (action) {
      case 'showAdvice':
        open(AdvicesRoute({ adviceId }), new events.ShowAdviceTap());
        break;
      case 'showComment':
        if (strategyId === null) break;
        open(StrategyDetailRoute({ strategy: StrategyModel.empty(strategyId) }), new events.ShowCommentTap());
        break;
      case 'showSymbol':
        if (symbolId !== null) open(VelkorAssetDetailsRoute({ symbolId }), new events.ShowSymbolTap());
        break;
      case 'showAccount':
        if (accountId !== null) taps.next(new events.ShowAccountTap(accountId));
        break;
      case 'agreementCreated':
        taps.next(new events.AgreementCreatedTap(agreement, agreementId));
        break;
      case 'portfolioForciblyStopped':
        taps.next(new events.PortfolioForciblyStoppedTap());
        break;
      case 'serviceChanged':
        taps.next(new events.ServiceChangedTap());
        break;
    }
  }

  /** False also while the PIN lock lies over the tabs. */
  private isClientLetIn(): boolean {
    return this.areTabsShown && !sl(AppRouter).pages.some(({ name }) => name === PinCodeRoute.page.name);
  }
}

/** The page opens first: the event changes what lies below it, such as the tab, and the client would see that. */
function open(page: RouteValue, event: events.PushTapEvent): void {
  void sl(AppRouter).push(page);
  taps.next(event);
}
