import { CoreL10n } from '~/core/generated/l10n';
import type { StateStatus } from '~/core/src/common/config/enums/state_status';
import { DateTime } from '~/platform/date_time';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { record } from '~/platform/record';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import type { BrisolUserModel } from '~/trading_app/modules/home/data/models/brisol_user/brisol_user_model';
import { GetBrisolUserUseCase } from '~/trading_app/modules/home/domain/use_cases/get_brisol_user_use_case';
import type { BrisolAgreementModel } from '~/trading_app/modules/profile/data/models/brisol_agreement/brisol_agreement_model';
import type {
  AnswerModel,
  QuestionModel,
} from '~/trading_app/modules/profile/data/models/category_quiz/category_quiz_model';
import type { InvestAssetsModel } from '~/trading_app/modules/profile/data/models/invest_assets/invest_assets_model';
import type { OperationDocumentModel } from '~/trading_app/modules/profile/data/models/operation_testing/operation_testing_model';
import {
  GetBrisolAgreementUseCase,
  GetInvestAssetsUseCase,
  GetInvestmentQuestionsUseCase,
  ValidateTestUseCase,
} from '~/trading_app/modules/profile/domain/use_cases/invest_profile_use_cases';
import {
  CreateOperationAndExecuteUseCase,
  PrepareUseCase,
} from '~/trading_app/modules/profile/domain/use_cases/operation_use_cases';
import { type Answered, answerTo, withAnswer } from '~/trading_app/modules/profile/presentation/answered';
import { answerForAge } from './answer_for_age';

const operationType = 'investment_profile';

export class InvestProfileState extends record('InvestProfileState', {
  assets: value<readonly InvestAssetsModel[]>([]),
  /** The status of loading the assets at first, and later of handing in the answers. */
  status: value<StateStatus>('initial'),
  questions: value<readonly QuestionModel[]>([]),
  areQuestionsLoading: value(false),
  answers: value<Answered<AnswerModel>>([]),
  /** The partner broker lets the client fill the questionnaire in. */
  prepared: value(false),
  brisolAgreement: value<BrisolAgreementModel | null>(null),
  operationId: value<Id | null>(null),
  documents: value<readonly OperationDocumentModel[]>([]),
  /** The type of investor that the answers led to. */
  investProfile: value<string | null>(null),
}) {
  get isQuestionAnswered(): boolean {
    const { questions, answers, brisolAgreement } = this;
    return questions.length > 0 && answers.length === questions.length && brisolAgreement !== null;
  }

  /** The type that the answers led to, or else the one in the agreement. */
  get investorType(): string | null {
    return this.investProfile ?? this.brisolAgreement?.investmentProfile?.investorType ?? null;
  }
}

/** The partner broker's questionnaire, which tells what type of investor the client is. */
export class InvestProfileBloc extends SessionCubit<InvestProfileState> {
  private readonly getInvestAssets = sl(GetInvestAssetsUseCase);
  private readonly getInvestmentQuestions = sl(GetInvestmentQuestionsUseCase);
  private readonly prepareOperation = sl(PrepareUseCase);
  private readonly createOperation = sl(CreateOperationAndExecuteUseCase);
  private readonly getBrisolAgreement = sl(GetBrisolAgreementUseCase);
  private readonly validateTest = sl(ValidateTestUseCase);
  private readonly getBrisolUser = sl(GetBrisolUserUseCase);

  constructor() {
    super(new InvestProfileState());
    void this.getAssets();
  }

  async brisolAgreement(): Promise<void> {
    await this.launch(this.getBrisolAgreement.execute(), {
      resultData: (brisolAgreement) => this.change({ brisolAgreement }),
    });
  }

  answer(question: QuestionModel, answer: AnswerModel): void {
    const { answers } = this.state;
    if (answerTo(answers, question)?.editable === false) return;
    this.change({ answers: withAnswer(answers, question, answer) });
  }

  /** Has the answers checked, and hands them in whatever the check says. */
  async validate(): Promise<void> {
    const ids = this.state.answers.map(([, { id }]) => (id === null ? null : String(id)));
    await this.once('validate', async () => {
      this.change({ status: 'loading' });
      await this.launch(this.validateTest.execute(ids.filter((id) => id !== null)));
      await this.launch(this.createOperation.execute({ operationType, data: { answers: ids } }), {
        resultData: ({ operationId, documents, data }) =>
          this.change({
            status: 'success',
            operationId,
            documents: documents ?? [],
            investProfile: data?.investorType ?? null,
          }),
        errorData: () => this.change({ status: 'error' }),
      });
    });
  }

  private async getAssets(): Promise<void> {
    const assets = await this.launch(this.getInvestAssets.execute(), {
      loading: (isLoading) => this.change({ status: isLoading ? 'loading' : 'initial' }),
      resultData: (loaded) => this.change({ assets: loaded }),
    });
    if (assets === undefined) return;
    void this.prepare();
    await this.launch(this.getQuestions(), {
      loading: (areQuestionsLoading) => this.change({ areQuestionsLoading }),
      resultData: (loaded) => this.change(loaded),
    });
  }

  /** The question for the age is answered already where the client's birth date is known. */
  private async getQuestions(): Promise<Pick<InvestProfileState, 'questions' | 'answers'>> {
    const user = await this.launch(this.getBrisolUser.execute());
    const questions = await this.getInvestmentQuestions.execute();
    return { questions, answers: ageAnswer(questions, user?.birthDate ?? null) };
  }

  private async prepare(): Promise<void> {
    await this.launch(this.prepareOperation.execute({ operationType }), {
      resultData: ({ success }) => this.change({ prepared: success === true }),
    });
  }
}

/** Answers the question for the age. The client can't change that answer. */
function ageAnswer(
  questions: readonly QuestionModel[],
  birthDate: BrisolUserModel['birthDate'],
): Answered<AnswerModel> {
  if (birthDate === null) return [];
  const age = CoreL10n.current.age.toLowerCase();
  const question = questions.find(({ text }) => text?.toLowerCase() === age);
  const answer = answerForAge(question?.answers ?? [], DateTime.now().year - birthDate.year);
  return question && answer ? [[question, answer.copyWith({ editable: false })]] : [];
}
