import type { StateStatus } from '~/core/src/common/config/enums/state_status';
import { XString } from '~/core/src/extensions/string_extension';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { record } from '~/platform/record';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import type {
  AnswerModel,
  CategoryQuizModel,
  QuestionModel,
} from '~/trading_app/modules/profile/data/models/category_quiz/category_quiz_model';
import type { OperationDocumentModel } from '~/trading_app/modules/profile/data/models/operation_testing/operation_testing_model';
import { TestingCategoryModel } from '~/trading_app/modules/profile/data/models/testing_category/testing_category_model';
import {
  CreateOperationAndExecuteUseCase,
  PrepareUseCase,
} from '~/trading_app/modules/profile/domain/use_cases/operation_use_cases';
import { GetTestingCategoryQuizUseCase } from '~/trading_app/modules/profile/domain/use_cases/testing_use_cases';
import { type Answered, answerTo, withAnswer } from '~/trading_app/modules/profile/presentation/answered';

const operationType = 'categorization';

export class QuizState extends record('QuizState', {
  isLoading: value(false),
  quiz: value<CategoryQuizModel | null>(null),
  testingCategory: value(new TestingCategoryModel()),
  answers: value<Answered<readonly AnswerModel[]>>([]),
  /** The place of the current question among `getQuestions`. */
  currentIndex: value(0),
  /** The partner broker lets the client take the test. */
  isPrepared: value(false),
  /** Why the client may not take the test. */
  refusal: value(''),
  /** The status of handing in the answers. It is "error" also when the test was not passed. */
  status: value<StateStatus>('initial'),
  operationId: value<Id | null>(null),
  documents: value<readonly OperationDocumentModel[]>([]),
  /** Why the answers could not be handed in. */
  error: value(''),
}) {
  /** All answers, in the order of the questions answered. */
  get getAnswers(): readonly AnswerModel[] {
    return this.answers.flatMap(([, chosen]) => chosen);
  }

  /** All questions but those that an answer has made needless. */
  get getQuestions(): readonly QuestionModel[] {
    const chosen = this.getAnswers.map(({ id }) => id);
    const questions = this.quiz?.blocks?.flatMap((block) => block.questions ?? []) ?? [];
    return questions.filter(({ optionalWhenAnswer: id }) => id === null || !chosen.includes(id));
  }

  get currentQuestion(): QuestionModel | undefined {
    return this.getQuestions[this.currentIndex];
  }

  get isLastQuestion(): boolean {
    return this.currentIndex + 1 === this.getQuestions.length;
  }

  get hasAnswer(): boolean {
    const { currentQuestion } = this;
    return currentQuestion !== undefined && Boolean(answerTo(this.answers, currentQuestion)?.length);
  }

  get title(): string {
    const id = this.currentQuestion?.id;
    const block = this.quiz?.blocks?.find(({ questions }) => questions?.some((question) => question.id === id));
    return block?.name ?? this.categoryName;
  }

  get categoryName(): string {
    return XString.capitalize(this.testingCategory.name ?? '');
  }

  /** The footnotes of the current question's answers, by their numbers. */
  get getFootNotes(): readonly (readonly [number: number, text: string])[] {
    const notes = this.quiz?.footnotes ?? [];
    const numbers = this.currentQuestion?.answers?.map(({ footnote }) => footnote ?? 0) ?? [];
    return numbers.flatMap((number) => {
      const text = notes[number - 1];
      return text === undefined ? [] : [[number, text] as const];
    });
  }
}

/** One test, from the permission to take it to its result. */
export class QuizBloc extends SessionCubit<QuizState> {
  private readonly getCategoryQuiz = sl(GetTestingCategoryQuizUseCase);
  private readonly prepareOperation = sl(PrepareUseCase);
  private readonly createOperation = sl(CreateOperationAndExecuteUseCase);

  constructor(testingCategory: TestingCategoryModel) {
    super(new QuizState({ testingCategory }));
    this.begin();
  }

  setAnswer(question: QuestionModel, answer: AnswerModel): void {
    const chosen = question.fewAnswers ? (answerTo(this.state.answers, question) ?? []) : [];
    this.change({ answers: withAnswer(this.state.answers, question, [...chosen, answer]) });
  }

  removeAnswer(question: QuestionModel, answer: AnswerModel): void {
    const chosen = answerTo(this.state.answers, question) ?? [];
    const index = chosen.findIndex((other) => other.equals(answer));
    const rest = chosen.filter((_, place) => place !== index);
    this.change({ answers: withAnswer(this.state.answers, question, rest) });
  }

  changePage(currentIndex: number): void {
    this.change({ currentIndex });
  }

  /** Hands the answers in. The partner broker tells whether they were good enough. */
  async finish(): Promise<void> {
    const { quiz, getAnswers, status } = this.state;
    if (!quiz?.snapshot || quiz.category === null || status === 'success') return;
    const { category, snapshot } = quiz;
    const answers = getAnswers.map(({ id }) => (id === null ? null : String(id)));
    await this.once('finish', () =>
      this.launch(this.createOperation.execute({ operationType, data: { answers, category, snapshot } }), {
        loading: (isLoading) => isLoading && this.change({ status: 'loading', error: '' }),
        resultData: ({ success, operationId, documents }) =>
          this.change({ status: success ? 'success' : 'error', operationId, documents: documents ?? [] }),
        errorData: (error) => this.change({ status: 'error', error }),
      }),
    );
  }

  /** For another attempt, from the first question. */
  clearAnswers(): void {
    this.change({ answers: [], currentIndex: 0, status: 'initial' });
    this.begin();
  }

  /** Asks for the permission and the questions. */
  begin(): void {
    void this.prepare();
    void this.getQuiz();
  }

  private async prepare(): Promise<void> {
    const { testingCategory, quiz } = this.state;
    const category = testingCategory.id ?? quiz?.category ?? null;
    if (category === null) return;
    await this.launch(this.prepareOperation.execute({ category, operationType }), {
      load: 'permission',
      resultData: ({ success }) => this.change({ isPrepared: success === true, refusal: '' }),
      errorData: (refusal) => this.change({ refusal }),
    });
  }

  private async getQuiz(): Promise<void> {
    const { id } = this.state.testingCategory;
    if (id === null) return;
    await this.launch(this.getCategoryQuiz.execute(id), {
      load: 'quiz',
      loading: (isLoading) => this.change({ isLoading }),
      resultData: (quiz) => {
        // The client may have begun to answer the questions of the previous attempt.
        const isOther = quiz.snapshot !== this.state.quiz?.snapshot;
        this.change({ quiz, ...(isOther && { answers: [], currentIndex: 0 }) });
      },
    });
  }
}
