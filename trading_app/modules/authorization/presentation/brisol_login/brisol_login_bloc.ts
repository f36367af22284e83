import type { StateStatus } from '~/core/src/common/config/enums/state_status';
import { launch } from '~/core/src/common/config/launch';
import { ConnectionRequest } from '~/core/src/common/data/models/connection/connection_model';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { CreateOrGetSessionUseCase } from '~/core/src/components/auth/domain/use_cases/create_or_get_session_use_case';
import { text, value } from '~/platform/fields';
import { composeUrl, liesBelow } from '~/platform/http/address';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { settings } from '~/platform/settings';
import { Cubit } from '~/platform/state_holder';
import { connectionErrorText, TradingConnection } from '~/trading_app/modules/authorization/domain/trading_connection';
import { BrisolRefreshTokenUseCase } from '~/trading_app/modules/authorization/domain/use_cases/brisol_refresh_token_use_case';

/** Makes a connection to the partner broker, or gives the present one new credentials. */
export type BrisolConnectionType = 'create' | 'update';

export class BrisolLoginState extends record('BrisolLoginState', {
  /** Of the login page. */
  url: text(),
  isLoadingWebView: value(true),
  /** The client has signed in, and the connection is being made. */
  isLoading: value(false),
  status: value<StateStatus>('initial'),
  /** Why `status` is `error`. */
  error: text().or(''),
}) {}

/** Connects the client's account at the partner broker, once the client has signed in on that broker's own page. */
export class BrisolLoginBloc extends Cubit<BrisolLoginState> {
  private readonly exchangeToken = sl(BrisolRefreshTokenUseCase);
  private readonly getSession = sl(CreateOrGetSessionUseCase);
  private readonly appStorage = sl(CoreAppStorage);
  private readonly connection = new TradingConnection();

  constructor(private readonly connectionType: BrisolConnectionType) {
    super(new BrisolLoginState());
    void this.getEnv();
  }

  private async getEnv(): Promise<void> {
    const { brisolLoginUrls, brisolReturnUrl } = settings();
    const loginUrl = brisolLoginUrls[await this.appStorage.getTraderEnv()];
    this.change({ url: composeUrl(loginUrl, '/', { url: brisolReturnUrl, scope: 'Lunava' }) });
  }

  /** A page begins to load. Once the client has signed in, its address holds the refresh token. */
  loadWebview(address: string): void {
    this.change({ isLoadingWebView: false });
    const refreshToken = new URL(address).searchParams.get('refreshToken');
    if (refreshToken && liesBelow(address, settings().brisolReturnUrl)) {
      void this.once('setRefresh', () => this.setRefresh(refreshToken));
    }
  }

  fail(error: string): void {
    this.change({ status: 'error', error });
  }

  override close(): void {
    this.connection.close();
    super.close();
  }

  private async setRefresh(refreshToken: string): Promise<void> {
    this.change({ isLoading: true });
    const isProduction = (await this.appStorage.getTraderEnv()) === 'prod';
    await launch(Promise.all([this.exchangeToken.execute(refreshToken), this.getSession.execute()]), {
      resultData: ([{ jwt }, { sessionId }]) => {
        if (!jwt || !sessionId) return;
        const binding = { login: refreshToken, password: jwt, sessionId };
        this.connect(isProduction ? ConnectionRequest.prod(binding) : ConnectionRequest.dev(binding));
      },
      errorData: (error) => this.fail(error),
    });
  }

  private connect(request: ConnectionRequest): void {
    this.connection.connect(request, {
      isUpdate: this.connectionType === 'update',
      onConnected: () => this.change({ status: 'success' }),
      onFailed: (error) => this.fail(connectionErrorText(error)),
    });
  }
}
