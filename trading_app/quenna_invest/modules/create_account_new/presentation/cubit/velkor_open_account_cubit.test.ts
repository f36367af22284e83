// @vitest-environment happy-dom
import { beforeAll, beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { Token } from '~/core/src/common/data/models/session/token';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { locator, sl } from '~/platform/locator';
import { readSettings } from '~/platform/settings';
import { storeIn } from '~/platform/testing/secrets';
import { settle } from '~/platform/testing/settle';
import { FakeWire, refusal, serviceOver } from '~/platform/testing/wire';
import exampleSettings from '~/settings.example.json';
import { SETTLING } from '~/trading_app/core/common/settled';
import { LogService } from '~/trading_app/core/logging/log_service';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import { OrvaneApiService } from '~/trading_app/core/network/api_services/orvane_api_service';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { PassportFormData } from '~/trading_app/quenna_invest/modules/create_account_new/data/models/passport_form_data';
import { PersonalInfoFormData } from '~/trading_app/quenna_invest/modules/create_account_new/data/models/personal_info_form_data';
import { OpenAccountDrafts } from '~/trading_app/quenna_invest/modules/create_account_new/data/repository/open_account_drafts';
import { ClientFileResponse } from '~/trading_app/quenna_invest/modules/invest_profile/data/models/client_file_response';
import { ClientModel } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/client_model';
import { GetUserClientUseCase } from '~/trading_app/quenna_invest/modules/withdrawal/domain/use_cases/withdrawal_use_cases';
import { VelkorOpenAccountCubit } from './velkor_open_account_cubit';

const writeDocument = vi.hoisted(() => vi.fn());
vi.mock('~/platform/files', async (load) => ({ ...(await load<object>()), writeDocument }));

/** Every operation answers with an empty object until a test says otherwise. */
const api = {
  registerPhone: vi.fn(),
  confirmLogin: vi.fn(),
  registerLogin: vi.fn(),
  getCountries: vi.fn(),
  createProfile: vi.fn(),
  uploadFile: vi.fn(),
  updateProfilePassport: vi.fn(),
  livenessCheck: vi.fn(),
  checkDocumentUniqueness: vi.fn(),
  updateLanguage: vi.fn(),
  addEmailContact: vi.fn(),
  emailGetCode: vi.fn(),
  confirmEmail: vi.fn(),
  getOpeningApplication: vi.fn(),
  getApplicationAgreement: vi.fn(),
  getClientDocument: vi.fn(),
  signMultipleDocuments: vi.fn(),
};
const signOn = { auth: vi.fn(), refreshToken: vi.fn() };
const getClient = vi.fn();
const secrets = new Map<string, string>();

const tokenFor = (clientcode?: string) => `a.${btoa(JSON.stringify({ clientcode })).replaceAll('=', '')}.c`;

const nothingPassed = {
  clientVerificationId: 1,
  regulaCheckedPassLoaded: false,
  passDataMatchesIdDocument: false,
  regulaLivenessCheckedPassed: false,
  passFaceMatchesCam: false,
  emailIsVerified: false,
  clientSignedPolicy: false,
  clientSignedAgreement: false,
  addressProofLoaded: false,
  sourceOfFundsLoaded: false,
  allowKycActions: false,
};

const identityCard = {
  idDocumentId: 3,
  idDocumentTypeId: 'idCard',
  number: 'ID3',
  issuedBy: '002',
  issueDate: '2020-01-01',
  expiryDate: '2040-01-01',
  priority: 2,
};

function client(passed: Partial<typeof nothingPassed & { kycApproved: boolean }> = {}): ClientModel {
  return ClientModel.fromJson({
    clientId: 7,
    code: 'V7',
    clientStatus: 'Active',
    clientDisposalOfFundsId: 'own',
    clientVerification: { ...nothingPassed, ...passed },
    person: {
      firstName: 'Ani',
      lastName: 'Sargsyan',
      dateOfBirth: '1990-03-05',
      contacts: [{ contactTypeId: 'Phone', value: '+37499111222' }],
      documents: [identityCard, { ...identityCard, idDocumentId: 4, idDocumentTypeId: 'Passport', number: 'AN4' }],
    },
  });
}

const differences = (...names: string[]) => ({
  mismatches: names.map((propertyName) => ({ propertyName, enteredValue: 'old', parsedValue: 'new' })),
});

async function start(): Promise<VelkorOpenAccountCubit> {
  const cubit = new VelkorOpenAccountCubit();
  await settle();
  return cubit;
}

function errorsOf(cubit: VelkorOpenAccountCubit): string[] {
  const errors: string[] = [];
  cubit.stream.subscribe(({ error }) => error !== '' && errors.push(error));
  return errors;
}

beforeAll(async () => {
  await CoreL10n.load('en');
  readSettings(exampleSettings);
});

beforeEach(() => {
  SessionEnd.raise();
  for (const call of Object.values(api)) call.mockReset().mockResolvedValue({});
  for (const document of [api.getOpeningApplication, api.getApplicationAgreement, api.getClientDocument]) {
    document.mockResolvedValue(new ClientFileResponse({ clientFileId: 1 }));
  }
  signOn.auth.mockReset().mockResolvedValue(new Token());
  signOn.refreshToken.mockReset().mockResolvedValue(new Token({ jwt: tokenFor('V7'), refreshToken: 'next' }));
  getClient.mockReset().mockResolvedValue(client());
  secrets.clear();
  secrets.set('phone_number', '37499111222').set('password', 'Ararat2024');
  locator.standIn(CabinApiService, api);
  locator.standIn(OrvaneApiService, signOn);
  locator.standIn(GetUserClientUseCase, { execute: getClient });
  locator.standIn(CoreAppStorage, { getLocale: async () => 'hy', getTraderEnv: async () => 'prod' });
  locator.standIn(AppRemoteConfig, { documents: [] });
  locator.singleton(LogService, new LogService());
  locator.singleton(SecureStorage, new SecureStorage(storeIn(secrets)));
  locator.singleton(OpenAccountDrafts, new OpenAccountDrafts(sl(SecureStorage)));
});

it.each([
  [{ clientSignedAgreement: true, emailIsVerified: true }, 'step9Success'],
  [{ emailIsVerified: true, passFaceMatchesCam: true, kycApproved: true }, 'step7Sign'],
  [{ emailIsVerified: true, passFaceMatchesCam: true }, 'error'],
  [{ passFaceMatchesCam: true }, 'step6Email'],
  [{ regulaCheckedPassLoaded: true, passDataMatchesIdDocument: true }, 'step5Liveness'],
  [{ passDataMatchesIdDocument: true }, 'step4Document'],
  [{}, 'step4Document'],
])('resumes a client with the checks %o at %s', async (passed, step) => {
  secrets.set('orvane_client_code', 'V7');
  getClient.mockResolvedValue(client(passed));
  expect((await start()).state).toMatchObject({ step, phoneNumber: '+37499111222' });
});

const isTaken = { passFaceMatchesCam: true };
const signs = { emailIsVerified: true, kycApproved: true };

it.each([
  ['the client', {}, getClient, 'step4Document'],
  ['other passports', isTaken, api.checkDocumentUniqueness, 'step6Email'],
  ['the documents', signs, api.getApplicationAgreement, 'step7Sign'],
])('shows no step when the request for %s fails, and finds it on a retry', async (_what, passed, ask, step) => {
  secrets.set('orvane_client_code', 'V7');
  getClient.mockResolvedValue(client(passed));
  ask.mockRejectedValueOnce(refusal(null, 500));
  const cubit = await start();
  expect(cubit.state.step).toBe('unknown');
  await cubit.resume();
  expect(cubit.state.step).toBe(step);
});

it('does not take the page of a firewall for a refused password', async () => {
  secrets.set('orvane_client_code', 'V7');
  const page = refusal('<html>Request rejected</html>', 403);
  signOn.auth.mockRejectedValue(page);
  getClient.mockRejectedValue(page);
  expect((await start()).state.step).toBe('unknown');
});

it('has the phone confirmed again when the stored password is refused', async () => {
  secrets.set('orvane_client_code', 'V7');
  signOn.auth.mockRejectedValue(refusal({ message: 'Wrong password' }));
  getClient.mockRejectedValue(refusal(null, 401));
  expect((await start()).state).toMatchObject({ step: 'step1Phone', step1Phase: 'phoneInput' });
});

it('begins with the phone, skips it once it is confirmed, and restores the draft', async () => {
  const first = await start();
  expect(first.state).toMatchObject({ step: 'step1Phone', step1Phase: 'phoneInput' });
  first.editPassport({ firstName: 'Ani' });
  first.close();
  secrets.set('quenna_invest_token_key', tokenFor());
  const second = await start();
  expect(second.state).toMatchObject({ step1Phase: 'verificationMessage', passportData: { firstName: 'Ani' } });
  await second.proceedFromVerification();
  expect(second.state.step).toBe('step2Passport');

  await sl(SecureStorage).deleteAll();
  second.editPassport({ firstName: 'Ani' });
  second.close();
  await settle();
  expect([...secrets]).toEqual([]);
});

it('registers the login once, and keeps the token when the sign-on gives none', async () => {
  secrets.set('quenna_invest_token_key', 'kept');
  api.registerPhone.mockRejectedValueOnce(refusal({ code: 1008 })).mockResolvedValue('sent');
  api.confirmLogin.mockResolvedValue('confirmed');
  api.registerLogin.mockResolvedValueOnce({ passwordAccepted: false, warning: '', suggestions: ['Longer', 'Newer'] });
  const cubit = await start();
  const errors = errorsOf(cubit);
  const refusals: string[] = [];
  cubit.stream.subscribe(({ passwordRefusal }) => passwordRefusal !== '' && refusals.push(passwordRefusal));
  await cubit.sendPhoneCode('failed');
  await cubit.sendPhoneCode('passed');
  await cubit.confirmPhoneCode('012345');
  secrets.set('password', 'Sevan2025');
  await cubit.confirmPhoneCode('012345');
  signOn.auth.mockResolvedValue(new Token({ jwt: 'new', refreshToken: 'next' }));
  const { turnstileFailed, unknownError } = CoreL10n.current;
  expect([errors, cubit.state.step1Phase]).toEqual([[turnstileFailed, unknownError], 'codeInput']);
  expect(refusals).toEqual(['Longer\nNewer']);
  expect(secrets.get('quenna_invest_token_key')).toBe('kept');

  await cubit.confirmPhoneCode('012345');
  expect([cubit.state.step1Phase, secrets.get('quenna_invest_token_key')]).toEqual(['verificationMessage', 'new']);
  expect(api.confirmLogin.mock.calls).toEqual([[{ login: '37499111222', confirmationCode: '012345', token: 'sent' }]]);
  expect(api.registerLogin).toHaveBeenCalledTimes(2);
  expect(api.registerLogin.mock.lastCall?.[0]).toMatchObject({
    password: 'Sevan2025',
    token: 'confirmed',
    languageId: 'am',
  });
});

it('goes on with a login whose registration got no answer, also after a failed look-up', async () => {
  api.registerLogin.mockRejectedValueOnce(refusal(null, 504)).mockRejectedValueOnce(refusal({ message: 'Is there' }));
  signOn.auth.mockRejectedValue(refusal(null, 504));
  const cubit = await start();
  await cubit.sendPhoneCode('passed');
  vi.useFakeTimers();
  void cubit.confirmPhoneCode('012345');
  await vi.advanceTimersByTimeAsync(20_000);
  vi.useRealTimers();
  expect(cubit.state.step1Phase).toBe('codeInput');
  signOn.auth.mockResolvedValue(new Token({ jwt: 'new' }));
  await cubit.confirmPhoneCode('012345');
  expect([cubit.state.step1Phase, api.registerLogin.mock.calls.length]).toEqual(['verificationMessage', 2]);
});

it('does not register a login with the password of another client who has signed in meanwhile', async () => {
  api.registerPhone.mockResolvedValue('sent');
  api.confirmLogin.mockImplementation((given) => {
    const answer = serviceOver(new FakeWire('200 "confirmed"'), CabinApiService).confirmLogin(given);
    SessionEnd.raise();
    secrets.set('password', 'Sevan2024');
    return answer;
  });
  const cubit = await start();
  await cubit.sendPhoneCode('passed');
  await cubit.confirmPhoneCode('012345');
  expect(api.registerLogin).not.toHaveBeenCalled();
});

const passport = {
  firstName: ' Ani ',
  lastName: 'Sargsyan',
  gender: 'female',
  dateOfBirth: '1990-03-05',
  serialNumber: 'AN4',
  issuedBy: '001',
  issueDate: '2020-01-01',
  expiryDate: '2040-01-01',
};
const filledIn = Object.keys(new PersonalInfoFormData()).map((name) => [name, 'x']);
const personalInfo = { ...Object.fromEntries(filledIn), regApartment: '', isSameAddress: true, isUSTaxResident: false };

it('makes one profile, however often it is tried', async () => {
  secrets.set('quenna_invest_refresh_token', 'refresh');
  const cubit = await start();
  const errors = errorsOf(cubit);
  cubit.editPassport(passport);
  cubit.editPersonalInfo(personalInfo);
  // The first attempt is refused. The second makes the profile, but fails to renew the token.
  api.createProfile.mockRejectedValueOnce(refusal({ message: 'Busy' }));
  signOn.refreshToken.mockResolvedValueOnce(new Token()).mockRejectedValueOnce(refusal({ message: 'Later' }));
  await cubit.submitPersonalInfo();
  void cubit.submitPersonalInfo();
  await cubit.submitPersonalInfo();
  await settle();
  expect([errors, api.createProfile.mock.calls.length]).toEqual([['Busy', 'Later'], 2]);
  await cubit.submitPersonalInfo();
  expect([cubit.state.step, api.createProfile.mock.calls.length]).toEqual(['step4Document', 2]);
  expect(api.createProfile.mock.lastCall?.[0]).toMatchObject({
    firstName: 'Ani',
    secondName: null,
    login: '37499111222',
    registrationAddress: { flatNumber: null },
    residentialAddress: null,
  });
  expect(secrets.get('orvane_client_code')).toBe('V7');
});

it('goes on when only the answer about the profile got lost', async () => {
  secrets.set('quenna_invest_refresh_token', 'refresh');
  const cubit = await start();
  cubit.editPassport(passport);
  cubit.editPersonalInfo(personalInfo);
  api.createProfile.mockRejectedValueOnce(new Error('socket hang up'));
  await cubit.submitPersonalInfo();
  expect(cubit.state.step).toBe('step4Document');
});

it('takes corrections of the profile until the cabinet has it', async () => {
  secrets.set('quenna_invest_refresh_token', 'refresh');
  const cubit = await start();
  cubit.editPassport(passport);
  cubit.editPersonalInfo(personalInfo);
  signOn.refreshToken.mockRejectedValue(refusal({ message: 'Later' }));
  for (const [answer, isMade] of [
    [Promise.reject(refusal({ message: 'Busy' })), false],
    [Promise.resolve({}), true],
  ] as const) {
    api.createProfile.mockReturnValueOnce(answer);
    await cubit.submitPersonalInfo();
    expect(cubit.state.isProfileMade).toBe(isMade);
  }
});

it('corrects what differs in the passport, and leaves the rest as the cabinet has it', async () => {
  secrets.set('orvane_client_code', 'V7');
  getClient.mockResolvedValue(client({ regulaCheckedPassLoaded: true }));
  api.updateProfilePassport.mockResolvedValueOnce(differences('Last name'));
  const cubit = await start();
  const errors = errorsOf(cubit);
  expect(cubit.state).toMatchObject({ step: 'step4Document', isFetchingMismatches: false });
  expect(api.updateProfilePassport.mock.lastCall?.[0].clientIdDocument).toMatchObject({ idDocumentId: 4, priority: 2 });

  api.updateProfilePassport.mockResolvedValueOnce(differences('Last name', 'Issued by'));
  await cubit.confirmMismatches(['Sarkisian'], null);
  expect(errors).toEqual([CoreL10n.current.velkorOpenAccountMismatchStillPresent]);
  // Only the last name is still wrong, and the cabinet still answers with the passport as it was.
  api.updateProfilePassport.mockResolvedValueOnce(differences('Last name'));
  await cubit.confirmMismatches(['Sarksyan', '001'], null);
  await cubit.confirmMismatches(['Sargsian'], null);
  expect(api.updateProfilePassport.mock.lastCall?.[0]).toEqual({
    firstName: 'Ani',
    secondName: null,
    lastName: 'Sargsian',
    dateOfBirth: '1990-03-05',
    clientId: 7,
    clientIdDocument: {
      idDocumentId: 4,
      idDocumentTypeId: 'Passport',
      number: 'AN4',
      issuedBy: '001',
      issuedByOfficial: null,
      country: null,
      issueDate: '2020-01-01',
      expiryDate: '2040-01-01',
      priority: 0,
    },
  });
  expect(cubit.state).toMatchObject({ step: 'step5Liveness', mismatches: [] });
});

it.each([
  ['leaves while a correction is on its way', 0],
  ['leaves after one whose answer took long', SETTLING],
])('does not send the old passport again when a client %s', async (_, delay) => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  secrets.set('orvane_client_code', 'V7');
  getClient.mockResolvedValue(client({ regulaCheckedPassLoaded: true }));
  api.updateProfilePassport.mockResolvedValueOnce(differences('Last name'));
  const cubit = new VelkorOpenAccountCubit();
  await vi.advanceTimersByTimeAsync(1);
  const answer = new Promise((resolve) => setTimeout(resolve, SETTLING, {}));
  api.updateProfilePassport.mockReturnValueOnce(answer);
  void cubit.confirmMismatches(['Sargsian'], null);
  await vi.advanceTimersByTimeAsync(delay);
  cubit.close();
  new VelkorOpenAccountCubit();
  await vi.advanceTimersByTimeAsync(1);
  const sent = api.updateProfilePassport.mock.calls.map(([{ lastName }]) => lastName);
  expect(sent).toEqual(['Sargsyan', 'Sargsian', 'Sargsian']);
});

