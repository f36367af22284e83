import type { Id } from '~/platform/numbers';
import { reports } from '~/platform/reports';

/** Reports who uses the app, and which screens they open. */
export class Analytics {
  setUserId(id: Id | string | null): void {
    if (id !== null) reports.setUserId(String(id));
  }

  logScreenView(screen: string): Promise<void> {
    return reports.logScreenView(screen);
  }
}
