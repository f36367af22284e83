import { beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { ShownError } from '~/core/src/common/config/launch';
import { SessionModel } from '~/core/src/common/data/models/session/session_model';
import { Token } from '~/core/src/common/data/models/session/token';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { CreateOrGetSessionUseCase } from '~/core/src/components/auth/domain/use_cases/create_or_get_session_use_case';
import { latestService } from '~/core/testing/websocket_service';
import { locator } from '~/platform/locator';
import { readSettings } from '~/platform/settings';
import { settle } from '~/platform/testing/settle';
import { refusal } from '~/platform/testing/wire';
import exampleSettings from '~/settings.example.json';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { BrisolRefreshTokenUseCase } from '~/trading_app/modules/authorization/domain/use_cases/brisol_refresh_token_use_case';
import { BrisolSsoAuthUseCase } from '~/trading_app/modules/authorization/domain/use_cases/brisol_sign_in_use_cases';
import { CheckConnectionsBrisolUseCase } from '~/trading_app/modules/authorization/domain/use_cases/check_connections_brisol_use_case';
import { LoginUseCase } from '~/trading_app/modules/authorization/domain/use_cases/login_use_case';
import { QuennaInvestAuthUseCase } from '~/trading_app/modules/authorization/domain/use_cases/quenna_invest_auth_use_case';
import { BrisolLoginBloc } from '~/trading_app/modules/authorization/presentation/brisol_login/brisol_login_bloc';
import { RegisterBankClientCubit } from '~/trading_app/modules/authorization/presentation/register_bank_client/register_bank_client_cubit';
import { UpdateConnectionUseCase } from '~/trading_app/modules/home/domain/use_cases/update_connection_use_case';
import { AccountCreatedCubit } from '~/trading_app/modules/open_account/presentation/cubits/account_created_cubit';
import { GetLocaleUseCase } from '~/trading_app/modules/profile/domain/use_cases/get_locale_use_case';
import { AccountConnectionCubit } from '~/trading_app/quenna_invest/modules/create_account_new/presentation/cubit/account_connection_cubit';
import { QuennaInvestAuthCubit } from './quenna_invest_auth_cubit';

vi.mock('~/core/src/common/data/network/services/websocket_service', () => import('~/core/testing/websocket_service'));

const says = (channel: string) => latestService().push({ channel });

const token = new Token({ jwt: 'access', refreshToken: 'refresh' });
const calls = {
  signIn: vi.fn(),
  signOn: vi.fn(),
  check: vi.fn(),
  getSession: vi.fn(),
  create: vi.fn(),
  getAccounts: vi.fn(),
  update: vi.fn(),
  exchange: vi.fn(),
  login: vi.fn(),
  getEnv: vi.fn(),
  getPassword: vi.fn(),
  setClientCode: vi.fn(),
};
const cabinet = {
  getResetPasswordSmsCode: vi.fn(),
  cancelResetPassword: vi.fn(),
  confirmResetPassword: vi.fn(),
  changePassword: vi.fn(),
};

beforeAll(async () => {
  await CoreL10n.load('en');
  readSettings(exampleSettings);
});

beforeEach(() => {
  for (const call of Object.values({ ...calls, ...cabinet })) call.mockReset().mockResolvedValue({});
  calls.signIn.mockResolvedValue(token);
  calls.signOn.mockResolvedValue(token);
  calls.exchange.mockResolvedValue(token);
  calls.getSession.mockResolvedValue(new SessionModel({ sessionId: 7 }));
  calls.getEnv.mockResolvedValue('prod');
  calls.getAccounts.mockResolvedValue(['opened']);
  cabinet.getResetPasswordSmsCode.mockResolvedValue('sent');
  cabinet.confirmResetPassword.mockResolvedValue({ token: 'confirmed' });
  for (const [UseCase, execute] of [
    [QuennaInvestAuthUseCase, calls.signIn],
    [CreateOrGetSessionUseCase, calls.getSession],
    [UpdateConnectionUseCase, calls.update],
    [BrisolRefreshTokenUseCase, calls.exchange],
    [BrisolSsoAuthUseCase, calls.signOn],
    [CheckConnectionsBrisolUseCase, calls.check],
    [LoginUseCase, calls.login],
    [GetLocaleUseCase, async () => 'en'],
  ] as const) {
    locator.singleton<object>(UseCase, { execute });
  }
  locator.standIn(MainApiService, { createConnection: calls.create, getAccounts: calls.getAccounts });
  locator.standIn(CabinApiService, cabinet);
  locator.standIn(SecureStorage, {
    getLogin: async () => '37477123456',
    getPassword: calls.getPassword,
    setOrvaneClientCode: calls.setClientCode,
  });
  locator.standIn(CoreAppStorage, { getTraderEnv: calls.getEnv });
});

it('links an account once, however often the button is tapped', async () => {
  const cubit = new QuennaInvestAuthCubit();
  void cubit.auth('37477123456', ' secret ');
  void cubit.auth('37477123456', ' secret ');
  await settle();
  expect(calls.signIn.mock.calls).toEqual([[{ login: '37477123456', password: ' secret ', isOwn: false }]]);
  expect(calls.create).toHaveBeenCalledOnce();
  expect(calls.create.mock.calls[0]?.[0].toJson()).toEqual({
    connectorId: 2,
    sessionId: 7,
    login: 'refresh',
    password: 'access',
    active: true,
    connectionString: 'ALL_AGREEMENTS',
  });

  says('ConnectionConnected');
  // The broker may still refuse the login, which is somebody else's then.
  expect([cubit.state.isSuccess, calls.check.mock.calls]).toEqual([false, []]);
  says('AccountCreated');
  says('ConnectionDisconnected');
  await settle();
  expect(calls.check.mock.calls).toEqual([[{ isLinked: true }]]);
  expect(calls.setClientCode.mock.calls).toEqual([[null]]);
  expect(cubit.state).toMatchObject({ isSuccess: true, status: { kind: 'loading' } });
  expect(latestService().isDisposed).toBe(true);
});

it('connects a new account, and can be retried after a failure', async () => {
  calls.getPassword.mockResolvedValue('secret');
  const cubit = new AccountConnectionCubit('the phone in the record');
  const errors: string[] = [];
  cubit.stream.subscribe(({ connectionError }) => connectionError !== '' && errors.push(connectionError));
  void cubit.connect();
  void cubit.connect();
  await settle();
  says('ConnectionDisconnected');
  expect([errors, calls.create.mock.calls.length]).toEqual([[CoreL10n.current.connectionFailed], 1]);
  expect(calls.signIn.mock.lastCall).toEqual([{ login: '37477123456', password: 'secret' }]);
  void cubit.connect();
  await settle();
  says('ConnectionConnected');
  expect(cubit.state).toMatchObject({ isConnectionLoading: true, isConnectionSuccess: false });
  says('AccountCreated');
  await settle();
  expect(cubit.state).toMatchObject({ isConnectionLoading: false, isConnectionSuccess: true });
  expect(errors).toHaveLength(1);
});

it.each([
  ['was changed elsewhere', 'old', refusal({ message: 'Wrong password' }), true],
  ['is not known', null, null, true],
  ['cannot be checked now', 'secret', refusal(null, 504), false],
  ['meets the page of a firewall', 'secret', refusal('<html>Request rejected</html>', 403), false],
  ['was checked too often', 'secret', refusal({ message: 'Too many requests' }, 429), false],
])(
  'knows whether a new account needs another password when the one on the phone %s',
  async (_, password, failure, is) => {
    calls.getPassword.mockResolvedValue(password);
    if (failure) calls.signIn.mockRejectedValue(failure);
    const cubit = new AccountConnectionCubit('37477123456');
    await cubit.connect();
    expect(cubit.state.needsPassword).toBe(is);
  },
);

it('asks for no other password when the trading cloud refuses a session', async () => {
  calls.getPassword.mockResolvedValue('secret');
  calls.getSession.mockRejectedValue(refusal({ message: 'No session' }));
  const cubit = new AccountConnectionCubit('37477123456');
  await cubit.connect();
  expect(cubit.state.needsPassword).toBe(false);
});

it('connects an account that was opened at the partner broker, or says why that fails', async () => {
  const cubit = new AccountCreatedCubit({ login: '+79123456789', password: 'secret', env: 'dev' });
  void cubit.run();
  void cubit.run();
  await settle();
  expect(calls.signOn.mock.calls).toEqual([[{ login: '+79123456789', password: 'secret' }]]);
  expect(calls.create.mock.calls).toMatchObject([[{ login: 'refresh', connectionString: 'SANDBOX;ALL_AGREEMENTS' }]]);
  says('AccountCreated');
  await settle();
  expect([cubit.state.isSuccess, calls.check.mock.calls.length]).toEqual([true, 1]);

  calls.create.mockRejectedValue(refusal({ message: 'Refused' }));
  const refused = new AccountCreatedCubit({ login: '+79123456789', password: 'secret', env: 'dev' });
  await refused.run();
  await settle();
  expect(refused.state.error).toBe('Refused');
});

it('says once why a client cannot sign in, and lets them try again', async () => {
  const cubit = new QuennaInvestAuthCubit();
  const errors: string[] = [];
  cubit.stream.subscribe(({ error }) => error !== '' && errors.push(error));
  calls.signIn.mockRejectedValue(refusal({ message: 'Wrong password' }));
  await cubit.auth('37477123456', 'wrong');
  await cubit.auth('37477123456', 'wrong');
  expect(errors).toEqual(['Wrong password', 'Wrong password']);
  expect(cubit.state).toMatchObject({ isLoading: false, error: '', status: { kind: 'initial' } });
});

it.each([
  ['no session', () => calls.getSession.mockRejectedValue(new ShownError('Too busy')), 'Too busy'],
  ['no token', () => calls.signIn.mockResolvedValue(new Token()), 'Try again, the token is invalid'],
  ['explained', () => calls.create.mockRejectedValue(refusal({ code: 3002, message: 'No accounts' })), 'No accounts'],
  ['refused', () => calls.create.mockRejectedValue(refusal({ code: 1, message: 'ERR_17' })), 'Failed to Connect'],
  ['disconnected', () => setTimeout(says, 0, 'ConnectionDisconnected'), 'Failed to Connect'],
])('ends the linking when it fails: %s', async (_case, spoil, error) => {
  spoil();
  const cubit = new QuennaInvestAuthCubit();
  await cubit.auth('37477123456', 'secret');
  await settle();
  expect(cubit.state.status).toEqual({ kind: 'error', error });
});

it('connects the partner broker with the token in its return address, and takes none from others', async () => {
  calls.getEnv.mockResolvedValue('dev');
  const bloc = new BrisolLoginBloc('update');
  await settle();
  expect(bloc.state.url).toBe(
    'https://dev.brisol-login.example/?url=https%3A%2F%2Fapp.velkor.example%2Fbrisol&scope=Lunava',
  );
  for (const page of ['dev.brisol-login.example/', 'evil.test/brisol', 'app.velkor.example/brisol2']) {
    bloc.loadWebview(`https://${page}?refreshToken=stolen`);
  }
  expect(bloc.state).toMatchObject({ isLoadingWebView: false, isLoading: false });

  bloc.loadWebview('https://app.velkor.example/brisol?refreshToken=new');
  bloc.loadWebview('https://app.velkor.example/brisol?refreshToken=new');
  await settle();
  expect(calls.exchange.mock.calls).toEqual([['new']]);
  expect(calls.create).not.toHaveBeenCalled();
  expect(calls.update.mock.calls).toMatchObject([[{ login: 'new', connectionString: 'SANDBOX;ALL_AGREEMENTS' }]]);

  says('AccountCreated');
  expect(bloc.state.status).toBe('initial');
  says('ConnectionConnected');
  expect(bloc.state.status).toBe('success');
  bloc.close();
  expect(latestService()).toMatchObject({ isDisposed: true, messages: { observed: false } });
});

const bankClient = { phone: '+374 77 222222', password: 'chosen', otpCode: '', useStoredPassword: false };

it('gives a bank client the chosen password and connects the accounts', async () => {
  cabinet.getResetPasswordSmsCode.mockRejectedValueOnce(
    refusal({ responseType: 'PasswordResetInvalidStateTransition' }),
  );
  cabinet.changePassword.mockRejectedValue(refusal({ ResponseType: 'PasswordSameAsCurrent' }));
  const cubit = new RegisterBankClientCubit(bankClient);
  await settle();
  expect(cabinet.cancelResetPassword.mock.calls).toEqual([['+37477222222']]);

  void cubit.confirmSmsCode('12345');
  await cubit.confirmSmsCode('12345');
  await settle();
  expect(cabinet.confirmResetPassword.mock.calls).toEqual([
    ['+37477222222', { confirmationCode: '12345', token: 'sent' }],
  ]);
  expect(cabinet.changePassword.mock.calls).toEqual([
    [{ login: '+37477222222', sessionToken: 'confirmed', newPassword: 'chosen' }],
  ]);
  expect(calls.login.mock.calls).toMatchObject([[{ password: 'chosen', otpCode: '', locale: 'en' }]]);
  expect(calls.signIn.mock.calls).toEqual([[{ login: '37477222222', password: 'chosen' }]]);
  expect(cubit.state.phase).toBe('connecting');
  says('AccountCreated');
  await settle();
  expect(cubit.state.isConnectionSuccess).toBe(true);
});

it('goes on with the step that failed, since a code can be used once', async () => {
  cabinet.changePassword.mockRejectedValueOnce(refusal({ message: 'Busy' }, 500));
  calls.signIn.mockRejectedValueOnce(refusal({ message: 'Wrong password' }));
  calls.login.mockRejectedValueOnce(refusal({ message: 'Busy' }, 500));
  const cubit = new RegisterBankClientCubit(bankClient);
  await settle();
  for (let attempt = 0; attempt < 3; attempt++) await cubit.confirmSmsCode('12345');
  const times = [cabinet.confirmResetPassword, cabinet.changePassword, calls.login].map(
    (call) => call.mock.calls.length,
  );
  expect([times, cubit.state.phase]).toEqual([[1, 2, 2], 'connecting']);
});

it('confirms the phone anew with another code, since what the first has confirmed may have expired', async () => {
  cabinet.changePassword.mockRejectedValueOnce(refusal({ message: 'Confirm your number first' }));
  const cubit = new RegisterBankClientCubit(bankClient);
  await settle();
  await cubit.confirmSmsCode('12345');
  await cubit.sendSmsCode();
  await cubit.confirmSmsCode('67890');
  expect([cabinet.confirmResetPassword.mock.calls.length, cubit.state.phase]).toEqual([2, 'connecting']);
});

it('allows for another code after a lost answer, and sets the password only once', async () => {
  cabinet.getResetPasswordSmsCode.mockRejectedValueOnce(refusal(null, 504));
  const cubit = new RegisterBankClientCubit(bankClient);
  await settle();
  expect(cubit.state).toMatchObject({ isCodeSent: false, isLoadingButton: false });
  await cubit.sendSmsCode();
  cabinet.confirmResetPassword.mockRejectedValueOnce(refusal(null, 504));
  await cubit.confirmSmsCode('12345');
  expect(cubit.state).toMatchObject({ isCodeSent: false, phase: 'smsCode' });

  await cubit.sendSmsCode();
  expect(cubit.state.isCodeSent).toBe(true);
  cabinet.changePassword.mockRejectedValueOnce(refusal(null, 504));
  await cubit.confirmSmsCode('12345');
  expect([cubit.state.phase, cabinet.changePassword.mock.calls.length]).toEqual(['connecting', 1]);
});

it('neither sets a password nor signs in where the client has left the page meanwhile', async () => {
  const cubit = new RegisterBankClientCubit(bankClient);
  await settle();
  const registered = cubit.confirmSmsCode('12345');
  cubit.close();
  await registered;
  expect([cabinet.changePassword.mock.calls.length, calls.login.mock.calls.length]).toEqual([0, 0]);
});

it.each([
  [
    'a second open reset',
    () => {
      cabinet.getResetPasswordSmsCode.mockRejectedValue(
        refusal({ responseType: 'PasswordResetInvalidStateTransition', message: 'Try later' }),
      );
    },
    'Try later',
  ],
  [
    'an answer that cannot be read',
    () => cabinet.getResetPasswordSmsCode.mockRejectedValue(new TypeError('no text')),
    'An unknown error occurred. Please try again later.',
  ],
])('shows %s', async (_case, spoil, error) => {
  spoil();
  const cubit = new RegisterBankClientCubit(bankClient);
  await settle();
  expect(cubit.state).toMatchObject({ error, isLoadingButton: false, phase: 'smsCode' });
});

it('requests no code while there is no password to set', async () => {
  calls.getPassword.mockResolvedValue(null);
  const cubit = new RegisterBankClientCubit({ ...bankClient, password: '', useStoredPassword: true });
  await settle();
  expect(cubit.state.error).toBe('An unknown error occurred. Please try again later.');
  expect(cabinet.getResetPasswordSmsCode).not.toHaveBeenCalled();
});

it('shows a text of its own where the cabinet forbids the sign-in', async () => {
  calls.signIn.mockRejectedValue(refusal({ message: 'ERR_ACL' }, 403));
  const cubit = new RegisterBankClientCubit(bankClient);
  await settle();
  await cubit.confirmSmsCode('12345');
  await settle();
  expect(cubit.state).toMatchObject({ phase: 'connecting', connectionError: 'Failed to Connect' });
});