it.each<[string, (cubit: VelkorOpenAccountCubit) => Promise<void>]>([
  ['the photo for a correction', (cubit) => cubit.confirmMismatches(['Wrong'], new File(['photo'], 'IMG.JPG'))],
  ['the language for a letter', (cubit) => cubit.sendEmailCode('wrong@mail.example')],
])('changes nothing after the client has left while %s was on its way', async (_, send) => {
  secrets.set('orvane_client_code', 'V7');
  getClient.mockResolvedValue(client({ regulaCheckedPassLoaded: true }));
  api.updateProfilePassport.mockResolvedValue(differences('Last name'));
  const cubit = await start();
  api.updateProfilePassport.mockClear();
  const sending = send(cubit);
  cubit.close();
  await sending;
  expect([api.updateProfilePassport.mock.calls, api.addEmailContact.mock.calls]).toEqual([[], []]);
});

it.each([
  ['refused', 'Not a name', ['Sargsyan', 'Wrong', 'Wrong', 'Sargsyan']],
  ['taken', null, ['Sargsyan', 'Wrong', 'Wrong', 'Wrong', 'Wrong']],
])('knows a correction without an answer as %s after another look', async (_, message, names) => {
  secrets.set('orvane_client_code', 'V7');
  getClient.mockResolvedValue(client({ regulaCheckedPassLoaded: true }));
  const { updateProfilePassport } = api;
  updateProfilePassport.mockResolvedValueOnce(differences('Last name')).mockRejectedValueOnce(refusal(null, 504));
  if (message) updateProfilePassport.mockRejectedValueOnce(refusal({ message }, 500));
  else updateProfilePassport.mockResolvedValueOnce(differences('Issued by')).mockRejectedValueOnce(refusal({}));
  const first = await start();
  await first.confirmMismatches(['Wrong'], null);
  first.close();
  const second = await start();
  if (!message) await second.confirmMismatches(['001'], null);
  second.close();
  await start();
  expect(updateProfilePassport.mock.calls.map(([{ lastName }]) => lastName)).toEqual(names);
});

