import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import type { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { record } from '~/platform/record';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { GetAccountsUseCase } from '~/trading_app/modules/home/domain/use_cases/account_use_cases';
import { CheckFollowingUseCase } from '~/trading_app/modules/strategy/domain/use_cases/check_following_use_case';

const ATTEMPTS = 6;
/** Between two attempts, in milliseconds. */
const PAUSE = 2000;

export class StrategySelectAccountState extends record('StrategySelectAccountState', {
  status: value<'loading' | 'waitingForNewAccount' | 'loaded'>('loading'),
  /** Those on the strategy's market. */
  accounts: value<readonly AccountModel[]>([]),
  /** Why accounts cannot follow the strategy, by their identifiers. */
  obstacles: value<ReadonlyMap<Id | null, string>>(new Map()),
  /** One that the client has opened from here. Told once. */
  newAccount: value<AccountModel | null>(null),
}) {}

/** Finds the accounts that can follow a strategy. */
export class StrategySelectAccountBloc extends SessionCubit<StrategySelectAccountState> {
  private readonly getAccounts = sl(GetAccountsUseCase);
  private readonly checkFollowing = sl(CheckFollowingUseCase);

  constructor(private readonly strategy: StrategyModel) {
    super(new StrategySelectAccountState());
    void this.get();
  }

  async get(): Promise<void> {
    const request = this.load().then(async (accounts) => ({ accounts, obstacles: await this.check(accounts) }));
    await this.launch(request, {
      load: 'accounts',
      resultData: (found) => this.change({ status: 'loaded', ...found }),
      errorData: () => this.state.accounts.length > 0 && this.change({ status: 'loaded' }),
    });
  }

  /** The broker takes a while to list an account that was just opened. */
  async waitForNewAccount(): Promise<void> {
    this.change({ status: 'waitingForNewAccount' });
    const known = new Set(this.state.accounts.map(({ accountId }) => accountId));
    for (let attempt = 0; attempt < ATTEMPTS && !this.isClosed; attempt++) {
      if (attempt > 0) await new Promise((resolve) => setTimeout(resolve, PAUSE));
      const accounts = await this.launch(this.load(), { load: 'accounts' });
      const newAccount = accounts?.find(({ accountId }) => !known.has(accountId));
      if (newAccount === undefined) continue;
      this.tellOnce({ newAccount });
      break;
    }
    await this.get();
  }

  private async load(): Promise<readonly AccountModel[]> {
    const accounts = await this.getAccounts.execute(true);
    return accounts.filter(({ marketName }) => marketName === this.strategy.marketName);
  }

  private async check(accounts: readonly AccountModel[]): Promise<ReadonlyMap<Id | null, string>> {
    const strategyId = this.strategy.strategyId ?? 0;
    const check = async ({ accountId }: AccountModel) => {
      const obstacle = await this.checkFollowing.execute({ strategyId, accountId });
      return [accountId, obstacle?.message ?? ''] as const;
    };
    return new Map(await Promise.all(accounts.map(check)));
  }
}
