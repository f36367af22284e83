import type { UserModel } from '~/core/src/common/data/models/user/user_model';
import type { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import type { StrategyRepository } from '~/trading_app/modules/strategy/data/repository/strategy_repository';

/** The client with their risk profile. */
export class GetInvestProfileUseCase {
  constructor(
    private readonly secureStorage: SecureStorage,
    private readonly repository: StrategyRepository,
  ) {}

  async execute(): Promise<UserModel> {
    const userId = await this.secureStorage.getUserId();
    if (userId === null) throw new Error('id is null');
    return this.repository.getInvestProfile(userId);
  }
}