it.each([
  [new TypeError('"mismatches": expected a list'), 'step4Document', 1],
  [refusal({ responseType: 'IdDocumentExpired' }), 'error', 0],
])('stops loading the differences after %s', async (failure, step, errorCount) => {
  secrets.set('orvane_client_code', 'V7');
  getClient.mockResolvedValue(client({ regulaCheckedPassLoaded: true }));
  api.updateProfilePassport.mockRejectedValue(failure);
  const cubit = new VelkorOpenAccountCubit();
  const errors = errorsOf(cubit);
  await settle();
  expect(cubit.state).toMatchObject({ step, isFetchingMismatches: false });
  expect(errors).toHaveLength(errorCount);
});

it.each([
  [{ parsingOk: false, parsingErrors: ['glare', 'blur'], ...differences('Name') }, /glare, blur/, 'step4Document', 0],
  [{ dataMatchOk: false, mismatches: [] }, /does not match/, 'step4Document', 0],
  [{ dataMatchOk: false, ...differences('First name') }, null, 'step4Document', 1],
  [{}, null, 'step5Liveness', 0],
])('handles a photo that was read as %j', async (reading, error, step, count) => {
  secrets.set('orvane_client_code', 'V7');
  api.uploadFile.mockResolvedValue(reading);
  const cubit = await start();
  const errors = errorsOf(cubit);
  await cubit.uploadPassport(new File(['photo'], 'IMG 1.JPG'));
  expect(api.uploadFile.mock.lastCall).toMatchObject([{ data: btoa('photo'), extension: 'jpg' }, 7]);
  expect(writeDocument.mock.lastCall?.[0].name).toBe('open_account_passport_draft.jpg');
  expect(secrets.get('open_account_passport_image_path')).toBe('open_account_passport_draft.jpg');
  expect([cubit.state.step, cubit.state.mismatches.length]).toEqual([step, count]);
  expect(errors).toEqual(error === null ? [] : [expect.stringMatching(error)]);
});

