import type { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { DateTime } from '~/platform/date_time';
import { deviceInfo, packageInfo } from '~/platform/device';

/** What support needs to know beside the logs, by name. */
export const DiagnosticsSummaryBuilder = {
  async build(storage: CoreAppStorage): Promise<Readonly<Record<string, string>>> {
    const { version, buildNumber } = await packageInfo();
    const { model, osVersion } = await deviceInfo();
    return {
      appVersion: version,
      buildNumber,
      platform: 'Android',
      osVersion,
      deviceModel: model,
      locale: (await storage.getLocale()) ?? '',
      environment: await storage.getChosenBrokerEnv(),
      exportedAt: DateTime.now().toIso(),
    };
  },
};
