import { CoreL10n } from '~/core/generated/l10n';
import type { TraderEnv } from '~/core/src/common/config/enums/trader_env';
import { ShownError } from '~/core/src/common/config/launch';
import { ConnectionRequest } from '~/core/src/common/data/models/connection/connection_model';
import type { Token } from '~/core/src/common/data/models/session/token';
import { CreateOrGetSessionUseCase } from '~/core/src/components/auth/domain/use_cases/create_or_get_session_use_case';
import { sl, UseCase } from '~/platform/locator';

/** Makes the request that connects a client's accounts, from the tokens of the broker that holds them. */
export class PrepareConnectionUseCase extends UseCase {
  private readonly getSession = sl(CreateOrGetSessionUseCase);

  async execute({ jwt, refreshToken }: Token, env: TraderEnv = 'prod'): Promise<ConnectionRequest> {
    const { sessionId } = await this.getSession.execute();
    if (!jwt || !refreshToken) throw new ShownError(CoreL10n.current.invalidTokenRetry);
    if (!sessionId) throw new ShownError(CoreL10n.current.errorOccurred);
    return ConnectionRequest[env]({ login: refreshToken, password: jwt, sessionId });
  }
}
