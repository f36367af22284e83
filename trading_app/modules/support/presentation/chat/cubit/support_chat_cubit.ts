import { text, value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import type { OfferedFile } from '~/platform/web_view';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { Analytics } from '~/trading_app/core/logging/analytics';
import { GetInvestProfileUseCase } from '~/trading_app/modules/strategy/domain/use_cases/get_invest_profile_use_case';
import type { Helpdesk } from '~/trading_app/modules/support/data/repository/support_repository';
import { GetChatSessionUseCase } from '~/trading_app/modules/support/domain/use_cases/get_chat_session_use_case';
import { SupportChatFileHandler } from '~/trading_app/modules/support/presentation/chat/ui/support_chat_file_handler';

export class SupportChatState extends record('SupportChatState', {
  /** The address of the chat's page, once the helpdesk knows the client. */
  link: text(),
  /** Why there is no chat; it may be empty. */
  error: text(),
  /** An attachment is on its way. */
  isOpeningFile: value(false),
  /** Why an attachment does not open. Told once. */
  attachmentError: value(''),
}) {}

/** What a client without an e-mail address is told. */
const withoutEmail: Readonly<Record<Helpdesk, string>> = { helpdesk: '', brisolHelpdesk: 'User has no email' };

/** The client's chat with a helpdesk, which has a page of its own for it. */
export class SupportChatCubit extends SessionCubit<SupportChatState> {
  private readonly getInvestProfile = sl(GetInvestProfileUseCase);
  private readonly getChatSession = sl(GetChatSessionUseCase);
  private readonly analytics = sl(Analytics);

  constructor(private readonly helpdesk: Helpdesk) {
    super(new SupportChatState());
    void this.init();
  }

  fail(error: string): void {
    this.change({ error });
  }

  /**
   * Opens the chat again after a failure, or while it is on its way: the request may have died while the phone slept. A
   * chat that is open stays, with what the client is writing.
   */
  retry(): void {
    const { link, error } = this.state;
    if (link !== null && error === null) return;
    this.dropLoad('session');
    this.change({ error: null });
    void this.init();
  }

  /** One at a time: others that are tapped meanwhile are ignored. */
  async openFile({ url, ...known }: Pick<OfferedFile, 'url'> & Partial<OfferedFile>): Promise<void> {
    await this.once('file', () =>
      this.launch(SupportChatFileHandler.downloadAndOpen(url, known), {
        loading: (isOpeningFile) => this.change({ isOpeningFile }),
        errorData: (attachmentError) => this.tellOnce({ attachmentError }),
      }),
    );
  }

  private async init(): Promise<void> {
    const errorData = (error: string) => this.fail(error);
    const user = await this.launch(this.getInvestProfile.execute(), { load: 'user', errorData });
    if (user === undefined) return;
    this.analytics.setUserId(user.userId);
    if (!user.email) {
      this.fail(withoutEmail[this.helpdesk]);
      return;
    }
    await this.launch(this.getChatSession.execute(this.helpdesk, user), {
      load: 'session',
      resultData: (link) => this.change({ link }),
      errorData,
    });
  }
}
