import { sl, UseCase } from '~/platform/locator';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import { HomeDataSource } from '~/trading_app/modules/home/data/source/home_data_source';

interface AskQuestionParams {
  readonly topicType: string;
  readonly title: string;
  readonly text: string;
  readonly file: File | null;
}

/** Sends a question to the partner broker's support, with the client's active agreement. */
export class AskQuestionUseCase extends UseCase {
  private readonly homeDataSource = sl(HomeDataSource);
  private readonly api = sl(BrisolApiService);

  async execute({ topicType, title, text, file }: AskQuestionParams): Promise<void> {
    const agreementNumber = (await this.homeDataSource.getAgreement()) ?? '';
    const form = new FormData();
    for (const [name, value] of Object.entries({ topicType, title, text, agreementNumber })) form.set(name, value);
    if (file !== null) form.set('files', file);
    await this.api.askQuestion(form);
  }
}
