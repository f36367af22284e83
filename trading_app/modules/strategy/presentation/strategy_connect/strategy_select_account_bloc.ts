import { CoreL10n } from '~/core/generated/l10n';
import { NO_INTERNET_CODE } from '~/core/src/common/config/launch';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import type { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import type { CustomHttpError } from '~/core/src/common/data/network/custom_http_error';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { record } from '~/platform/record';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { untilSeen } from '~/trading_app/core/common/settled';
import { ForceUpdateUseCase } from '~/trading_app/modules/common/domain/use_cases/force_update_use_case';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import {
  CreateOperationAndExecuteUseCase,
  type CreateOperationResult,
} from '~/trading_app/modules/profile/domain/use_cases/operation_use_cases';
import { joining } from '~/trading_app/modules/strategy/domain/under_way';
import { CheckFollowingUseCase } from '~/trading_app/modules/strategy/domain/use_cases/check_following_use_case';

export class StrategySelectAccountState extends record('StrategySelectAccountState', {
  status: value<'loading' | 'waitingForNewAccount' | 'loaded' | 'failed'>('loading'),
  /** Those on the strategy's market. */
  accounts: value<readonly AccountModel[]>([]),
  /** Why accounts cannot follow the strategy, by their identifiers. */
  obstacles: value<ReadonlyMap<Id | null, string>>(new Map()),
  /** Whether accounts have to give up full coverage first, by their identifiers. The broker marks none so far. */
  needWarranty: value<ReadonlyMap<Id | null, boolean>>(new Map()),
  /** One that the client has opened from here. Told once. */
  newAccount: value<AccountModel | null>(null),
  /** Told once. */
  error: value(''),
}) {}

/** Finds the accounts that can follow a strategy. */
export class StrategySelectAccountBloc extends SessionCubit<StrategySelectAccountState> {
  private readonly repository = sl(HomeRepository);
  private readonly checkFollowing = sl(CheckFollowingUseCase);
  private readonly createOperation = sl(CreateOperationAndExecuteUseCase);
  private readonly forceUpdate = sl(ForceUpdateUseCase);

  constructor(private readonly strategy: StrategyModel) {
    super(new StrategySelectAccountState());
    this.listen(joining.stream, (starting) => {
      const { accountIsBeingConnected } = CoreL10n.current;
      const obstacles = [...starting].map((accountId) => [accountId, accountIsBeingConnected] as const);
      this.change({ obstacles: new Map([...this.state.obstacles, ...obstacles]) });
      void this.get();
    });
  }

  /** Does nothing while the list waits for a new account: without that one, the client would open one more. */
  async get(): Promise<void> {
    if (this.state.status !== 'waitingForNewAccount') await this.list();
  }

  /**
   * The broker takes a while to list an account that was just opened. Answers whether it has come to this list. `known`
   * are the accounts from before: the list may have the new one already when its opening is answered.
   */
  async waitForNewAccount(known: readonly AccountModel[]): Promise<boolean> {
    this.change({ status: 'waitingForNewAccount' });
    const knownIds = new Set(known.map(({ accountId }) => accountId));
    const hasCome = await this.launch(
      untilSeen(async () => {
        const accounts = await this.launch(this.load(), { load: 'accounts' });
        const newAccount = accounts?.find(({ accountId }) => !knownIds.has(accountId));
        if (newAccount) this.tellOnce({ newAccount });
        return newAccount !== undefined || this.isClosed;
      }),
    );
    await this.list();
    return hasCome ?? false;
  }

  /** Asks for an account's full coverage to be switched off, and answers with what the client signs for that. */
  disableWarranty({ agreement }: AccountModel): Promise<CreateOperationResult | undefined> {
    const request = { operationType: 'service_warranty100_off', agreementNumber: agreement ?? undefined };
    return this.once('disableWarranty', () =>
      this.launch(this.createOperation.execute(request), { errorData: (error) => this.tellOnce({ error }) }),
    );
  }

  /** Lets the account follow the strategy once the client has signed, and has the home broker update its data. */
  async notify({ accountId }: AccountModel): Promise<void> {
    this.change({ needWarranty: new Map(this.state.needWarranty).set(accountId, false) });
    await this.launch(this.forceUpdate.execute({ accountId }));
  }

  private async list(): Promise<void> {
    if (this.state.status === 'failed') this.change({ status: 'loading' });
    const request = this.load().then(async (accounts) => ({ accounts, obstacles: await this.check(accounts) }));
    await this.launch(request, {
      load: 'accounts',
      resultData: (found) => this.change({ status: 'loaded', ...found }),
      errorData: () => {
        const { status, accounts } = this.state;
        this.change({ status: status === 'loaded' || accounts.length > 0 ? 'loaded' : 'failed' });
      },
    });
  }

  private async load(): Promise<readonly AccountModel[]> {
    const accounts = await this.repository.getAccounts();
    return accounts.filter((account) => account.tradesOn(this.strategy.marketName));
  }

  private async check(accounts: readonly AccountModel[]): Promise<ReadonlyMap<Id | null, string>> {
    const strategyId = this.strategy.strategyId ?? 0;
    const unasked: CustomHttpError[] = [];
    const check = async ({ accountId }: AccountModel) => {
      if (joining.has(accountId)) return [accountId, CoreL10n.current.accountIsBeingConnected] as const;
      const obstacle = await this.checkFollowing.execute({ strategyId, accountId });
      const isAnswered = !obstacle || obstacle.said || ![null, NO_INTERNET_CODE].includes(obstacle.code);
      if (!isAnswered) unasked.push(obstacle);
      return [accountId, obstacle?.message ?? ''] as const;
    };
    const obstacles = new Map(await Promise.all(accounts.map(check)));
    // The broker could not be asked. Fails, since the accounts may well be available: "Refresh" asks again.
    if (unasked.length > 0 && unasked.length === accounts.length) throw unasked[0];
    return obstacles;
  }
}
