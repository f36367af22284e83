import { Observable, share } from 'rxjs';
import { followChannel } from '~/trading_app/core/common/follow_channel';
import { WsStrategyModel } from '~/trading_app/modules/strategy/data/models/ws_strategy_model';

/** Tells when the broker has followed or left a strategy as the client asked: all who listen at the same moment. */
export const completedCommands = new Observable<void>((listener) => {
  const channel = followChannel('CommandStatusChanged', WsStrategyModel, ({ command }) => {
    if (command?.status === 'Completed') listener.next();
  });
  return () => channel.disconnect();
}).pipe(share());
