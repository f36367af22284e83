import { sl } from '~/platform/locator';
import { sessionTimeouts } from '~/trading_app/modules/home/domain/session_controller';
import { AppRouter } from '~/trading_app/navigation/app_router';
import { PinCodeRoute } from '~/trading_app/navigation/routes';

/** Asks for the PIN when the client comes back to the app after too long. */
export class LifeCycleMixin {
  private readonly timeouts = sessionTimeouts.subscribe(() => this.presentPinLock());

  close(): void {
    this.timeouts.unsubscribe();
  }

  /** The lock covers all pages until the client enters the PIN or signs out. */
  private presentPinLock(): void {
    void sl(AppRouter).pushIfNotOpened(PinCodeRoute({ pinCodeType: 'enter' }));
  }
}
