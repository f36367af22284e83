import { CoreL10n } from '~/core/generated/l10n';
import { orSay, ShownError } from '~/core/src/common/config/launch';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { XString } from '~/core/src/extensions/string_extension';
import { composeUrl } from '~/platform/http/address';
import { sl } from '~/platform/locator';
import { settings } from '~/platform/settings';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { BrisolRefreshTokenUseCase } from '~/trading_app/modules/authorization/domain/use_cases/brisol_refresh_token_use_case';
import { BrisolLoginUseCase } from '~/trading_app/modules/authorization/domain/use_cases/brisol_sign_in_use_cases';
import type { UserAccountModel } from '~/trading_app/modules/home/data/models/user_account/user_account_model';
import type { LeadDocumentsModel } from '~/trading_app/modules/open_account/data/models/lead_documents/lead_documents_model';
import type { LeadStatusModel } from '~/trading_app/modules/open_account/data/models/lead_status/lead_status_model';
import { LeadRequest } from '~/trading_app/modules/open_account/data/models/leads_request/lead_request';
import { passportOf, personalDataOf, requestOf } from '~/trading_app/modules/open_account/domain/account_data';
import { accept } from '~/trading_app/modules/open_account/domain/lead_confirmations';
import { OpenAccountState, openAccountSteps } from './open_account_state';
import { PersonalDataCubit } from './personal_data_cubit';

type Changes = Parameters<OpenAccountState['copyWith']>[0];

/** What the client enters at the first step. */
type Contact = Readonly<Record<'lastName' | 'firstName' | 'secondName' | 'city' | 'phone' | 'email', string>>;

/** Applied for everyone who opens an account here. */
const PROMO = 'B9083';

/** Ends the opening with an error page. */
const failed: Changes = { status: 'errorWebGovernment' };

/** Opens an account at the partner broker, step by step. The broker calls someone who does so a lead. */
export class OpenAccountCubit extends SessionCubit<OpenAccountState> {
  readonly personal = new PersonalDataCubit(() => this.state.uid);
  private readonly api = sl(BrisolApiService);
  private readonly mainApi = sl(MainApiService);
  private readonly secureStorage = sl(SecureStorage);
  private readonly appStorage = sl(CoreAppStorage);
  private readonly signIn = sl(BrisolLoginUseCase);
  private readonly refreshToken = sl(BrisolRefreshTokenUseCase);
  /** False from the registration until `notify` has signed in with the new login, which a retry must not repeat. */
  private isSignedIn = true;

  constructor() {
    super(new OpenAccountState());
  }

  /** Begins the opening, or resumes it where the account already has a lead. */
  async setUser(account: UserAccountModel | null): Promise<void> {
    await this.once('setUser', async () => {
      const uid = account?.uid ?? '';
      this.change({ initialLoading: uid !== '' });
      const [phone, password, brisolEnv] = await Promise.all([
        this.secureStorage.getLogin(),
        this.secureStorage.getPassword(),
        this.appStorage.getTraderEnv(),
      ]);
      this.change({ phone, password, brisolEnv });
      if (account === null || uid === '') this.tell({ status: 'showIsResident' });
      else await this.resume(account, uid);
    });
  }

  leadConfirm(typed: Contact): Promise<void> {
    return this.run(async () => {
      const { errorOccurred, passwordEmpty } = CoreL10n.current;
      // Keyboards end a word with a blank, and the state services know the name without it.
      const contact = Object.fromEntries(Object.entries(typed).map(([name, text]) => [name, text.trim()])) as Contact;
      const phone = XString.extractDigits(contact.phone);
      const request = new LeadRequest({ ...contact, phone, promo: PROMO });
      await this.applyPromo();
      const answer = await this.api.getLeads(request);
      const { password } = this.state;
      if (!password) throw new ShownError(passwordEmpty);
      const uid = String(accept(answer, errorOccurred).uid);
      await this.secureStorage.setBrisolPassword(password);
      this.personal.edit({ email: contact.email, isEmailVerified: false });
      const { status, login } = await this.api.getLeadsStatus(uid);
      if (status === 'fail') return failed;
      if (login === null) throw new ShownError(errorOccurred);
      return { uid, request, phone, status: 'showPasswordOtp' };
    });
  }

  /** The client has registered at the partner broker. */
  successPassword(login: string): Promise<void> {
    this.isSignedIn = false;
    this.change({ login, step: 'confirmation' });
    return this.notify();
  }

  /** Tells the partner broker that the client goes on to the state services. Can be tried again. */
  notify(): Promise<void> {
    return this.run(async () => {
      const { uid, login, password } = this.state;
      if (!this.isSignedIn) await this.signIn.execute({ login: login ?? '', password: password ?? '' });
      this.isSignedIn = true;
      await this.api.notifyDirection(uid, 'esia');
      return { notified: true };
    });
  }

