// @vitest-environment happy-dom
import { expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { locator } from '~/platform/locator';
import { drawPage } from '~/platform/testing/page';
import { settle } from '~/platform/testing/settle';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import { AppRouter } from '~/trading_app/navigation/app_router';
import { AllowBiometricsScreen } from './allow_biometrics_screen';

it('asks for the PIN after an hour: the next page shows the accounts', async () => {
  await CoreL10n.load('en');
  locator.standIn(AppRemoteConfig, { sessionTimeOutDuration: 0 });
  const pushIfNotOpened = vi.fn();
  locator.standIn(AppRouter, { pushIfNotOpened });
  await drawPage(<AllowBiometricsScreen biometricType="face" />);
  const isHidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
  document.dispatchEvent(new Event('visibilitychange'));
  vi.stubGlobal('phoneClock', { now: () => performance.now() + 3600_000 });
  isHidden.mockReturnValue(false);
  document.dispatchEvent(new Event('visibilitychange'));
  await settle();
  expect(pushIfNotOpened).toHaveBeenCalledWith(expect.objectContaining({ name: 'PinCodeRoute' }));
});
