import { developerLog } from '~/platform/developer_log';
import type { RouterObserver } from '~/platform/router/base_router';
import type { Analytics } from '~/trading_app/core/logging/analytics';

/** Reports which screens are shown. Pages that open on top of others, or close, are not reported. */
export class AppObserver implements RouterObserver {
  constructor(private readonly analytics: Analytics) {}

  didReplace(shown: string, replaced: string): void {
    developerLog(`REPLACED: ${shown} ${replaced}`);
    void this.analytics.logScreenView(shown);
  }

  didInitTabRoute(tab: string): void {
    developerLog(`Tab route visited: ${tab}`);
    void this.analytics.logScreenView(tab);
  }

  didChangeTabRoute(tab: string): void {
    developerLog(`Tab route re-visited: ${tab}`);
    void this.analytics.logScreenView(tab);
  }
}
