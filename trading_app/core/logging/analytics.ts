import type { Id } from '~/platform/numbers';
import { reports } from '~/platform/reports';

/** Tells those who run the app who uses it and what is shown. */
export class Analytics {
  setUserId(id: Id | string | null): void {
    if (id !== null) reports.setUserId(String(id));
  }

  logScreenView(screen: string): Promise<void> {
    return reports.logScreenView(screen);
  }
}
