import { Observable, share } from 'rxjs';
import { followChannel } from '~/trading_app/core/common/follow_channel';
import { tellChange } from '~/trading_app/core/common/settled';
import { WsStrategyModel } from '~/trading_app/modules/strategy/data/models/ws_strategy_model';

const CHANNELS = ['CommandStatusChanged', 'PortfolioStatusChanged'];

/**
 * Emits when an account has begun or ceased to follow a strategy as the client asked, and when an account that had to
 * wait for money has begun. All listeners hear of it at the same moment.
 */
export const followingChanges = new Observable<void>((listener) => {
  const stream = followChannel(CHANNELS, WsStrategyModel, ({ channel, command }) => {
    const hasBegun = channel === 'PortfolioStatusChanged';
    // No request has told of this change, and lists may not have it yet.
    if (hasBegun) tellChange();
    if (hasBegun || command?.status === 'Completed') listener.next();
  });
  return () => stream.disconnect();
}).pipe(share());
