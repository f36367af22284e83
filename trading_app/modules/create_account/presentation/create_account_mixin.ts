import { launch, ShownError } from '~/core/src/common/config/launch';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { sl } from '~/platform/locator';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import { whySwitchedOff } from '~/trading_app/core/remote_config/switched_off';
import { withLoadingOverlay } from '~/trading_app/core/widgets/loading_overlay';
import {
  CreateIisUseCase,
  type IisOperation,
} from '~/trading_app/modules/create_account/domain/use_cases/create_iis_use_case';
import { AppRouter } from '~/trading_app/navigation/app_router';
import { CreateAccountConfirmationRoute, CreateAdditionalAccountRoute } from '~/trading_app/navigation/routes';

async function applyForIis(): Promise<IisOperation> {
  const message = await whySwitchedOff(sl(AppRemoteConfig).iisAccountDisableList);
  if (message !== null) throw new ShownError(message);
  return sl(CreateIisUseCase).execute();
}

/** What screens offer to clients who want one more account. */
export const CreateAccountMixin = {
  async openAdditionalAccount(): Promise<void> {
    const message = await whySwitchedOff(sl(AppRemoteConfig).accountDisableList);
    if (message === null) void sl(AppRouter).push(CreateAdditionalAccountRoute());
    else showOverlayError(message);
  },

  /** An individual investment account, at the partner broker. */
  async openIis(): Promise<void> {
    const lasts = SessionEnd.watch();
    await withLoadingOverlay(
      launch(applyForIis(), {
        resultData: (application) => lasts() && sl(AppRouter).push(CreateAccountConfirmationRoute(application)),
        errorData: (error) => lasts() && showOverlayError(error),
      }),
    );
  },
};
