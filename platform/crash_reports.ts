import { sendReport } from './reports';

let userId: string | null = null;

export const crashReports = {
  /** Goes along with every later report. */
  setUserId(id: string): void {
    userId = id;
  },

  /** Reports an error that nobody handled. The app goes on. */
  record(error: unknown): Promise<void> {
    const stack = error instanceof Error ? error.stack : null;
    return sendReport('crashReportsUrl', { userId, error: String(error), stack });
  },
};
