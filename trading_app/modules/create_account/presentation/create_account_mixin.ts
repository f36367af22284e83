import { launch } from '~/core/src/common/config/launch';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { sl } from '~/platform/locator';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import { whySwitchedOff } from '~/trading_app/core/remote_config/switched_off';
import { withLoadingOverlay } from '~/trading_app/core/widgets/loading_overlay';
import { CreateIisUseCase } from '~/trading_app/modules/create_account/domain/use_cases/create_iis_use_case';
import { AppRouter } from '~/trading_app/navigation/app_router';
import { CreateAccountConfirmationRoute, CreateAdditionalAccountRoute } from '~/trading_app/navigation/routes';

/** What screens offer to clients who want one more account. */
export const CreateAccountMixin = {
  async openAdditionalAccount(): Promise<void> {
    const message = await whySwitchedOff(sl(AppRemoteConfig).accountDisableList);
    if (message === null) void sl(AppRouter).push(CreateAdditionalAccountRoute());
    else showOverlayError(message);
  },

  /** An individual investment account, at the partner broker. */
  async openIis(): Promise<void> {
    const message = await whySwitchedOff(sl(AppRemoteConfig).iisAccountDisableList);
    if (message !== null) {
      showOverlayError(message);
      return;
    }
    await withLoadingOverlay(
      launch(sl(CreateIisUseCase).execute(), {
        resultData: (application) => void sl(AppRouter).push(CreateAccountConfirmationRoute(application)),
        errorData: showOverlayError,
      }),
    );
  },
};
