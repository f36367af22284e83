import type { UserModel } from '~/core/src/common/data/models/user/user_model';
import { sl, UseCase } from '~/platform/locator';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { StrategyRepository } from '~/trading_app/modules/strategy/data/repository/strategy_repository';

/** The client with their risk profile. */
export class GetInvestProfileUseCase extends UseCase {
  private readonly secureStorage = sl(SecureStorage);
  private readonly repository = sl(StrategyRepository);

  async execute(): Promise<UserModel> {
    const userId = await this.secureStorage.getUserId();
    if (userId === null) throw new Error('id is null');
    return this.repository.getInvestProfile(userId);
  }
}
