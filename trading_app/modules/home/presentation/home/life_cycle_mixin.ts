import { Debouncer } from '~/core/src/common/config/utils/debouncer';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { lifecycleChanges } from '~/platform/lifecycle';
import { sl } from '~/platform/locator';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import { SessionController } from '~/trading_app/modules/home/domain/session_controller';
import { AppRouter } from '~/trading_app/navigation/app_router';
import { PinCodeRoute } from '~/trading_app/navigation/routes';

/** Asks for the PIN when the client comes back after too long, while the tabs or what stands in for them are there. */
export class LifeCycleMixin {
  private readonly sessionController = new SessionController(sl(AppRemoteConfig));
  private readonly resumeDebouncer = new Debouncer(500);
  /** When the app left the screen: the earliest time that no check has looked at yet. */
  private pausedAt: number | null = null;
  private isPresentingPinLock = false;
  private isClosed = false;

  private readonly changes = lifecycleChanges.subscribe((change) => {
    if (change === 'paused') {
      // Whoever leaves again before the check is checked when they come back.
      this.resumeDebouncer.cancel();
      this.pausedAt ??= Date.now();
    } else {
      this.resumeDebouncer.run(() => this.checkSession());
    }
  });

  close(): void {
    this.isClosed = true;
    this.changes.unsubscribe();
    this.resumeDebouncer.cancel();
  }

  private checkSession(): void {
    const { pausedAt } = this;
    this.pausedAt = null;
    if (pausedAt !== null && this.sessionController.isEndSession(pausedAt)) void this.presentPinLock();
  }

  /** Only the PIN or signing out leads past it. */
  private async presentPinLock(): Promise<void> {
    const router = sl(AppRouter);
    if (this.isPresentingPinLock || router.top?.name === PinCodeRoute.page.name) return;
    const lasts = SessionEnd.watch();
    this.isPresentingPinLock = true;
    try {
      let isUnlocked = false;
      while (!isUnlocked && !this.isClosed && lasts()) {
        isUnlocked = (await router.push(PinCodeRoute({ pinCodeType: 'enter' }))) === true;
      }
    } finally {
      this.isPresentingPinLock = false;
    }
  }
}
