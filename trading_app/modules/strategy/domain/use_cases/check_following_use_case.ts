import { launch } from '~/core/src/common/config/launch';
import type { CustomHttpError } from '~/core/src/common/data/network/custom_http_error';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { sl, UseCase } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';

interface CheckFollowingParams {
  readonly strategyId: Id;
  /** Without an account, the check is about the client in general. */
  readonly accountId?: Id | null;
  /** Whether the account needs to have its paid services already. */
  readonly needsServices?: boolean;
}

/** Asks the broker whether a strategy may be followed. */
export class CheckFollowingUseCase extends UseCase {
  private readonly api = sl(MainApiService);
  private readonly secureStorage = sl(SecureStorage);

  /** Answers with what stands in the way; null when nothing does. */
  async execute({
    strategyId,
    accountId = null,
    needsServices = false,
  }: CheckFollowingParams): Promise<CustomHttpError | null> {
    const userId = accountId === null ? await this.secureStorage.getUserId() : null;
    const request = { strategyId, accountId, userId, skipServiceCheck: !needsServices };
    const obstacles: CustomHttpError[] = [];
    const check = launch(this.api.checkConnectionToStrategy(request), {
      errorDataWithCode: (error) => obstacles.push(error),
    });
    // `launch` reports no error for a stale answer, so the next client would go on to follow the strategy.
    await SessionEnd.guard(check);
    return obstacles[0] ?? null;
  }
}
