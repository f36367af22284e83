import type { AgreementModel } from '~/core/src/common/data/models/agreement/agreement_model';
import type { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import type { Id } from '~/platform/numbers';

export class ProfileRepository {
  constructor(private readonly api: MainApiService) {}

  /** Blocked agreements too. */
  getAgreements(userId: Id): Promise<readonly AgreementModel[]> {
    return this.api.getAgreements(userId);
  }
}
