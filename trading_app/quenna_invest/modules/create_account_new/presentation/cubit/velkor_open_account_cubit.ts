import { CoreL10n } from '~/core/generated/l10n';
import { orSay, ShownError } from '~/core/src/common/config/launch';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { XResponse } from '~/core/src/extensions/response_extension';
import { Debouncer } from '~/platform/debouncer';
import { HttpFailure } from '~/platform/http/client';
import { sl } from '~/platform/locator';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { l } from '~/trading_app/core/logging/log_service';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { turnstileSiteKey } from '~/trading_app/core/widgets/turnstile_site_key';
import { QuennaInvestAuthUseCase } from '~/trading_app/modules/authorization/domain/use_cases/quenna_invest_auth_use_case';
import {
  contactOf,
  identityDocument,
  passportDataFromClient,
} from '~/trading_app/quenna_invest/modules/create_account_new/data/models/client_forms';
import { PassportFormData } from '~/trading_app/quenna_invest/modules/create_account_new/data/models/passport_form_data';
import { PersonalInfoFormData } from '~/trading_app/quenna_invest/modules/create_account_new/data/models/personal_info_form_data';
import type { UploadPassportResponse } from '~/trading_app/quenna_invest/modules/create_account_new/data/models/upload_passport_response';
import { OpenAccountDrafts } from '~/trading_app/quenna_invest/modules/create_account_new/data/repository/open_account_drafts';
import { EmailConfirmation } from '~/trading_app/quenna_invest/modules/create_account_new/domain/email_confirmation';
import { LoginRegistration } from '~/trading_app/quenna_invest/modules/create_account_new/domain/login_registration';
import { correctPassport } from '~/trading_app/quenna_invest/modules/create_account_new/domain/passport_corrections';
import {
  CheckFaceUseCase,
  type Face,
} from '~/trading_app/quenna_invest/modules/create_account_new/domain/use_cases/check_face_use_case';
import { CheckPassportUseCase } from '~/trading_app/quenna_invest/modules/create_account_new/domain/use_cases/check_passport_use_case';
import { LearnClientCodeUseCase } from '~/trading_app/quenna_invest/modules/create_account_new/domain/use_cases/client_code_use_cases';
import { CreateProfileUseCase } from '~/trading_app/quenna_invest/modules/create_account_new/domain/use_cases/create_profile_use_case';
import { OpeningDocumentsUseCase } from '~/trading_app/quenna_invest/modules/create_account_new/domain/use_cases/opening_documents_use_case';
import type { ClientModel } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/client_model';
import { GetUserClientUseCase } from '~/trading_app/quenna_invest/modules/withdrawal/domain/use_cases/withdrawal_use_cases';
import { VelkorOpenAccountState } from './velkor_open_account_state';

type Changes = Parameters<VelkorOpenAccountState['copyWith']>[0];

/** Refusals of the client's document after which there is nothing left to do here. */
const finalRefusals = ['IdDocumentExpired', 'IdDocumentAlreadyRegistered'];

/**
 * Leads someone with a login to an account. What they enter is kept on the phone until the cabinet has it; from then on
 * the cabinet knows how far they have come.
 */
export class VelkorOpenAccountCubit extends SessionCubit<VelkorOpenAccountState> {
  private readonly api = sl(CabinApiService);
  private readonly secureStorage = sl(SecureStorage);
  private readonly drafts = sl(OpenAccountDrafts);
  private readonly signIn = sl(QuennaInvestAuthUseCase);
  private readonly learnClientCode = sl(LearnClientCodeUseCase);
  private readonly getClient = sl(GetUserClientUseCase);
  private readonly createProfile = sl(CreateProfileUseCase);
  private readonly checkPassport = sl(CheckPassportUseCase);
  private readonly checkFace = sl(CheckFaceUseCase);
  private readonly getDocuments = sl(OpeningDocumentsUseCase);
  private readonly typing = new Debouncer(300);
  private readonly sessionLasts = SessionEnd.watch();

  constructor() {
    super(new VelkorOpenAccountState());
    void this.start();
  }

  sendPhoneCode(turnstileToken: string): Promise<void> {
    return this.run(async () => ({
      registration: await LoginRegistration.begin(this.state.phoneNumber, turnstileToken),
      step1Phase: 'codeInput',
    }));
  }

  confirmPhoneCode(code: string): Promise<void> {
    return this.run(async () => {
      const passwordRefusal = await this.state.registration?.finish(code);
      if (!passwordRefusal) return { step1Phase: 'verificationMessage' };
      this.tellOnce({ passwordRefusal });
      return {};
    });
  }

  proceedFromVerification(): Promise<void> {
    return this.run(async () =>
      (await this.learnClientCode.execute()) === null ? { step: 'step2Passport' } : this.findStep(),
    );
  }

