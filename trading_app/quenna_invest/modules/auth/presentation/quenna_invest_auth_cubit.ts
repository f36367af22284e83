import { launch } from '~/core/src/common/config/launch';
import type { ConnectionRequest } from '~/core/src/common/data/models/connection/connection_model';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { text, value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { settings } from '~/platform/settings';
import { Cubit } from '~/platform/state_holder';
import { untilSeen } from '~/trading_app/core/common/settled';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { connectionErrorText, TradingConnection } from '~/trading_app/modules/authorization/domain/trading_connection';
import { CheckConnectionsBrisolUseCase } from '~/trading_app/modules/authorization/domain/use_cases/check_connections_brisol_use_case';
import { PrepareConnectionUseCase } from '~/trading_app/modules/authorization/domain/use_cases/prepare_connection_use_case';
import { QuennaInvestAuthUseCase } from '~/trading_app/modules/authorization/domain/use_cases/quenna_invest_auth_use_case';

/** `loading` while the connection is made; an `error` ends the attempt to link the account. */
type QuennaInvestAuthStatus =
  { readonly kind: 'initial' | 'loading' } | { readonly kind: 'error'; readonly error: string };

export class QuennaInvestAuthState extends record('QuennaInvestAuthState', {
  isLoading: value(false),
  status: value<QuennaInvestAuthStatus>({ kind: 'initial' }),
  isSuccess: value(false),
  /** Why the client could not sign in; told once. */
  error: text().or(''),
}) {}

/** Links the client's account in the home broker's cabinet to the app. */
export class QuennaInvestAuthCubit extends Cubit<QuennaInvestAuthState> {
  private readonly signIn = sl(QuennaInvestAuthUseCase);
  private readonly prepareConnection = sl(PrepareConnectionUseCase);
  private readonly checkConnections = sl(CheckConnectionsBrisolUseCase);
  private readonly appStorage = sl(CoreAppStorage);
  private readonly secureStorage = sl(SecureStorage);
  private readonly connection = new TradingConnection();

  constructor() {
    super(new QuennaInvestAuthState());
  }

  async auth(login: string, password: string): Promise<void> {
    let isSignedIn = false;
    const prepare = async (): Promise<ConnectionRequest> => {
      // Somebody else's tokens would show their money, and take this client's passport for theirs.
      const token = await this.signIn.execute({ login, password, isOwn: false });
      isSignedIn = true;
      return this.prepareConnection.execute(token);
    };
    await this.once('auth', () =>
      launch(prepare(), {
        loading: (isLoading) => this.change({ isLoading }),
        resultData: (request) => this.connect(request),
        errorData: (error) => (isSignedIn ? this.fail(error) : this.refuse(error)),
      }),
    );
  }

  /** The cabinet's page for resetting the password. */
  async resetPasswordUrl(): Promise<string> {
    return `${settings().cabinetUrls[await this.appStorage.getTraderEnv()]}/reset-password/verification`;
  }

  override close(): void {
    this.connection.close();
    super.close();
  }

  private connect(request: ConnectionRequest): void {
    this.change({ status: { kind: 'loading' } });
    this.connection.connect(request, {
      onConnected: () => void launch(this.takeOver()).then(() => this.change({ isSuccess: true })),
      onFailed: (error) => this.fail(connectionErrorText(error)),
    });
  }

  /** Goes on with the connection's tokens: where accounts come from another login, the broker may refuse this one. */
  private async takeOver(): Promise<void> {
    // An application that the client has abandoned left its own code, with which the cabinet may refuse the new tokens.
    await this.secureStorage.setOrvaneClientCode(null);
    await untilSeen(() => this.checkConnections.execute({ isLinked: true }));
  }

  private fail(error: string): void {
    this.change({ status: { kind: 'error', error } });
  }

  private refuse(error: string): void {
    this.tellOnce({ error });
  }
}
