import { CoreL10n } from '~/core/generated/l10n';
import { launch, NO_INTERNET_CODE } from '~/core/src/common/config/launch';
import type { CustomHttpError } from '~/core/src/common/data/network/custom_http_error';
import { serverClock } from '~/core/src/common/data/network/server_clock';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { showErrorOnTop, showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { developerLog } from '~/platform/developer_log';
import { encodeJson } from '~/platform/json';
import { sl } from '~/platform/locator';
import { openOutside } from '~/platform/open_outside';
import type { Changes } from '~/platform/state_holder';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import { CheckConnectionsBrisolUseCase } from '~/trading_app/modules/authorization/domain/use_cases/check_connections_brisol_use_case';
import { FindUpdateUseCase } from '~/trading_app/modules/authorization/domain/use_cases/find_update_use_case';
import { reloadClient } from '~/trading_app/modules/authorization/presentation/reload_client';
import { atRest, type PinCodeState } from './pin_code_state';

type Outcome = Changes<PinCodeState>;

function explain(error: CustomHttpError, isSignedIn: boolean): Outcome {
  if (error.code === NO_INTERNET_CODE) return { ...atRest, builder: { kind: 'noInternet' } };
  if (error.status === 401) {
    // A client whom the refusal has signed out is told so elsewhere. Asking them to log out would replace that.
    if (isSignedIn) showErrorOnTop(CoreL10n.current.errorTryLogout);
    return atRest;
  }
  developerLog(`ERROR: ${encodeJson(error.toJson())}`);
  return { ...atRest, builder: { kind: 'technical' } };
}

/** Checks for updates and usable accounts after a right PIN. Answers with the changes to the PIN screen's state. */
export class EntryChecks {
  private readonly findUpdate = sl(FindUpdateUseCase);
  private readonly checkConnections = sl(CheckConnectionsBrisolUseCase);

  async run(): Promise<Outcome> {
    const update = await this.findUpdate.execute();
    return update === null ? this.connect() : { ...atRest, builder: { kind: 'needUpdate', ...update } };
  }

  /** The check of the accounts alone, for clients who have put off an update, and for a retry. */
  async connect(): Promise<Outcome> {
    // Loads the home page's data during the check: one after the other would take twice as long.
    reloadClient();
    const lasts = SessionEnd.watch();
    let outcome: Outcome = {};
    await launch(this.checkConnections.execute(), {
      resultData: (isUsable) => {
        if (serverClock.isPhoneWrong()) showOverlayError(CoreL10n.current.phoneDateWrong);
        outcome = { status: { kind: isUsable ? 'success' : 'requiredBrisolLogin' } };
      },
      errorDataWithCode: (error) => {
        outcome = explain(error, lasts());
      },
    });
    return outcome;
  }
}

export async function openStore(): Promise<void> {
  const { googleStoreUrl } = sl(AppRemoteConfig);
  if (googleStoreUrl !== '') await openOutside(googleStoreUrl);
}
