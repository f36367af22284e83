import { CoreL10n } from '~/core/generated/l10n';
import { ShownError } from '~/core/src/common/config/launch';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { isRefusal } from '~/core/src/extensions/response_extension';
import { Debouncer } from '~/platform/debouncer';
import { sl } from '~/platform/locator';
import { l } from '~/trading_app/core/logging/log_service';
import { PassportFormData } from '~/trading_app/quenna_invest/modules/create_account_new/data/models/passport_form_data';
import { PersonalInfoFormData } from '~/trading_app/quenna_invest/modules/create_account_new/data/models/personal_info_form_data';
import type { UploadPassportResponse } from '~/trading_app/quenna_invest/modules/create_account_new/data/models/upload_passport_response';
import { EmailConfirmation } from '~/trading_app/quenna_invest/modules/create_account_new/domain/email_confirmation';
import { LoginRegistration } from '~/trading_app/quenna_invest/modules/create_account_new/domain/login_registration';
import { correctPassport } from '~/trading_app/quenna_invest/modules/create_account_new/domain/passport_corrections';
import {
  CheckFaceUseCase,
  type Face,
} from '~/trading_app/quenna_invest/modules/create_account_new/domain/use_cases/check_face_use_case';
import { CreateProfileUseCase } from '~/trading_app/quenna_invest/modules/create_account_new/domain/use_cases/create_profile_use_case';
import type { ClientModel } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/client_model';
import { type Changes, ResumedOpening } from './resumed_opening';
import { VelkorOpenAccountState } from './velkor_open_account_state';

/**
 * Opens an account for someone with a login, step by step. What they enter is kept on the phone until the cabinet has
 * it; from then on the cabinet knows how far they have come.
 */
export class VelkorOpenAccountCubit extends ResumedOpening {
  private readonly createProfile = sl(CreateProfileUseCase);
  private readonly checkFace = sl(CheckFaceUseCase);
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
      await this.reloadClientAfterStep();
      return { step: 'step4Document' };
    });
    this.change({ isProfileMade: this.createProfile.isMade });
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
      // Race: a client who has left may have corrected it again by now.
      if (this.isClosed) return {};
      const { client } = this;
      const passport = correctPassport(this.checkPassport.passportOf(client), this.state.mismatches, entered);
      const { mismatches } = await this.orEnd(this.checkPassport.correct(client, passport));
      await this.reloadClient();
      this.change({ mismatches: mismatches ?? [] });
      if (mismatches?.length) throw new ShownError(CoreL10n.current.velkorOpenAccountMismatchStillPresent);
      return { step: 'step5Liveness' };
    });
  }

  submitLivenessResult(face: Face): Promise<void> {
    return this.run(async () => {
      const outcome = await this.checkFace.execute(this.client.clientId, face).catch((failure) => {
        // It may have expired: the client needs another one.
        if (isRefusal(failure) && !this.checkFace.hasMatched(face)) this.tellOnce({ faceMatchFailed: true });
        throw failure;
      });
      if (outcome !== 'unlike') return { step: outcome === 'right' ? 'step6Email' : 'error' };
      this.tellOnce({ faceMatchFailed: true });
      throw new ShownError(CoreL10n.current.velkorOpenAccountFaceNotMatch);
    });
  }

  sendEmailCode(email: string): Promise<void> {
    this.change({ emailCodeTimedOut: false });
    return this.run(
      async () => {
        const emailConfirmation = await EmailConfirmation.begin(this.client.clientId, email, () => this.isClosed);
        return { emailConfirmation };
      },
      () => this.change({ emailCodeTimedOut: true, emailConfirmation: null }),
    );
  }

  confirmEmailCode(code: string): Promise<void> {
    return this.run(async () => {
      await this.state.emailConfirmation?.finish(code);
      const isTold = ({ clientVerification }: ClientModel) => clientVerification.emailIsVerified;
      return this.prepareSigning(await this.reloadClientAfterStep(isTold));
    });
  }

  /** The client has signed, so there is nothing left to come back to. */
  finishSigning(): void {
    this.change({ step: 'step9Success' });
    void this.drafts.clear();
  }

  override close(): void {
    this.saveDrafts();
    // Deletes the photo of the passport: a client who cannot go on does not need it again.
    if (this.state.step === 'error') void this.drafts.clearPassportImage();
    super.close();
  }

  private async uploadPhoto(photo: File): Promise<UploadPassportResponse> {
    this.drafts.savePassportImage(photo).catch((error) => l('savePassportImage', `error: ${error}`));
    const answer = await this.checkPassport.uploadPhoto(this.client.clientId, photo);
    await this.reloadClient();
    return answer;
  }

  /** Saves what was typed, unless the cabinet has it already. */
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
}
