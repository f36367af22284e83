import { CoreL10n } from '~/core/generated/l10n';
import { ShownError } from '~/core/src/common/config/launch';
import { NetworkParser } from '~/core/src/common/data/network/network_parser';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { record } from '~/platform/record';
import { orFindDone } from '~/trading_app/core/common/is_answered';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { Analytics } from '~/trading_app/core/logging/analytics';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import { ForceUpdateUseCase } from '~/trading_app/modules/common/domain/use_cases/force_update_use_case';
import type { Signing } from '~/trading_app/modules/common/presentation/signing/docs_signing_cubit';
import { GetInvestProfileUseCase } from '~/trading_app/modules/strategy/domain/use_cases/get_invest_profile_use_case';
import { cabinetLanguage } from '~/trading_app/quenna_invest/modules/create_account_new/domain/cabinet_language';
import type { QuestionRequest } from '~/trading_app/quenna_invest/modules/invest_profile/data/models/question_request';
import type {
  Question,
  RiskProfile,
} from '~/trading_app/quenna_invest/modules/invest_profile/data/models/risk_profile';
import { GetInvestProfileSignDocUseCase } from '~/trading_app/quenna_invest/modules/invest_profile/domain/use_cases/get_invest_profile_sign_doc_use_case';
import { GetUserClientUseCase } from '~/trading_app/quenna_invest/modules/withdrawal/domain/use_cases/withdrawal_use_cases';

export class VelkorInvestProfileState extends record('VelkorInvestProfileState', {
  /** Until the profile and the questions have come or failed. */
  isLoading: value(true),
  /** The answers are being sent, or the document for them is loading. */
  isLoadingButton: value(false),
  /** Why the profile or the questions are not there. */
  onboardingError: value(''),
  riskProfileId: value<number | null>(null),
  riskProfileName: value(''),
  riskProfileDescription: value(''),
  /** The questions, with what is wrong with the answers. */
  profile: value<RiskProfile | null>(null),
  /** The answers, in the order in which they were first given. */
  requests: value<readonly QuestionRequest[]>([]),
  /** Why the answers were not taken. Told once. */
  error: value(''),
  /** Told once: the document that the client signs for their new profile. */
  signing: value<Signing | null>(null),
}) {}

interface Evaluation {
  readonly answers: readonly QuestionRequest[];
  readonly documentId: Id;
  readonly profileResultId: Id | null;
}

/** Finds out how much risk suits the client. */
export class VelkorInvestProfileCubit extends SessionCubit<VelkorInvestProfileState> {
  private readonly getInvestProfile = sl(GetInvestProfileUseCase);
  private readonly getSignDoc = sl(GetInvestProfileSignDocUseCase);
  private readonly getClient = sl(GetUserClientUseCase);
  private readonly forceUpdate = sl(ForceUpdateUseCase);
  private readonly api = sl(CabinApiService);
  private readonly appStorage = sl(CoreAppStorage);
  private readonly analytics = sl(Analytics);
  /** The cabinet's id of the client. */
  private clientId: Id | null = null;
  /** The result of the answers that were sent last. */
  private evaluation: Evaluation | null = null;

  constructor() {
    super(new VelkorInvestProfileState());
    void this.get();
  }

  /** Loads the profile and the questions, also as the retry after a failure. An earlier load no longer counts. */
  async get(): Promise<void> {
    for (const load of ['user', 'questions', 'description']) this.dropLoad(load);
    this.change({ isLoading: true, onboardingError: '' });
    await this.launch(this.init(), { load: 'all', resultData: () => this.change({ isLoading: false }) });
  }

  setAnswer(answer: QuestionRequest): void {
    const { requests } = this.state;
    const index = requests.findIndex(({ questionId }) => questionId === answer.questionId);
    this.change({ requests: index === -1 ? [...requests, answer] : requests.with(index, answer) });
    this.complain([]);
  }

  /** Whether all these questions have an answer, which may be empty. Marks those that have none. */
  validate(...questions: readonly Question[]): boolean {
    const { requests } = this.state;
    const open = questions.filter((question) => requests.every(({ questionId }) => questionId !== question.questionId));
    this.complain(open);
    return open.length === 0;
  }

