import { value } from '~/platform/fields';
import { record } from '~/platform/record';
import type { Signing } from '~/trading_app/modules/common/presentation/signing/docs_signing_cubit';
import type { PassportFormData } from '~/trading_app/quenna_invest/modules/create_account_new/data/models/passport_form_data';
import type { PersonalInfoFormData } from '~/trading_app/quenna_invest/modules/create_account_new/data/models/personal_info_form_data';
import type { PassportMismatch } from '~/trading_app/quenna_invest/modules/create_account_new/data/models/upload_passport_response';
import type { EmailConfirmation } from '~/trading_app/quenna_invest/modules/create_account_new/domain/email_confirmation';
import type { LoginRegistration } from '~/trading_app/quenna_invest/modules/create_account_new/domain/login_registration';
import type { ClientModel } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/client_model';

type VelkorOpenAccountStep =
  | 'loading'
  /** The cabinet could not be asked how far the client has come. */
  | 'unknown'
  | 'step1Phone'
  | 'step2Passport'
  | 'step3PersonalInfo'
  | 'step4Document'
  | 'step5Liveness'
  | 'step6Email'
  | 'step7Sign'
  | 'step9Success'
  /** The cabinet refuses this client. The page tells whom to ask. */
  | 'error';

/** `verificationMessage` tells what the other steps will ask for. */
type Step1Phase = 'phoneInput' | 'codeInput' | 'verificationMessage';

export class VelkorOpenAccountState extends record('VelkorOpenAccountState', {
  step: value<VelkorOpenAccountStep>('loading'),
  /** An operation that the client has started is under way. */
  isLoadingButton: value(false),
  /** Told once. */
  error: value(''),

  step1Phase: value<Step1Phase>('phoneInput'),
  turnstileSiteKey: value(''),
  /** The client's login. */
  phoneNumber: value(''),
  /** Waits for the code that was sent by SMS. */
  registration: value<LoginRegistration | null>(null),
  /** Why the client needs another password. Told once. */
  passwordRefusal: value(''),

  /** Null until something is known of the passport. */
  passportData: value<PassportFormData | null>(null),
  personalInfoData: value<PersonalInfoFormData | null>(null),
  /** The cabinet has this data, and takes no corrections of it. */
  isProfileMade: value(false),
  isLoadingCountries: value(false),
  /** Names by code. */
  countries: value<Readonly<Record<string, string>>>({}),

  /** The client as the cabinet knows them, from their profile on. */
  clientModel: value<ClientModel | null>(null),
  /** Where the photo of the passport says something else than the client. */
  mismatches: value<readonly PassportMismatch[]>([]),
  isFetchingMismatches: value(false),
  /** Told once: the face is not that of the passport. */
  faceMatchFailed: value(false),

  /** Waits for the code that was sent by e-mail. */
  emailConfirmation: value<EmailConfirmation | null>(null),
  /** Nobody knows whether the code was sent. */
  emailCodeTimedOut: value(false),

  signing: value<Signing | null>(null),
  internalRegulationsUrl: value(''),
}) {}
