import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { sl } from '~/platform/locator';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import { whySwitchedOff } from '~/trading_app/core/remote_config/switched_off';
import { AppRouter } from '~/trading_app/navigation/app_router';
import { CreateAdditionalAccountRoute } from '~/trading_app/navigation/routes';

/** Leads clients who want one more account to the page for that, unless operators have switched it off. */
export const CreateAccountMixin = {
  async openAdditionalAccount(): Promise<void> {
    const message = await whySwitchedOff(sl(AppRemoteConfig).accountDisableList);
    if (message === null) void sl(AppRouter).push(CreateAdditionalAccountRoute());
    else showOverlayError(message);
  },
};