  /** Sends the answers. What comes back is for the client to sign. */
  async submit(): Promise<void> {
    const { profile, requests } = this.state;
    const { clientId } = this;
    if (clientId === null || !this.validate(...(profile?.questions ?? []))) return;
    await this.once('submit', () =>
      this.launch(this.process(requests, clientId), {
        loading: (isLoadingButton) => this.change({ isLoadingButton }),
        // Not for answers that the client has left: their document would open over new ones.
        resultData: (signing) => this.state.requests === requests && this.tellOnce({ signing }),
        errorData: (error) => this.tellOnce({ error }),
      }),
    );
  }

  /** Begins anew, for a client who did not want to sign, or has left the questions. */
  clearAnswers(): void {
    this.change({ requests: [] });
    this.complain([]);
  }

  private async init(): Promise<void> {
    const errorData = (onboardingError: string) => this.change({ onboardingError });
    const user = await this.launch(this.getInvestProfile.execute(), { load: 'user', errorData });
    if (user === undefined) return;
    const { riskProfileId, riskProfileName, userId, externalId } = user;
    this.change({ riskProfileId, riskProfileName: riskProfileName ?? '' });
    this.analytics.setUserId(userId);
    const clientId = NetworkParser.parseId(externalId);
    if (clientId === null) {
      errorData(CoreL10n.current.errorOccurred);
      return;
    }
    this.clientId = clientId;
    const language = cabinetLanguage((await this.appStorage.getLocale()) ?? 'ru');
    await Promise.all([
      this.launch(this.api.getRiskProfile(clientId, language), {
        load: 'questions',
        resultData: (profile) => this.change({ profile }),
        errorData,
      }),
      this.launch(this.api.getRiskProfileDescription(clientId, language), {
        load: 'description',
        resultData: (riskProfileDescription) => this.change({ riskProfileDescription }),
        errorData,
      }),
    ]);
  }

  /** Marks these questions as unanswered, and no others. */
  private complain(open: readonly Question[]): void {
    const { profile } = this.state;
    const questions = profile?.questions.map((question) => {
      const isOpen = open.some(({ questionId }) => questionId === question.questionId);
      return question.copyWith({ error: isOpen ? CoreL10n.current.requiredFill : '' });
    });
    if (questions !== undefined) this.change({ profile: profile?.copyWith({ questions }) });
  }

  /** Sends the same answers only once: if only their document has failed to load, a retry loads just that. */
  private async evaluate(answers: readonly QuestionRequest[], clientId: Id): Promise<Evaluation> {
    if (this.evaluation?.answers === answers) return this.evaluation;
    const { documentId, profileResultId, retryAfterMinutes } = await this.api.processRiskProfile(answers, clientId);
    if (documentId === null) {
      const { errorOccurred, investmentProfileRetryAfter } = CoreL10n.current;
      throw new ShownError(retryAfterMinutes ? investmentProfileRetryAfter(retryAfterMinutes) : errorOccurred);
    }
    this.evaluation = { answers, documentId, profileResultId };
    return this.evaluation;
  }

  private async process(answers: readonly QuestionRequest[], clientId: Id): Promise<Signing> {
    const { api } = this;
    const { documentId, profileResultId } = await this.evaluate(answers, clientId);
    const [doc, before] = await Promise.all([
      this.getSignDoc.execute({ clientId, documentId }),
      this.launch(this.getClient.execute()),
    ]);
    return {
      docs: [doc],
      sendCode: () => api.getProfilingSignToken(),
      sign: async ({ confirmationToken: token, confirmationCode }) => {
        if (profileResultId === null) throw new ShownError(CoreL10n.current.errorOccurred);
        await orFindDone(api.completeProfiling({ clientId, profileResultId, confirmationCode, token }), async () => {
          const { profilingLastPassingDateTime } = await this.getClient.execute();
          return before !== undefined && profilingLastPassingDateTime !== before.profilingLastPassingDateTime;
        });
        void this.launch(this.forceUpdate.execute());
      },
    };
  }
}
