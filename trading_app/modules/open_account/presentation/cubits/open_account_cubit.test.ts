import { beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { locator } from '~/platform/locator';
import { settle } from '~/platform/testing/settle';
import { refusal } from '~/platform/testing/wire';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { BrisolRefreshTokenUseCase } from '~/trading_app/modules/authorization/domain/use_cases/brisol_refresh_token_use_case';
import { BrisolLoginUseCase } from '~/trading_app/modules/authorization/domain/use_cases/brisol_sign_in_use_cases';
import { UserAccountModel } from '~/trading_app/modules/home/data/models/user_account/user_account_model';
import { EsiaNameEqualsModel } from '~/trading_app/modules/open_account/data/models/esia_name_equals/esia_name_equals_model';
import { LeadDocumentsModel } from '~/trading_app/modules/open_account/data/models/lead_documents/lead_documents_model';
import { LeadStatusModel } from '~/trading_app/modules/open_account/data/models/lead_status/lead_status_model';
import { LeadModel } from '~/trading_app/modules/open_account/data/models/leads/lead_model';
import { OperationTestingModel } from '~/trading_app/modules/profile/data/models/operation_testing/operation_testing_model';
import { OpenAccountCubit } from './open_account_cubit';

const api = {
  getLeads: vi.fn(),
  getLeadsStatus: vi.fn(),
  esiaNameEquals: vi.fn(),
  notifyDirection: vi.fn(),
  saveLeadInfo: vi.fn(),
  createClient: vi.fn(),
  createReviewDocuments: vi.fn(),
  getDocuments: vi.fn(),
  executeOperation: vi.fn(),
};
const applyPromo = vi.fn();
const signIn = vi.fn();
const stored = { password: 'chosen', brisolPassword: 'old' } as Record<string, string | null>;
const contact = {
  lastName: 'Иванов',
  firstName: 'Иван',
  secondName: '',
  city: 'Москва',
  phone: '+7 (912) 345-67-89',
  email: 'a@b.ru',
};

let cubit: OpenAccountCubit;
/** What the screen was told to do or say. */
let told: string[];

const answerStatus = (status: string, login: string | null = '+79123456789') =>
  api.getLeadsStatus.mockResolvedValue(LeadStatusModel.fromJson({ status, login }));

beforeEach(async () => {
  await CoreL10n.load('en');
  for (const call of [...Object.values(api), applyPromo, signIn]) call.mockReset().mockResolvedValue(undefined);
  for (const call of [api.getLeads, api.saveLeadInfo, api.createClient]) {
    call.mockResolvedValue(new LeadModel({ uid: 'lead-1', success: true }));
  }
  for (const call of [api.createReviewDocuments, api.getDocuments]) {
    call.mockResolvedValue(LeadDocumentsModel.fromJson({ key: 12.0 }));
  }
  api.executeOperation.mockResolvedValue(new OperationTestingModel({ name: 'To sign' }));
  api.esiaNameEquals.mockResolvedValue(new EsiaNameEqualsModel({ esiaNameEquals: true }));
  answerStatus('new');
  Object.assign(stored, { password: 'chosen', brisolPassword: 'old' });
  locator.standIn(BrisolApiService, api);
  locator.standIn(MainApiService, { applyPromo });
  locator.standIn(CoreAppStorage, { getTraderEnv: async () => 'dev' });
  locator.standIn(SecureStorage, {
    getLogin: async () => '37477123456',
    getUserId: async () => 1001,
    getPassword: async () => stored.password,
    getBrisolPassword: async () => stored.brisolPassword,
    setBrisolPassword: async (password: string) => void Object.assign(stored, { brisolPassword: password }),
  });
  locator.standIn(BrisolLoginUseCase, { execute: signIn });
  locator.standIn(BrisolRefreshTokenUseCase, { execute: async () => {} });
  cubit = new OpenAccountCubit();
  told = [];
  cubit.stream.subscribe(({ status, error }) => {
    if (status !== 'initial') told.push(status);
    if (error !== '') told.push(error);
  });
});

it('makes one lead of a new client, and asks for the code of their phone', async () => {
  await cubit.setUser(null);
  // Keyboards add a blank when they complete a word.
  const typed = { ...contact, lastName: 'Иванов ' };
  await Promise.all([cubit.leadConfirm(typed), cubit.leadConfirm(typed)]);
  expect(api.getLeads).toHaveBeenCalledOnce();
  expect(api.getLeads.mock.lastCall?.[0].toJson()).toEqual({
    ...contact,
    assent: true,
    phone: '79123456789',
    promo: 'B9083',
    reglament: true,
    site: 'lunava',
    uosType: 0,
  });
  expect([told, applyPromo.mock.calls]).toEqual([['showIsResident', 'showPasswordOtp'], [['1001', 'B9083']]]);
  expect([cubit.state.uid, cubit.personal.state.email, stored.brisolPassword]).toEqual(['lead-1', 'a@b.ru', 'chosen']);
});

it.each([
  ['the promo code', () => applyPromo.mockRejectedValue(refusal({ message: 'no' })), 'Invalid promo code'],
  ['the lead', () => api.getLeads.mockResolvedValue(LeadModel.fromJson({ errorMessage: 'Too many' })), 'Too many'],
  ['a failed lead', () => answerStatus('fail'), 'errorWebGovernment'],
  ['a lead without a login', () => answerStatus('new', null), 'An Error Occurred'],
])('goes no further after a refusal of %s', async (_case, spoil, said) => {
  spoil();
  await cubit.setUser(null);
  await cubit.leadConfirm(contact);
  expect([told.slice(1), cubit.state.step]).toEqual([[said], 'contact']);
});

it('lets the client try again to sign in at the partner broker', async () => {
  await cubit.setUser(null);
  signIn.mockRejectedValueOnce(refusal({ message: 'busy' }));
  await cubit.successPassword('+79123456789');
  expect([cubit.state.step, cubit.state.notified, told.at(-1)]).toEqual(['confirmation', false, 'busy']);
  api.notifyDirection.mockRejectedValueOnce(refusal({ message: 'busy' }));
  for (let tries = 0; tries < 2; tries++) await cubit.notify();
  expect([cubit.state.notified, signIn.mock.calls.length]).toEqual([true, 2]);
  expect(signIn.mock.lastCall).toEqual([{ login: '+79123456789', password: 'chosen' }]);
});

it.each([
  [true, 'verified', 'personalData'],
  [false, 'verified', 'incorrect'],
  [true, 'fail', 'contact'],
])('goes on from the state services when the name is right: %s, and the lead %s', async (isRight, status, step) => {
  await cubit.setUser(null);
  answerStatus(status);
  api.esiaNameEquals.mockResolvedValue(new EsiaNameEqualsModel({ esiaNameEquals: isRight }));
  await cubit.loadGovView();
  expect([cubit.state.step, told.includes('errorWebGovernment')]).toEqual([step, status === 'fail']);
});

it('stays at its step when the partner broker refuses, and saves once after a double tap', async () => {
  api.saveLeadInfo.mockResolvedValueOnce(new LeadModel({ success: false }));
  await cubit.saveLead();
  expect([cubit.state.step, told]).toEqual(['contact', ['An Error Occurred']]);
  await Promise.all([cubit.saveLead(), cubit.saveLead()]);
  expect([cubit.state.step, api.saveLeadInfo.mock.calls.length]).toEqual(['offer', 2]);
});

it('keeps no documents of the previous operation to sign', async () => {
  await cubit.createReviewDocuments();
  expect(cubit.state).toMatchObject({ operationId: 12, operation: { name: 'To sign' } });
  const validations = [{ message: 'a remark' }, { isError: true, message: 'not yet' }];
  api.getDocuments.mockResolvedValue(LeadDocumentsModel.fromJson({ validations }));
  await cubit.getDocuments();
  expect([cubit.state.operationId, cubit.state.operation, told]).toEqual([null, null, ['not yet']]);
});

const account = UserAccountModel.fromJson({
  uid: 'lead-1',
  firstName: 'Иван',
  gender: 'F',
  birthDate: '1990-03-05T00:00:00',
  passportIssueDate: '01.02.2024',
});

it.each([
  ['new', null, 'contact', ['showPasswordOtp']],
  ['registered', null, 'confirmation', []],
  ['verified', null, 'incorrect', []],
  ['checked', null, 'edo', []],
  ['edoSigned', null, 'reviewInformation', []],
  ['edoSigned', 'sign_agreement', 'brokerContract', []],
  ['edoSigned', 'other', 'contact', []],
  ['finished', null, 'contact', []],
])('resumes a lead with the status %s and the step %s', async (status, stepUOS, step, expected) => {
  answerStatus(status);
  api.esiaNameEquals.mockResolvedValue(new EsiaNameEqualsModel({ stepUOS }));
  await cubit.setUser(account);
  await settle();
  const { initialLoading, password, operation, notified } = cubit.state;
  expect([cubit.state.step, told, initialLoading, password]).toEqual([step, expected, false, 'old']);
  expect([notified, operation !== null]).toEqual([
    step === 'confirmation',
    status === 'edoSigned' && stepUOS !== 'other',
  ]);
  expect(signIn).not.toHaveBeenCalled();
  await cubit.successPassword('+79123456789');
  expect(signIn).toHaveBeenCalledOnce();
});

it('shows what the account tells when the lead cannot be read', async () => {
  api.esiaNameEquals.mockRejectedValue(refusal({}));
  await cubit.setUser(account);
  const { birthDate, isMale } = cubit.personal.state;
  expect([`${cubit.state.esia?.passportIssueDate}`, `${birthDate}`, isMale, cubit.state.requestFullName]).toEqual([
    '2024-02-01 00:00:00.000',
    '1990-03-05 00:00:00.000',
    false,
    ' Иван',
  ]);
});

it('does not take the e-mail address of a new lead for confirmed', async () => {
  await cubit.setUser(account.copyWith({ email: 'old@b.ru', isEmailVerified: true }));
  expect(cubit.personal.state.isEmailVerified).toBe(true);
  await cubit.leadConfirm(contact);
  expect(cubit.personal.state).toMatchObject({ email: 'a@b.ru', isEmailVerified: false });
});

it.each([
  ['its status', () => api.getLeadsStatus.mockRejectedValue(refusal({ message: 'ERR' })), 'An Error Occurred'],
  ['its password', () => Object.assign(stored, { brisolPassword: null }), 'Password is missing'],
])('begins anew with a lead without %s', async (_case, spoil, error) => {
  spoil();
  await cubit.setUser(account);
  expect([cubit.state.step, cubit.state.initialLoading, told]).toEqual(['contact', false, [error]]);
});