it('compares a face once, and ends where another client has the passport', async () => {
  secrets.set('orvane_client_code', 'V7');
  const cubit = await start();
  const failed: boolean[] = [];
  cubit.stream.subscribe(({ faceMatchFailed }) => failed.push(faceMatchFailed));
  const submit = () => cubit.submitLivenessResult({ image: 'face', transactionId: 't1' });
  await submit();
  expect(failed.splice(0)).toContain(true);
  api.livenessCheck.mockRejectedValueOnce(refusal({ message: 'This check has expired' }));
  await submit();
  expect(failed).toContain(true);
  api.livenessCheck.mockResolvedValue({ livenessCheckSuccess: false, matchSuccess: true });
  api.checkDocumentUniqueness.mockRejectedValueOnce(refusal({})).mockResolvedValue(false);
  await submit();
  await submit();
  expect([api.livenessCheck.mock.calls.length, cubit.state.step]).toEqual([3, 'error']);
  getClient.mockResolvedValue(client({ passFaceMatchesCam: true }));
  expect((await start()).state.step).toBe('error');
});

it('confirms an address and signs even if the answers are lost, and ends when a refusal is final', async () => {
  secrets.set('orvane_client_code', 'V7');
  api.addEmailContact.mockResolvedValue(9);
  api.emailGetCode.mockResolvedValue('letter');
  const cubit = await start();
  void cubit.sendEmailCode('ani@mail.example');
  await cubit.sendEmailCode('ani@mail.example');
  await settle();
  expect([api.updateLanguage.mock.calls, api.addEmailContact.mock.calls.length]).toEqual([[[7, 'am']], 1]);
  vi.useFakeTimers();
  const confirm = async () => {
    void cubit.confirmEmailCode('012345');
    await vi.advanceTimersByTimeAsync(20_000);
  };
  // The answer gets lost, and then the client's record cannot be had.
  api.confirmEmail.mockRejectedValueOnce(refusal(null, 504));
  getClient.mockResolvedValueOnce(client({ emailIsVerified: true })).mockRejectedValue(refusal({}));
  await confirm();
  // The first answer is still from before the confirmation.
  getClient.mockResolvedValueOnce(client()).mockResolvedValue(client({ emailIsVerified: true, kycApproved: true }));
  await confirm();
  vi.useRealTimers();
  const confirmation = { email: 'ani@mail.example', code: '12345', contactId: 9, token: 'letter' };
  expect([api.confirmEmail.mock.calls, cubit.state.step]).toEqual([[[confirmation, 7]], 'step7Sign']);

  const code = { confirmationCode: '1', confirmationToken: '2' };
  api.signMultipleDocuments.mockRejectedValueOnce(refusal(null, 504));
  getClient.mockResolvedValueOnce(client({ clientSignedAgreement: true }));
  await cubit.state.signing?.sign(code);
  api.signMultipleDocuments.mockRejectedValue(refusal({ responseType: 'IdDocumentAlreadyRegistered' }));
  await expect(cubit.state.signing?.sign(code)).rejects.toThrow();
  expect(cubit.state.step).toBe('error');
});

