import type { AgreementModel } from '~/core/src/common/data/models/agreement/agreement_model';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { ProfileRepository } from '~/trading_app/modules/profile/data/repository/profile_repository';

export class AgreementState extends record('AgreementState', {
  agreements: value<readonly AgreementModel[]>([]),
  /** Why the latest load failed. */
  message: value<string | null>(null),
}) {}

export class AgreementBloc extends SessionCubit<AgreementState> {
  private readonly repository = sl(ProfileRepository);

  constructor() {
    super(new AgreementState());
    void this.get();
  }

  async get(): Promise<void> {
    await this.launch(this.repository.getAgreements(), {
      load: 'agreements',
      resultData: (agreements) => this.change({ agreements, message: null }),
      errorData: (message) => this.change({ message }),
    });
  }
}
