import { sl, UseCase } from '~/platform/locator';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import { HomeDataSource } from '~/trading_app/modules/home/data/source/home_data_source';
import type { BrisolAgreementModel } from '~/trading_app/modules/profile/data/models/brisol_agreement/brisol_agreement_model';
import type { QuestionModel } from '~/trading_app/modules/profile/data/models/category_quiz/category_quiz_model';
import type { InvestAssetsModel } from '~/trading_app/modules/profile/data/models/invest_assets/invest_assets_model';

/** What the partner broker offers to each type of investor. */
export class GetInvestAssetsUseCase extends UseCase {
  private readonly dataSource = sl(HomeDataSource);
  private readonly api = sl(BrisolApiService);

  async execute(): Promise<readonly InvestAssetsModel[]> {
    return this.api.getInvestAssets(await this.dataSource.requireAgreement('GetInvestAssetsUseCase'));
  }
}

/** The partner broker's questions that tell which type of investor the client is. */
export class GetInvestmentQuestionsUseCase extends UseCase {
  private readonly dataSource = sl(HomeDataSource);
  private readonly api = sl(BrisolApiService);

  async execute(): Promise<readonly QuestionModel[]> {
    const agreement = await this.dataSource.requireAgreement('GetInvestmentQuestionsUseCase');
    return this.api.getInvestmentQuestions(agreement);
  }
}

export class GetBrisolAgreementUseCase extends UseCase {
  private readonly dataSource = sl(HomeDataSource);
  private readonly api = sl(BrisolApiService);

  async execute(): Promise<BrisolAgreementModel> {
    return this.api.getBrisolAgreement(await this.dataSource.requireAgreement('GetBrisolAgreementUseCase'));
  }
}

/** Has the partner broker check the answers, by their identifiers, before they are handed in. */
export class ValidateTestUseCase extends UseCase {
  private readonly dataSource = sl(HomeDataSource);
  private readonly api = sl(BrisolApiService);

  async execute(answers: readonly string[]): Promise<void> {
    await this.api.validateTest(await this.dataSource.requireAgreement('ValidateTestUseCase'), { answers });
  }
}
