import { analytics } from '~/platform/analytics';
import { crashReports } from '~/platform/crash_reports';
import type { Id } from '~/platform/numbers';

/** Tells those who run the app who uses it and what is shown. */
export class Analytics {
  setUserId(id: Id | string | null): void {
    if (id === null) return;
    crashReports.setUserId(String(id));
    analytics.setUserId(String(id));
  }

  logScreenView(screen: string): Promise<void> {
    return analytics.logScreenView(screen);
  }
}
