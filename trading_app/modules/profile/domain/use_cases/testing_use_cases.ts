import { JwtDecodeModel } from '~/core/src/common/data/models/connection/jwt_decode_model';
import { sl, UseCase } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import type { CategoryQuizModel } from '~/trading_app/modules/profile/data/models/category_quiz/category_quiz_model';
import type { TestingCategoriesProfileModel } from '~/trading_app/modules/profile/data/models/testing_category/testing_category_model';

/** The client's number at the partner broker: the stored one, or else that in their token. */
class GetBrisolClientIdUseCase extends UseCase {
  private readonly secureStorage = sl(SecureStorage);

  async execute(): Promise<string> {
    const stored = await this.secureStorage.getBrisolClientId();
    if (stored) return stored;
    const token = await this.secureStorage.getJwtToken();
    if (!token) throw new Error('brisolId is empty and token is empty');
    const { clientid } = JwtDecodeModel.fromToken(token);
    if (!clientid) throw new Error('clientId is empty in jwt token');
    await this.secureStorage.setBrisolClientId(clientid);
    return clientid;
  }
}

/** How the client did in the tests on complex instruments. */
export class GetTestingProfileUseCase extends UseCase {
  private readonly api = sl(BrisolApiService);
  private readonly getClientId = sl(GetBrisolClientIdUseCase);

  async execute(): Promise<TestingCategoriesProfileModel> {
    return this.api.getTestingProfile(await this.getClientId.execute());
  }
}

export class GetTestingCategoryQuizUseCase extends UseCase {
  private readonly api = sl(BrisolApiService);
  private readonly getClientId = sl(GetBrisolClientIdUseCase);

  async execute(categoryId: Id): Promise<CategoryQuizModel> {
    return this.api.getCategoryQuiz(await this.getClientId.execute(), categoryId);
  }
}
