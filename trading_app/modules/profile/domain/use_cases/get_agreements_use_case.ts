import type { AgreementModel } from '~/core/src/common/data/models/agreement/agreement_model';
import { sl, UseCase } from '~/platform/locator';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { ProfileRepository } from '~/trading_app/modules/profile/data/repository/profile_repository';

export class GetAgreementsUseCase extends UseCase {
  private readonly secureStorage = sl(SecureStorage);
  private readonly repository = sl(ProfileRepository);

  async execute(): Promise<readonly AgreementModel[]> {
    const userId = await this.secureStorage.getUserId();
    if (userId === null) throw new Error('id is null');
    return this.repository.getAgreements(userId);
  }
}
