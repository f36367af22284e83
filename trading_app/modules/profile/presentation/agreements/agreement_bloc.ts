import type { AgreementModel } from '~/core/src/common/data/models/agreement/agreement_model';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { GetAgreementsUseCase } from '~/trading_app/modules/profile/domain/use_cases/get_agreements_use_case';

export class AgreementState extends record('AgreementState', {
  agreements: value<readonly AgreementModel[]>([]),
  /** Why the latest load failed. */
  message: value<string | null>(null),
}) {}

export class AgreementBloc extends SessionCubit<AgreementState> {
  private readonly getAgreements = sl(GetAgreementsUseCase);

  constructor() {
    super(new AgreementState());
    void this.get();
  }

  async get(): Promise<void> {
    await this.launch(this.getAgreements.execute(), {
      load: 'agreements',
      resultData: (agreements) => this.change({ agreements, message: null }),
      errorData: (message) => this.change({ message }),
    });
  }
}
