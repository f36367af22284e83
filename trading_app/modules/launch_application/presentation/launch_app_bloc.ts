import { launch } from '~/core/src/common/config/launch';
import { sl } from '~/platform/locator';
import { preload } from '~/platform/router/preload';
import { Cubit } from '~/platform/state_holder';
import { GetPinCodeUseCase } from '~/trading_app/modules/authorization/domain/use_cases/pin_code_use_cases';
import {
  GetIsFirstRunUseCase,
  SetFirstRunUseCase,
} from '~/trading_app/modules/launch_application/domain/use_cases/first_run_use_cases';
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
  private readonly getIsFirstRun = sl(GetIsFirstRunUseCase);
  private readonly getPinCode = sl(GetPinCodeUseCase);
  private readonly setFirstRun = sl(SetFirstRunUseCase);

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
    if (await launch(this.getPinCode.execute())) {
      preload(features, PinCodeRoute);
      return 'enterPinCode';
    }
    const isSeen = await launch(this.getIsFirstRun.execute());
    return isSeen ? 'auth' : 'onboarding';
  }

  /** The introduction was read to its end, and is not shown again. */
  async onboardingSeen(): Promise<void> {
    await this.setFirstRun.execute();
    this.emit('auth');
  }

  /** The introduction was left on its last page, and comes again with the next start. */
  onboardingLeft(): void {
    this.emit('auth');
  }
}