  /** The development environment has no state services. */
  async loadGovView(): Promise<void> {
    const { brisolEnv, uid } = this.state;
    if (brisolEnv === 'dev') await this.govSuccess();
    else this.change({ governmentPath: composeUrl(settings().stateServicesUrl, '', { uid }) });
  }

  govSuccess(): Promise<void> {
    return this.run(async () => {
      const { uid } = this.state;
      const [esia, { status }] = await Promise.all([this.api.esiaNameEquals(uid), this.api.getLeadsStatus(uid)]);
      if (status === 'fail') return failed;
      return { esia, step: esia.esiaNameEquals ? 'personalData' : 'incorrect' };
    });
  }

  govError(): void {
    this.tell(failed);
  }

  saveLead(): Promise<void> {
    return this.run(async () => {
      const { uid } = this.state;
      accept(await this.api.saveLeadInfo(uid, this.personal.state.toRequest(uid)), CoreL10n.current.errorOccurred);
      return { step: 'offer' };
    });
  }

  createClient(): Promise<void> {
    return this.run(async () => {
      accept(await this.api.createClient(this.state.uid));
      return { status: 'showEdoOtp' };
    });
  }

  createReviewDocuments(): Promise<void> {
    return this.loadOperation((uid) => this.api.createReviewDocuments(uid));
  }

  getDocuments(): Promise<void> {
    return this.loadOperation((uid) => this.api.getDocuments(uid));
  }

  nextPage(): void {
    this.move(1);
  }

  previousPage(): void {
    this.move(-1);
  }

  override close(): void {
    this.personal.close();
    super.close();
  }

  private move(by: 1 | -1): void {
    const step = openAccountSteps[openAccountSteps.indexOf(this.state.step) + by];
    if (step !== undefined && !this.state.isLoading) this.change({ step });
  }

  /** Shows the account's data first, in case the lead can't be read. */
  private async resume(account: UserAccountModel, uid: string): Promise<void> {
    this.change({ uid, request: requestOf(account), esia: passportOf(account) });
    this.personal.edit(personalDataOf(account));

    const reading = Promise.all([this.api.getLeadsStatus(uid), this.secureStorage.getBrisolPassword()]);
    const found = await this.launch(orSay(reading, CoreL10n.current.errorOccurred), {
      errorData: (error) => this.tell({ error }),
    });
    if (found !== undefined) {
      const [lead, password] = found;
      this.change({ password, login: lead.login });
      await this.launch(this.api.esiaNameEquals(uid), { resultData: (esia) => this.change({ esia }) });
      this.goOn(lead);
    }
    this.change({ initialLoading: false });
  }

  /** Opens the step at which the client left off, or the first one where the status names none. */
  private goOn({ status }: LeadStatusModel): void {
    const { esia, password } = this.state;
    switch (status === 'edoSigned' ? (esia?.stepUOS ?? 'review_information') : status) {
      case 'newAcc':
        this.tell(password ? { status: 'showPasswordOtp' } : { error: CoreL10n.current.passwordEmpty });
        break;
      case 'registered':
        this.change({ step: 'confirmation' });
        void this.notify();
        break;
      case 'verified':
        this.change({ step: 'incorrect' });
        break;
      case 'checked':
        this.change({ step: 'edo' });
        break;
      case 'review_information':
        this.change({ step: 'reviewInformation' });
        void this.createReviewDocuments();
        break;
      case 'sign_agreement':
        this.change({ step: 'brokerContract' });
        void this.getDocuments();
        break;
    }
  }

  private async applyPromo(): Promise<void> {
    const userId = await this.secureStorage.getUserId();
    if (userId !== null) await orSay(this.mainApi.applyPromo(String(userId), PROMO), CoreL10n.current.wrongPromo);
  }

  /** Clears the previous operation first: its documents would be signed in place of the new ones. */
  private loadOperation(prepare: (uid: string) => Promise<LeadDocumentsModel>): Promise<void> {
    this.change({ operationId: null, operation: null });
    return this.run(async () => {
      const { key: operationId, getErrorMessage: problem } = await prepare(this.state.uid);
      if (operationId === null) throw new ShownError(problem ?? CoreL10n.current.errorOccurred);
      await this.refreshToken.execute();
      return { operationId, operation: await this.api.executeOperation(operationId) };
    });
  }

  /** Runs one operation at a time, so that a double tap starts no second one, and takes over what it changes. */
  private async run(operation: () => Promise<Changes>): Promise<void> {
    await this.once('operation', () =>
      this.launch(operation(), {
        loading: (isLoading) => this.change({ isLoading }),
        resultData: (changes) => this.tell(changes),
        errorData: (error) => this.tell({ error }),
      }),
    );
  }

  private tell({ status, error, ...changes }: Changes): void {
    this.tellOnce({ status, error }, changes);
  }
}
