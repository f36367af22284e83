import { Observable, share } from 'rxjs';
import { followChannel } from '~/trading_app/core/common/follow_channel';
import { WsStrategyModel } from '~/trading_app/modules/strategy/data/models/ws_strategy_model';

const CHANNELS = ['CommandStatusChanged', 'PortfolioStatusChanged'];

/**
 * Tells when the broker has followed or left a strategy as the client asked, and when one that waited for money has
 * begun: all who listen at the same moment.
 */
export const followingChanges = new Observable<void>((listener) => {
  const stream = followChannel(CHANNELS, WsStrategyModel, ({ channel, command }) => {
    if (channel === 'PortfolioStatusChanged' || command?.status === 'Completed') listener.next();
  });
  return () => stream.disconnect();
}).pipe(share());
