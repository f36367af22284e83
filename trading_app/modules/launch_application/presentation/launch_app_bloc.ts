import { launch } from '~/core/src/common/config/launch';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { sl } from '~/platform/locator';
import { preload } from '~/platform/router/preload';
import { Cubit } from '~/platform/state_holder';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { features } from '~/trading_app/navigation/features';
import {
  CreatePasswordRoute,
  EnterPasswordRoute,
  LoginRoute,
  NavBarRoute,
  OtpRoute,
  PinCodeRoute,
  VelkorHomeRoute,
} from '~/trading_app/navigation/routes';

/** Where the user goes from the launch page. */
type Decision = 'enterPinCode' | 'onboarding' | 'auth';
export type LaunchAppState = 'initial' | Decision;

const PAUSE = 300;

const home = [NavBarRoute, VelkorHomeRoute];
const signIn = [LoginRoute, OtpRoute, EnterPasswordRoute, CreatePasswordRoute, PinCodeRoute, ...home];
/** Their code loads while the user is busy with the page that comes first. */
const laterPages = { enterPinCode: home, onboarding: signIn, auth: signIn };

export class LaunchAppBloc extends Cubit<LaunchAppState> {
  private readonly appStorage = sl(CoreAppStorage);
  private readonly secureStorage = sl(SecureStorage);

  constructor() {
    super('initial');
    void this.initialize();
  }

  private async initialize(): Promise<void> {
    const pause = new Promise((resolve) => setTimeout(resolve, PAUSE));
    const next = await this.decide();
    await pause;
    this.emit(next);
    preload(features, ...laterPages[next]);
  }

  private async decide(): Promise<Decision> {
    if (await launch(this.secureStorage.getPinCode())) {
      preload(features, PinCodeRoute);
      return 'enterPinCode';
    }
    const isSeen = await launch(this.appStorage.isOnboardingViewed());
    return isSeen ? 'auth' : 'onboarding';
  }

  /** The introduction was read to its end, and is not shown again. */
  async onboardingSeen(): Promise<void> {
    await this.appStorage.setOnboardingViewed();
    this.emit('auth');
  }

  /** The introduction was left on its last page, and comes again with the next start. */
  onboardingLeft(): void {
    this.emit('auth');
  }
}
