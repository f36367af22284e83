import type { AgreementModel } from '~/core/src/common/data/models/agreement/agreement_model';
import type { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import type { ProfileRepository } from '~/trading_app/modules/profile/data/repository/profile_repository';

export class GetAgreementsUseCase {
  constructor(
    private readonly secureStorage: SecureStorage,
    private readonly repository: ProfileRepository,
  ) {}

  async execute(): Promise<readonly AgreementModel[]> {
    const userId = await this.secureStorage.getUserId();
    if (userId === null) throw new Error('id is null');
    return this.repository.getAgreements(userId);
  }
}
