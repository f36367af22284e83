import { lifecycleChanges } from '~/platform/lifecycle';
import { sl } from '~/platform/locator';
import type { WebsocketHomeModel } from '~/trading_app/modules/home/data/models/websocket_home/websocket_home_model';
import { NotificationsBloc } from '~/trading_app/modules/home/presentation/notifications/notifications_bloc';
import { AdvicesCubit } from '~/trading_app/modules/strategy/presentation/advices/advices_cubit';
import { ConnectedStrategiesBloc } from '~/trading_app/modules/strategy/presentation/connected_strategies/connected_strategies_bloc';
import { BriefcaseBloc } from './briefcase_bloc';
import { WebsocketHomeCubit } from './websocket_home_cubit';

function handOn({ account, portfolio, advice, notification }: WebsocketHomeModel): void {
  if (account !== null) sl(BriefcaseBloc).update(account);
  if (portfolio !== null) sl(ConnectedStrategiesBloc).update(portfolio);
  if (advice !== null) sl(AdvicesCubit).update(advice);
  if (notification !== null) sl(NotificationsBloc).toggleNotification(true);
}

/** Hands the messages of the home stream to the state holders, while a home screen is there. */
export class WebsocketHomeMixin {
  private readonly homeStream = sl(WebsocketHomeCubit);
  private readonly subscriptions = [
    this.homeStream.stream.subscribe((message) => message && handOn(message)),
    lifecycleChanges.subscribe((change) => {
      if (change === 'paused') this.homeStream.pause();
      else this.homeStream.resume();
    }),
  ];

  constructor() {
    // The stream is still paused if the previous home screen was closed in the background: no message would arrive.
    // Resumed a moment later, since components must not change while React draws this screen.
    queueMicrotask(() => this.homeStream.resume());
    if (!this.homeStream.isConnected) void this.homeStream.wsConnect();
  }

  close(): void {
    for (const subscription of this.subscriptions) subscription.unsubscribe();
  }
}
