import type { TraderEnv } from '~/core/src/common/config/enums/trader_env';
import { id, secretText, text, value } from '~/platform/fields';
import { record } from '~/platform/record';
import type { EsiaNameEqualsModel } from '~/trading_app/modules/open_account/data/models/esia_name_equals/esia_name_equals_model';
import type { LeadRequest } from '~/trading_app/modules/open_account/data/models/leads_request/lead_request';
import type { OperationTestingModel } from '~/trading_app/modules/profile/data/models/operation_testing/operation_testing_model';

/** In their order. */
export const openAccountSteps = [
  'contact',
  'confirmation',
  'governmentService',
  'incorrect',
  'personalData',
  'personalConfirm',
  'offer',
  'edo',
  'reviewInformation',
  'brokerContract',
  'code',
] as const;
export type OpenAccountStep = (typeof openAccountSteps)[number];

/** What the screen is to do beside showing a step: ask for a code, ask a question, or end the opening. */
type OpenAccountStatus = 'initial' | 'showIsResident' | 'showPasswordOtp' | 'showEdoOtp' | 'errorWebGovernment';

export class OpenAccountState extends record('OpenAccountState', {
  step: value<OpenAccountStep>('contact'),
  /** Told once. */
  status: value<OpenAccountStatus>('initial'),
  /** Told once. */
  error: value(''),
  /** What the client asked for last is under way. */
  isLoading: value(false),
  /** The step at which the client left off is still being looked up. */
  initialLoading: value(false),
  /** The partner broker knows that the client goes on to the state services. */
  notified: value(false),

  /** The identifier of the lead, as the partner broker calls someone who opens an account. */
  uid: value(''),
  brisolEnv: value<TraderEnv>('prod'),
  request: value<LeadRequest | null>(null),
  /** At the partner broker. */
  password: secretText(),
  login: text(),
  phone: text(),
  /** The page of the state services, once the client has asked for it. */
  governmentPath: text(),
  /** Who the client is, as the state services say. */
  esia: value<EsiaNameEqualsModel | null>(null),
  /** What is to be signed at this step. */
  operationId: id(),
  operation: value<OperationTestingModel | null>(null),
}) {
  /** The name that the client gave at the registration. */
  get requestFullName(): string {
    if (this.request === null) return '';
    const { regFullName, lastName, firstName, secondName } = this.request;
    const further = [firstName, secondName].map((name) => (name === null ? '' : ` ${name}`));
    return regFullName ?? [lastName, ...further].join('');
  }
}
