import { CoreL10n } from '~/core/generated/l10n';
import type { TraderEnv } from '~/core/src/common/config/enums/trader_env';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { TradingConnection } from '~/trading_app/modules/authorization/domain/trading_connection';
import { BrisolSsoAuthUseCase } from '~/trading_app/modules/authorization/domain/use_cases/brisol_sign_in_use_cases';
import { CheckConnectionsBrisolUseCase } from '~/trading_app/modules/authorization/domain/use_cases/check_connections_brisol_use_case';
import { PrepareConnectionUseCase } from '~/trading_app/modules/authorization/domain/use_cases/prepare_connection_use_case';

export class AccountCreatedState extends record('AccountCreatedState', {
  isLoading: value(false),
  isSuccess: value(false),
  /** Why the account could not be connected. */
  error: value(''),
}) {}

export interface PartnerLogin {
  readonly login: string;
  readonly password: string;
  readonly env: TraderEnv;
}

/** Makes an account that was just opened at the partner broker ready for trading. */
export class AccountCreatedCubit extends SessionCubit<AccountCreatedState> {
  private readonly signOn = sl(BrisolSsoAuthUseCase);
  private readonly prepare = sl(PrepareConnectionUseCase);
  private readonly checkConnections = sl(CheckConnectionsBrisolUseCase);
  private readonly connection = new TradingConnection();

  constructor(private readonly partnerLogin: PartnerLogin) {
    super(new AccountCreatedState());
  }

  async run(): Promise<void> {
    if (this.state.isLoading) return;
    this.change({ isLoading: true });
    const { env, ...credentials } = this.partnerLogin;
    const request = this.signOn.execute(credentials).then((token) => this.prepare.execute(token, env));
    await this.launch(request, {
      resultData: (prepared) =>
        this.connection.connect(prepared, {
          onConnected: () => {
            void this.launch(this.checkConnections.execute());
            this.change({ isSuccess: true });
          },
          onFailed: (error) => this.fail(error?.message || CoreL10n.current.connectionFailed),
        }),
      errorData: (error) => this.fail(error),
    });
  }

  override close(): void {
    this.connection.close();
    super.close();
  }

  private fail(error: string): void {
    this.change({ error });
  }
}
