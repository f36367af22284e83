import { launch } from '~/core/src/common/config/launch';
import { sl } from '~/platform/locator';
import { Cubit } from '~/platform/state_holder';
import { GetPinCodeUseCase } from '~/trading_app/modules/authorization/domain/use_cases/pin_code_use_cases';
import {
  GetIsFirstRunUseCase,
  SetFirstRunUseCase,
} from '~/trading_app/modules/launch_application/domain/use_cases/first_run_use_cases';

/** Where the user goes from the launch page. */
export type LaunchAppState = 'initial' | 'enterPinCode' | 'onboarding' | 'auth';

const PAUSE = 300;

export class LaunchAppBloc extends Cubit<LaunchAppState> {
  private readonly getIsFirstRun = sl(GetIsFirstRunUseCase);
  private readonly getPinCode = sl(GetPinCodeUseCase);
  private readonly setFirstRun = sl(SetFirstRunUseCase);

  constructor() {
    super('initial');
    void this.initialize();
  }

  private async initialize(): Promise<void> {
    await new Promise((resolve) => setTimeout(resolve, PAUSE));
    if (await launch(this.getPinCode.execute())) {
      this.emit('enterPinCode');
      return;
    }
    const isSeen = await launch(this.getIsFirstRun.execute());
    this.emit(isSeen ? 'auth' : 'onboarding');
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
