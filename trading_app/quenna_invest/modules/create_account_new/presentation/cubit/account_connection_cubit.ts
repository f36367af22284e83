import { CoreL10n } from '~/core/generated/l10n';
import { ShownError } from '~/core/src/common/config/launch';
import type { ConnectionRequest } from '~/core/src/common/data/models/connection/connection_model';
import { isRefusal } from '~/core/src/extensions/response_extension';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { TradingConnection } from '~/trading_app/modules/authorization/domain/trading_connection';
import { PrepareConnectionUseCase } from '~/trading_app/modules/authorization/domain/use_cases/prepare_connection_use_case';
import { QuennaInvestAuthUseCase } from '~/trading_app/modules/authorization/domain/use_cases/quenna_invest_auth_use_case';

export class AccountConnectionState extends record('AccountConnectionState', {
  isConnectionLoading: value(false),
  isConnectionSuccess: value(false),
  /** Told once. */
  connectionError: value(''),
  /** The phone has no password, or one that was changed elsewhere. */
  needsPassword: value(false),
}) {}

/** Makes an account that was just opened ready for trading. */
export class AccountConnectionCubit extends SessionCubit<AccountConnectionState> {
  private readonly secureStorage = sl(SecureStorage);
  private readonly signIn = sl(QuennaInvestAuthUseCase);
  private readonly prepare = sl(PrepareConnectionUseCase);
  private connection: TradingConnection | null = null;

  constructor(private readonly login: string) {
    super(new AccountConnectionState());
  }

  /** Can be tried again after a failure. */
  async connect(): Promise<void> {
    const { isConnectionLoading, isConnectionSuccess } = this.state;
    if (isConnectionLoading || isConnectionSuccess) return;
    this.change({ isConnectionLoading: true });
    await this.launch(this.makeRequest(), {
      resultData: (request) => this.send(request),
      errorData: (error) => this.fail(error),
    });
  }

  override close(): void {
    this.connection?.close();
    super.close();
  }

  private async makeRequest(): Promise<ConnectionRequest> {
    // The password belongs to the stored login. `this.login` may be another number from the client's record.
    const login = (await this.secureStorage.getLogin()) || this.login;
    const password = await this.secureStorage.getPassword();
    if (!login || !password) {
      this.change({ needsPassword: true });
      throw new ShownError(CoreL10n.current.velkorOpenAccountPasswordNotFound);
    }
    const signingIn = this.signIn.execute({ login, password }).catch((failure) => {
      if (isRefusal(failure)) this.change({ needsPassword: true });
      throw failure;
    });
    return this.prepare.execute(await signingIn);
  }

  private send(request: ConnectionRequest): void {
    this.connection = new TradingConnection();
    this.connection.connect(request, {
      onConnected: () => this.change({ isConnectionLoading: false, isConnectionSuccess: true }),
      onFailed: (error) => this.fail(error?.message || CoreL10n.current.connectionFailed),
    });
  }

  private fail(connectionError: string): void {
    this.connection?.close();
    this.tellOnce({ connectionError }, { isConnectionLoading: false });
  }
}
