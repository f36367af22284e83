import type { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import type { JsonObject } from '~/platform/json';
import type { Id } from '~/platform/numbers';
import type { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import type { BrisolAgreementModel } from '~/trading_app/modules/profile/data/models/brisol_agreement/brisol_agreement_model';
import type {
  CategoryQuizModel,
  QuestionModel,
} from '~/trading_app/modules/profile/data/models/category_quiz/category_quiz_model';
import type { InvestAssetsModel } from '~/trading_app/modules/profile/data/models/invest_assets/invest_assets_model';
import type { OperationTestingModel } from '~/trading_app/modules/profile/data/models/operation_testing/operation_testing_model';
import type { PrepareModel } from '~/trading_app/modules/profile/data/models/prepare/prepare_model';
import type { PrepareTestingRequest } from '~/trading_app/modules/profile/data/models/prepare/prepare_testing_request';
import type {
  TestingCategoriesProfileModel,
  TestingCategoryModel,
} from '~/trading_app/modules/profile/data/models/testing_category/testing_category_model';

/** Operations at the partner broker, and commands to the home broker. */
export class TestingRepository {
  constructor(
    private readonly mainApi: MainApiService,
    private readonly brisolApi: BrisolApiService,
  ) {}

  // Operations

  /** Asks whether the client may have it done. */
  prepareOperation(request: PrepareTestingRequest): Promise<PrepareModel> {
    return this.brisolApi.prepare(request);
  }

  createOperation(given: { agreementNumber: string; operationType: string; data: JsonObject }): Promise<PrepareModel> {
    return this.brisolApi.createOperation(given);
  }

  /** What it led to, with the documents to sign. */
  executeOperation(operationId: Id): Promise<OperationTestingModel> {
    return this.brisolApi.executeOperation(operationId);
  }

  /** The partner broker then sends the client an SMS. */
  sendOperationCode(agreementNumber: string, operationId: Id): Promise<void> {
    return this.brisolApi.sendOperationCode(agreementNumber, operationId);
  }

  signOtpOperation(agreementNumber: string, confirmationCode: string, operationId: Id): Promise<PrepareModel> {
    return this.brisolApi.signOtpOperation({ agreementNumber, confirmationCode, operationId });
  }

  // Tests

  getTestingCategories(): Promise<readonly TestingCategoryModel[]> {
    return this.brisolApi.getTestingCategories();
  }

  getTestingProfile(clientId: string): Promise<TestingCategoriesProfileModel> {
    return this.brisolApi.getTestingProfile(clientId);
  }

  getCategoryQuiz(clientId: string, categoryId: Id): Promise<CategoryQuizModel> {
    return this.brisolApi.getCategoryQuiz(clientId, categoryId);
  }

  // The investor profile

  getBrisolAgreement(agreementNumber: string): Promise<BrisolAgreementModel> {
    return this.brisolApi.getBrisolAgreement(agreementNumber);
  }

  getInvestAssets(agreementNumber: string): Promise<readonly InvestAssetsModel[]> {
    return this.brisolApi.getInvestAssets(agreementNumber);
  }

  getInvestmentQuestions(agreementNumber: string): Promise<readonly QuestionModel[]> {
    return this.brisolApi.getInvestmentQuestions(agreementNumber);
  }

  validateTest(agreementNumber: string, answers: readonly string[]): Promise<void> {
    return this.brisolApi.validateTest(agreementNumber, { answers });
  }

  // The home broker

  sendCommand(command: Readonly<Record<string, unknown>>): Promise<void> {
    return this.mainApi.sendCommand(command);
  }
}