it('does not have a client sign again when they come back while the cabinet is still stale', async () => {
  secrets.set('orvane_client_code', 'V7');
  getClient.mockResolvedValue(client({ emailIsVerified: true, kycApproved: true }));
  const cubit = await start();
  expect(cubit.state.step).toBe('step7Sign');
  await cubit.state.signing?.sign({ confirmationCode: '1', confirmationToken: '2' });
  cubit.close();
  expect((await start()).state.step).toBe('step9Success');
});

it('ends for a client whom the broker has not approved', async () => {
  secrets.set('orvane_client_code', 'V7');
  const cubit = await start();
  getClient.mockResolvedValue(client({ emailIsVerified: true }));
  await cubit.confirmEmailCode('012345');
  expect(cubit.state.step).toBe('error');
});

it('ignores a draft that cannot be read', async () => {
  for (const draft of ['', '[]', '{', '{"firstName": 1}']) {
    secrets.set('open_account_passport_draft', draft);
    expect((await sl(OpenAccountDrafts).read()).passportData).toBeNull();
  }
  secrets.set('open_account_passport_draft', '{"firstName": "Ani", "documentType": null}');
  expect((await sl(OpenAccountDrafts).read()).passportData).toEqual(new PassportFormData({ firstName: 'Ani' }));
});
