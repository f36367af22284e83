import { filter, type Observable, share, tap, throttleTime } from 'rxjs';
import { newsIn } from '~/trading_app/core/common/follow_channel';
import { tellChange } from '~/trading_app/core/common/settled';
import { WsStrategyModel } from '~/trading_app/modules/strategy/data/models/ws_strategy_model';

/** Tells of accounts that had to wait for money, and follow their strategy now. */
const BEGUN = 'PortfolioStatusChanged';

/** In milliseconds. An account that joins a strategy buys dozens of shares, and each listener loads whole lists. */
const BETWEEN_CHANGES = 2000;

/**
 * Emits when an account has begun or ceased to follow a strategy as the client asked, and when an account that had to
 * wait for money has begun. All listeners hear of it at the same moment.
 */
export const followingChanges: Observable<unknown> = newsIn(['CommandStatusChanged', BEGUN], WsStrategyModel).pipe(
  // No request has told of this change, and lists may not have it yet.
  tap(({ channel }) => channel === BEGUN && tellChange()),
  filter(({ channel, command }) => channel === BEGUN || command?.status === 'Completed'),
  throttleTime(BETWEEN_CHANGES, undefined, { leading: true, trailing: true }),
  share(),
);