  editPassport(changes: Parameters<PassportFormData['copyWith']>[0]): void {
    this.change({ passportData: (this.state.passportData ?? new PassportFormData()).copyWith(changes) });
    this.typing.run(() => this.saveDrafts());
  }

  submitPassportData(): void {
    if (!this.state.passportData?.isComplete) return;
    void this.loadCountries();
    this.change({ step: 'step3PersonalInfo' });
  }

  editPersonalInfo(changes: Parameters<PersonalInfoFormData['copyWith']>[0]): void {
    this.change({ personalInfoData: (this.state.personalInfoData ?? new PersonalInfoFormData()).copyWith(changes) });
    this.typing.run(() => this.saveDrafts());
  }

  async loadCountries(): Promise<void> {
    if (Object.keys(this.state.countries).length > 0) return;
    await this.launch(this.api.getCountries(), {
      loading: (isLoadingCountries) => this.change({ isLoadingCountries }),
      resultData: (countries) => this.change({ countries }),
      errorData: (error) => this.fail(error),
    });
  }

  async submitPersonalInfo(): Promise<void> {
    const { passportData: passport, personalInfoData: info, phoneNumber } = this.state;
    if (!passport?.isComplete || !info?.isComplete) return;
    await this.run(async () => {
      await this.orEnd(this.createProfile.execute(passport, info, phoneNumber));
      await this.reloadClient();
      return { step: 'step4Document' };
    });
  }

  uploadPassport(photo: File): Promise<void> {
    return this.run(async () => {
      const { mismatches, dataMatchOk } = await this.uploadPhoto(photo);
      if (mismatches?.length) return { mismatches };
      if (dataMatchOk === false) throw new ShownError(CoreL10n.current.velkorOpenAccountDataDoesNotMatch);
      return { step: 'step5Liveness' };
    });
  }

  /** `entered` has a text for each difference. */
  confirmMismatches(entered: readonly string[], photo: File | null): Promise<void> {
    return this.run(async () => {
      if (photo !== null) await this.uploadPhoto(photo);
      const { client } = this;
      const passport = correctPassport(passportDataFromClient(client), this.state.mismatches, entered);
      const { mismatches } = await this.orEnd(this.checkPassport.correct(client, passport));
      await this.reloadClient();
      this.change({ mismatches: mismatches ?? [] });
      if (mismatches?.length) throw new ShownError(CoreL10n.current.velkorOpenAccountMismatchStillPresent);
      return { step: 'step5Liveness' };
    });
  }

  submitLivenessResult(face: Face): Promise<void> {
    return this.run(async () => {
      const outcome = await this.checkFace.execute(this.client.clientId, face);
      if (outcome !== 'unlike') return { step: outcome === 'right' ? 'step6Email' : 'error' };
      this.tellOnce({ faceMatchFailed: true });
      throw new ShownError(CoreL10n.current.velkorOpenAccountFaceNotMatch);
    });
  }

  sendEmailCode(email: string): Promise<void> {
    this.change({ emailCodeTimedOut: false });
    return this.run(
      async () => ({ emailConfirmation: await EmailConfirmation.begin(this.client.clientId, email) }),
      () => this.change({ emailCodeTimedOut: true, emailConfirmation: null }),
    );
  }

  confirmEmailCode(code: string): Promise<void> {
    return this.run(async () => {
      await this.state.emailConfirmation?.finish(code);
      return this.prepareSigning(await this.reloadClient());
    });
  }

  /** Once more, for a client who has come back to them in vain. */
  loadDocuments(): Promise<void> {
    return this.run(() => this.prepareSigning(this.client));
  }

  /** The client has signed, so there is nothing left to come back to. */
  finishSigning(): void {
    this.change({ step: 'step9Success' });
    void this.drafts.clear();
  }

  override close(): void {
    this.saveDrafts();
    // The photo is of no more use to those who cannot go on.
    if (this.state.step === 'error') void this.drafts.clearPassportImage();
    super.close();
  }

  private async start(): Promise<void> {
    this.change({ turnstileSiteKey: await turnstileSiteKey() });
    await this.launch(this.signInAgain());
    // Whoever cannot be reached now begins at the phone.
    await this.launch(this.findStep(), {
      resultData: (changes) => this.change(changes),
      errorData: () => this.change({ step: 'step1Phone' }),
    });
  }

  /** The cabinet may know more of the client by now than the phone. */
  private async signInAgain(): Promise<void> {
    const login = await this.secureStorage.getLogin();
    const password = await this.secureStorage.getPassword();
    if (!login || !password) return;
    await this.signIn.execute({ login, password });
    await this.learnClientCode.execute();
  }

  /** Where the client left off. */
  private async findStep(): Promise<Changes> {
    const phoneNumber = (await this.secureStorage.getLogin()) ?? '';
    this.change({ phoneNumber, ...(await this.drafts.read()) });
    if (await this.secureStorage.getOrvaneClientCode()) return this.findCheck(await this.reloadClient());
    const isRegistered = Boolean(await this.secureStorage.quennaInvestToken());
    return { step: 'step1Phone', step1Phase: isRegistered ? 'verificationMessage' : 'phoneInput' };
  }

