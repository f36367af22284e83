import { CoreL10n } from '~/core/generated/l10n';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import { ExportNetworkLogsUseCase } from '~/trading_app/modules/profile/domain/use_cases/export_network_logs_use_case';
import type { Topic } from '~/trading_app/modules/support/data/models/ask_question/ask_question_topic_list';
import { AskQuestionUseCase } from '~/trading_app/modules/support/domain/use_cases/ask_question_use_case';

/** The title by which the partner broker's support recognises questions from this app. */
export const TITLE = 'tessal.invest';

export class AskQuestionState extends record('AskQuestionState', {
  topics: value<readonly Topic[]>([]),
  isLoading: value(false),
  /** The question is on its way. */
  isLoadingButton: value(false),
  selectedTopic: value<Topic | null>(null),
  /** Null until the client has begun to write. */
  question: value<string | null>(null),
  /** A picture to send along. */
  file: value<File | null>(null),
  /** Whether the log of requests is sent along, in place of the picture. */
  toggleDiagnostics: value(false),
  success: value(false),
  /** Told once. */
  error: value(''),
}) {}

export class AskQuestionBloc extends SessionCubit<AskQuestionState> {
  private readonly api = sl(BrisolApiService);
  private readonly askQuestion = sl(AskQuestionUseCase);
  private readonly exportLogs = sl(ExportNetworkLogsUseCase);

  constructor() {
    super(new AskQuestionState());
    void this.getTopics();
  }

  async getTopics(): Promise<void> {
    await this.launch(this.api.topicTypes(), {
      loading: (isLoading) => this.change({ isLoading }),
      resultData: ({ topics }) => this.change({ topics: topics ?? [] }),
    });
  }

  onSelectTopic(selectedTopic: Topic): void {
    this.change({ selectedTopic });
  }

  setQuestion(question: string): void {
    this.change({ question });
  }

  setFile(file: File | null): void {
    this.change({ file });
  }

  toggleDiagnostics(): void {
    this.change({ toggleDiagnostics: !this.state.toggleDiagnostics });
  }

  async confirm(): Promise<void> {
    if (this.state.success) return;
    await this.once('confirm', async () => {
      const { selectedTopic, question, file, toggleDiagnostics } = this.state;
      this.change({ isLoadingButton: true });
      const log = toggleDiagnostics ? await this.exportLog(file) : undefined;
      const request = { topicType: selectedTopic?.name ?? '', title: TITLE, text: question ?? '', file: log ?? file };
      await this.launch(this.askQuestion.execute(request), {
        resultData: () => this.change({ success: true }),
        errorData: (error) => this.fail(error),
      });
      this.change({ isLoadingButton: false });
    });
  }

  fail(error: string): void {
    this.tellOnce({ error });
  }

  /** Where the log can't be exported, the question is sent without it. */
  private exportLog(attachment: File | null): Promise<File | undefined> {
    return this.launch(this.exportLogs.execute({ attachment }), {
      errorData: () => this.fail(CoreL10n.current.errorOccurred),
    });
  }
}
