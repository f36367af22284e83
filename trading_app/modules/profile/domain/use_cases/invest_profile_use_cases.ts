import { sl, UseCase } from '~/platform/locator';
import { HomeDataSource } from '~/trading_app/modules/home/data/source/home_data_source';
import type { BrisolAgreementModel } from '~/trading_app/modules/profile/data/models/brisol_agreement/brisol_agreement_model';
import type { QuestionModel } from '~/trading_app/modules/profile/data/models/category_quiz/category_quiz_model';
import type { InvestAssetsModel } from '~/trading_app/modules/profile/data/models/invest_assets/invest_assets_model';
import { TestingRepository } from '~/trading_app/modules/profile/data/repository/testing_repository';

/** What the partner broker offers to each type of investor. */
export class GetInvestAssetsUseCase extends UseCase {
  private readonly dataSource = sl(HomeDataSource);
  private readonly repository = sl(TestingRepository);

  async execute(): Promise<readonly InvestAssetsModel[]> {
    return this.repository.getInvestAssets(await this.dataSource.requireAgreement('GetInvestAssetsUseCase'));
  }
}

/** What the partner broker asks to tell which type the client is. */
export class GetInvestmentQuestionsUseCase extends UseCase {
  private readonly dataSource = sl(HomeDataSource);
  private readonly repository = sl(TestingRepository);

  async execute(): Promise<readonly QuestionModel[]> {
    const agreement = await this.dataSource.requireAgreement('GetInvestmentQuestionsUseCase');
    return this.repository.getInvestmentQuestions(agreement);
  }
}

export class GetBrisolAgreementUseCase extends UseCase {
  private readonly dataSource = sl(HomeDataSource);
  private readonly repository = sl(TestingRepository);

  async execute(): Promise<BrisolAgreementModel> {
    return this.repository.getBrisolAgreement(await this.dataSource.requireAgreement('GetBrisolAgreementUseCase'));
  }
}

/** Has the partner broker look at the answers, by their identifiers, before they are handed in. */
export class ValidateTestUseCase extends UseCase {
  private readonly dataSource = sl(HomeDataSource);
  private readonly repository = sl(TestingRepository);

  async execute(answers: readonly string[]): Promise<void> {
    await this.repository.validateTest(await this.dataSource.requireAgreement('ValidateTestUseCase'), answers);
  }
}