  /** The first thing that the cabinet still has to check. */
  private async findCheck(client: ClientModel): Promise<Changes> {
    const { clientId, clientVerification: passed } = client;
    if (passed.clientSignedAgreement) return { step: 'step9Success' };
    if (passed.emailIsVerified) {
      const signing = this.launch(this.prepareSigning(client), { errorData: (error) => this.fail(error) });
      return (await signing) ?? { step: 'step7Sign' };
    }
    if (passed.passFaceMatchesCam) {
      // Nobody gets past a refusal by coming back.
      const checking = this.api.checkDocumentUniqueness(clientId);
      const isUnique = await this.launch(checking, { errorData: (error) => this.fail(error) });
      // The step before asks again.
      if (isUnique === undefined) return { step: 'step5Liveness' };
      return { step: isUnique ? 'step6Email' : 'error' };
    }
    if (!passed.regulaCheckedPassLoaded) return { step: 'step4Document' };
    return passed.passDataMatchesIdDocument ? { step: 'step5Liveness' } : this.resumeWithMismatches();
  }

  /** Asks the cabinet again in what the passport and the client differ. */
  private async resumeWithMismatches(): Promise<Changes> {
    const { client } = this;
    if (identityDocument(client.person) === null) return { step: 'step4Document' };
    this.change({ step: 'step4Document', isFetchingMismatches: true });
    const checking = this.orEnd(this.checkPassport.repeat(client));
    const answer = await this.launch(checking, { errorData: (error) => this.fail(error) });
    const mismatches = answer?.mismatches ?? [];
    const isRight = answer !== undefined && mismatches.length === 0;
    return { isFetchingMismatches: false, mismatches, ...(isRight && { step: 'step5Liveness' }) };
  }

  /** Only those whom the broker has approved may sign. */
  private async prepareSigning({ clientId, clientVerification }: ClientModel): Promise<Changes> {
    if (!clientVerification.kycApproved && !clientVerification.polixisApproved) return { step: 'error' };
    const { velkorOpenAccountDocumentsNotLoaded } = CoreL10n.current;
    const documents = await orSay(this.getDocuments.execute(clientId), velkorOpenAccountDocumentsNotLoaded);
    const { sign, ...signing } = documents.signing;
    return { ...documents, step: 'step7Sign', signing: { ...signing, sign: (code) => this.orEnd(sign(code)) } };
  }

  private async uploadPhoto(photo: File): Promise<UploadPassportResponse> {
    this.drafts.savePassportImage(photo).catch((error) => l('savePassportImage', `error: ${error}`));
    const answer = await this.checkPassport.uploadPhoto(this.client.clientId, photo);
    await this.reloadClient();
    return answer;
  }

  private async reloadClient(): Promise<ClientModel> {
    const clientModel = await orSay(this.getClient.execute(), CoreL10n.current.velkorOpenAccountClientNotReloaded);
    l('VelkorOpenAccountCubit', `clientId: ${clientModel.clientId}`);
    this.change({ clientModel, phoneNumber: contactOf(clientModel, 'phone') ?? this.state.phoneNumber });
    return clientModel;
  }

  /** The steps after the profile are only reached with it. */
  private get client(): ClientModel {
    const { clientModel } = this.state;
    if (clientModel === null) throw new Error('The client has no profile yet');
    return clientModel;
  }

  /** Nothing of it is kept here once the cabinet has it. */
  private saveDrafts(): void {
    this.typing.cancel();
    if (this.sessionLasts() && this.state.clientModel === null) void this.drafts.save(this.state);
  }

  /** Runs one operation at a time, so that a double tap starts no second one, and takes over what it changes. */
  private async run(operation: () => Promise<Changes>, onTimeout?: () => void): Promise<void> {
    await this.once('operation', () =>
      this.launch(operation(), {
        loading: (isLoadingButton) => this.change({ isLoadingButton }),
        resultData: (changes) => this.change(changes),
        errorDataWithStatus: (error, _httpStatus, status) =>
          status === 'timeout' && onTimeout ? onTimeout() : this.fail(error),
      }),
    );
  }

  /** Whoever cannot go on is told so in another way. */
  private fail(error: string): void {
    if (this.state.step === 'error') return;
    this.tellOnce({ error });
  }

  /** Some refusals end the opening. */
  private async orEnd<T>(request: Promise<T>): Promise<T> {
    try {
      return await request;
    } catch (failure) {
      const answer = failure instanceof HttpFailure ? failure.answer : null;
      const type = answer && XResponse.parsedResponseType(answer);
      if (finalRefusals.includes(type ?? '')) this.change({ step: 'error' });
      throw failure;
    }
  }
}
