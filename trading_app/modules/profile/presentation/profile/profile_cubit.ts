import type { StateStatus } from '~/core/src/common/config/enums/state_status';
import { UserModel } from '~/core/src/common/data/models/user/user_model';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { Analytics } from '~/trading_app/core/logging/analytics';
import { CheckBrisolAuthUseCase } from '~/trading_app/modules/profile/domain/use_cases/check_brisol_auth_use_case';
import { LogoutUseCase } from '~/trading_app/modules/profile/domain/use_cases/logout_use_case';
import { GetInvestProfileUseCase } from '~/trading_app/modules/strategy/domain/use_cases/get_invest_profile_use_case';

export class ProfileState extends record('ProfileState', {
  /** Empty until it is loaded. */
  user: value(new UserModel()),
  status: value<StateStatus>('initial'),
}) {}

/** The client who is signed in. */
export class ProfileCubit extends SessionCubit<ProfileState> {
  private readonly getInvestProfile = sl(GetInvestProfileUseCase);
  private readonly logoutUseCase = sl(LogoutUseCase);
  private readonly checkBrisolAuth = sl(CheckBrisolAuthUseCase);
  private readonly analytics = sl(Analytics);

  constructor() {
    super(new ProfileState());
  }

  /** Loads the client, and again after `delay` milliseconds, for changes that take the broker that long. */
  async getMe(delay: number | null = null): Promise<void> {
    const lasts = SessionEnd.watch();
    this.change({ status: 'loading' });
    await this.launch(this.getInvestProfile.execute(), {
      load: 'user',
      resultData: (user) => {
        this.change({ status: 'success', user });
        this.analytics.setUserId(user.userId);
      },
      errorData: () => this.change({ status: 'error' }),
    });
    // Renews the partner broker's token where that is missing; nothing else depends on it.
    await this.launch(this.checkBrisolAuth.execute());
    if (delay === null) return;
    await new Promise((resolve) => setTimeout(resolve, delay));
    if (lasts()) await this.getMe();
  }

  /** Loads the client again if that has failed. */
  retry(): void {
    if (this.state.status === 'error') void this.getMe();
  }

  logout(): Promise<void> {
    return this.logoutUseCase.execute();
  }
}
