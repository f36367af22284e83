import { lifecycleChanges } from '~/platform/lifecycle';
import { sl } from '~/platform/locator';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import { currentMoment, SessionController } from '~/trading_app/modules/home/domain/session_controller';
import { AppRouter } from '~/trading_app/navigation/app_router';
import { PinCodeRoute } from '~/trading_app/navigation/routes';

/** Asks for the PIN when the client comes back to the app after too long. */
export class LifeCycleMixin {
  private readonly sessionController = new SessionController(sl(AppRemoteConfig));
  private leftAt = currentMoment();

  private readonly changes = lifecycleChanges.subscribe((change) => {
    if (change === 'paused') this.leftAt = currentMoment();
    else if (this.sessionController.isEndSession(this.leftAt)) this.presentPinLock();
  });

  close(): void {
    this.changes.unsubscribe();
  }

  /** The lock covers all pages until the client enters the PIN or signs out. */
  private presentPinLock(): void {
    void sl(AppRouter).pushIfNotOpened(PinCodeRoute({ pinCodeType: 'enter' }));
  }
}
