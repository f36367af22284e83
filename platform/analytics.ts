import { sendReport } from './reports';

let userId: string | null = null;

export const analytics = {
  /** Goes along with everything told later. */
  setUserId(id: string): void {
    userId = id;
  },

  logScreenView(screen: string): Promise<void> {
    return sendReport('analyticsUrl', { event: 'screen_view', userId, screen });
  },
};
