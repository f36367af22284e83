import { defer, filter, type Observable } from 'rxjs';
import { lifecycleChanges } from '~/platform/lifecycle';
import { sl } from '~/platform/locator';
import { steadyNow } from '~/platform/steady_clock';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';

const DEFAULT_TIMEOUT = 600;

/** A moment by two clocks: by the date alone, setting the phone's clock back would avoid the PIN. */
type Moment = readonly [date: number, steady: number];

const currentMoment = (): Moment => [Date.now(), steadyNow()];

export class SessionController {
  constructor(private readonly remoteConfig: AppRemoteConfig) {}

  /** Whether the client has been away for too long. A time away below zero is too long: the clock was set back. */
  isEndSession(leftAt: Moment): boolean {
    const timeout = this.remoteConfig.sessionTimeOutDuration || DEFAULT_TIMEOUT;
    return currentMoment().some((now, clock) => {
      const away = Math.trunc((now - (leftAt[clock] as number)) / 1000);
      return away < 0 || away > timeout;
    });
  }
}

/** Emits when the client comes back to the app after too long: it has to ask for the PIN. */
export const sessionTimeouts: Observable<unknown> = defer(() => {
  const controller = new SessionController(sl(AppRemoteConfig));
  let leftAt = currentMoment();
  return lifecycleChanges.pipe(
    filter((change) => {
      if (change === 'resumed') return controller.isEndSession(leftAt);
      leftAt = currentMoment();
      return false;
    }),
  );
});
