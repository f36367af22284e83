import { CoreL10n } from '~/core/generated/l10n';
import { launch, ShownError } from '~/core/src/common/config/launch';
import { ConnectionRequest } from '~/core/src/common/data/models/connection/connection_model';
import { CreateOrGetSessionUseCase } from '~/core/src/components/auth/domain/use_cases/create_or_get_session_use_case';
import { refusalType } from '~/core/src/extensions/response_extension';
import { XString } from '~/core/src/extensions/string_extension';
import { text, value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { Cubit } from '~/platform/state_holder';
import { isAnswered, orFindDone } from '~/trading_app/core/common/is_answered';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { TradingConnection } from '~/trading_app/modules/authorization/domain/trading_connection';
import { LoginParams, LoginUseCase } from '~/trading_app/modules/authorization/domain/use_cases/login_use_case';
import { QuennaInvestAuthUseCase } from '~/trading_app/modules/authorization/domain/use_cases/quenna_invest_auth_use_case';
import { GetLocaleUseCase } from '~/trading_app/modules/profile/domain/use_cases/get_locale_use_case';

/** The client confirms the phone number, then the accounts are connected. */
type RegisterBankClientPhase = 'smsCode' | 'connecting';

export class RegisterBankClientState extends record('RegisterBankClientState', {
  phase: value<RegisterBankClientPhase>('smsCode'),
  /** The latest code can still be used. Otherwise the client has another one sent. */
  isCodeSent: value(false),
  isLoadingButton: value(false),
  /** What went wrong before the client was signed in. */
  error: text().or(''),
  isConnectionSuccess: value(false),
  connectionError: text().or(''),
}) {}

interface BankClient {
  readonly phone: string;
  readonly password: string;
  /** The code that the client signs in with, where there was one. */
  readonly otpCode: string;
  /** For a client who has signed in before. */
  readonly useStoredPassword: boolean;
}

/** Sets the password of a client of the partner bank in the cabinet, too, signs in, and connects the accounts. */
export class RegisterBankClientCubit extends Cubit<RegisterBankClientState> {
  private readonly cabinet = sl(CabinApiService);
  private readonly secureStorage = sl(SecureStorage);
  private readonly getLocale = sl(GetLocaleUseCase);
  private readonly login = sl(LoginUseCase);
  private readonly signIn = sl(QuennaInvestAuthUseCase);
  private readonly getSession = sl(CreateOrGetSessionUseCase);
  private readonly connection = new TradingConnection();

  private readonly digits: string;
  private password: string;
  /** Goes with the latest code. */
  private smsRequestToken = '';
  /** Answers a right code, and allows one change of the password. */
  private sessionToken: string | null = null;
  private isPasswordSet = false;

  constructor(private readonly client: BankClient) {
    super(new RegisterBankClientState());
    this.digits = XString.extractDigits(client.phone);
    this.password = client.password;
    void this.sendSmsCode();
  }

  async sendSmsCode(): Promise<void> {
    await this.run(() => this.start());
  }

  async confirmSmsCode(code: string): Promise<void> {
    await this.run(() => this.register(code));
  }

  override close(): void {
    this.connection.close();
    super.close();
  }

  private run(steps: () => Promise<void>): Promise<void> {
    return this.once('steps', () => {
      this.change({ error: '' });
      return launch(steps(), {
        loading: (isLoadingButton) => this.change({ isLoadingButton }),
        errorData: (error) => this.change({ error }),
      });
    });
  }

  private async start(): Promise<void> {
    if (this.client.useStoredPassword) {
      this.password = (await this.secureStorage.getPassword()) ?? '';
      if (this.password === '') throw new ShownError(CoreL10n.current.unknownError);
      if (this.isClosed) return;
    }
    this.smsRequestToken = await this.requestSmsCode();
    this.sessionToken = null;
    this.change({ isCodeSent: true });
  }

  private async requestSmsCode(): Promise<string> {
    const phone = `+${this.digits}`;
    try {
      return await this.cabinet.getResetPasswordSmsCode(phone);
    } catch (failure) {
      if (refusalType(failure) !== 'PasswordResetInvalidStateTransition') throw failure;
      // An earlier attempt was left open.
      await this.cabinet.cancelResetPassword(phone);
      return this.cabinet.getResetPasswordSmsCode(phone);
    }
  }

  /** A retry goes on with the step that failed: those before it can be taken only once. */
  private async register(confirmationCode: string): Promise<void> {
    this.sessionToken ??= await this.confirmPhone(confirmationCode);
    // Race: a client who has left may have done so because of a mistyped password, or be signing in as somebody else.
    if (this.isClosed) return;
    if (!this.isPasswordSet) await this.changePassword(this.sessionToken);
    this.isPasswordSet = true;
    const { phone, otpCode } = this.client;
    const locale = await this.getLocale.execute();
    if (this.isClosed) return;
    await this.login.execute(new LoginParams({ phone, password: this.password, otpCode, locale }));
    if (this.isClosed) return;
    this.change({ phase: 'connecting' });
    void this.connect();
  }

  private async confirmPhone(confirmationCode: string): Promise<string> {
    const confirmation = { confirmationCode, token: this.smsRequestToken };
    const confirming = this.cabinet.confirmResetPassword(`+${this.digits}`, confirmation);
    // The answer is lost, and the code may be used up: it works only once.
    if (!(await isAnswered(confirming))) this.change({ isCodeSent: false });
    const { token } = await confirming;
    if (!token) throw new ShownError(CoreL10n.current.unknownError);
    return token;
  }

  private async changePassword(sessionToken: string): Promise<void> {
    const { digits, password } = this;
    const changing = this.cabinet
      .changePassword({ login: `+${digits}`, sessionToken, newPassword: password })
      .catch((failure) => {
        if (refusalType(failure) !== 'PasswordSameAsCurrent') throw failure;
      });
    await orFindDone(changing, async () => Boolean(await this.signIn.execute({ login: digits, password })));
  }

  private async connect(): Promise<void> {
    const prepare = async (): Promise<ConnectionRequest> => {
      const { jwt, refreshToken } = await this.signIn.execute({ login: this.digits, password: this.password });
      const { sessionId } = await this.getSession.execute();
      if (!jwt || !refreshToken || !sessionId) throw new ShownError(CoreL10n.current.errorOccurred);
      return ConnectionRequest.prod({ login: refreshToken, password: jwt, sessionId });
    };
    const { connectionFailed } = CoreL10n.current;
    await launch(prepare(), {
      resultData: (request) =>
        this.connection.connect(request, {
          onConnected: () => this.change({ isConnectionSuccess: true }),
          onFailed: (error) => this.fail(error?.message ?? connectionFailed),
        }),
      errorDataWithStatus: (error, status) => this.fail(status === 403 ? connectionFailed : error),
    });
  }

  private fail(connectionError: string): void {
    this.change({ connectionError });
  }
}
