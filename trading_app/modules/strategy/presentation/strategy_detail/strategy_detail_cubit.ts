import { CoreL10n } from '~/core/generated/l10n';
import { ShownError } from '~/core/src/common/config/launch';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import type { PortfolioModel } from '~/core/src/common/data/models/portfolio/portfolio_model';
import type { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import type { StrategyGraph } from '~/core/src/common/data/models/strategy_graph/strategy_graph';
import type { CustomHttpError } from '~/core/src/common/data/network/custom_http_error';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { showOverlayError, showOverlaySuccess } from '~/core/src/common/presentation/overlays/notices';
import { sl } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { storedUntilEnd } from '~/trading_app/core/common/cut_off';
import { type GraphPeriod, XGraphPeriod } from '~/trading_app/core/common/enums/graph_period';
import { isAnswered, orLost } from '~/trading_app/core/common/is_answered';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import type { Signing } from '~/trading_app/modules/common/presentation/signing/docs_signing_cubit';
import { StrategyRepository } from '~/trading_app/modules/strategy/data/repository/strategy_repository';
import { hasServiceOf, serviceOf } from '~/trading_app/modules/strategy/domain/connection_type';
import { stopFollowing } from '~/trading_app/modules/strategy/domain/following_commands';
import { leaving } from '~/trading_app/modules/strategy/domain/under_way';
import { CheckFollowingUseCase } from '~/trading_app/modules/strategy/domain/use_cases/check_following_use_case';
import { SwitchServiceUseCase } from '~/trading_app/modules/strategy/domain/use_cases/switch_service_use_case';
import { ConnectedStrategiesBloc } from '~/trading_app/modules/strategy/presentation/connected_strategies/connected_strategies_bloc';
import { StrategyDetailState } from './strategy_detail_state';

interface OpenedWith {
  readonly strategy: StrategyModel;
  readonly portfolio?: PortfolioModel | null | undefined;
  readonly account?: AccountModel | null | undefined;
}

interface LeavingChoice {
  readonly portfolioId: Id | null;
  readonly withSync: boolean;
}

/** By portfolio: whether the client has chosen to sell what it holds. The latest choice on any page counts. */
const choices = new Map<Id, boolean>();
SessionEnd.stream.subscribe(() => choices.clear());

/** One strategy: what it is, how it did, and how the client leaves it. */
export class StrategyDetailCubit extends SessionCubit<StrategyDetailState> {
  private readonly repository = sl(StrategyRepository);
  private readonly api = sl(MainApiService);
  private readonly checkFollowing = sl(CheckFollowingUseCase);
  private readonly switchService = sl(SwitchServiceUseCase);
  /** The strategy is loaded, and it is known whether the client follows it. */
  private isKnown = false;
  private readonly account: AccountModel | null;

  constructor({ strategy, portfolio = null, account = null }: OpenedWith) {
    super(new StrategyDetailState({ strategy, portfolio }));
    // Keeps the page from getting stale: it would offer a strategy that an account has begun to follow since.
    this.listen(this.repository.portfolioSteam, (loaded) => {
      if (!this.isKnown || loaded.status === 'rejected') return;
      this.amend((state) => state.copyWith({ portfolio: state.findOwn(loaded.value) }));
    });
    this.account = account;
    this.isKnown = !strategy.isEmpty && portfolio !== null;
    if (!this.isKnown) void this.load();
    void this.getGraph();
  }

  async refresh(): Promise<void> {
    await Promise.all([this.load(), this.getGraph()]);
  }

  async changeGraphPeriod(graphPeriod: GraphPeriod): Promise<void> {
    this.change({ graphPeriod });
    if (!this.state.graph) await this.getGraph();
  }

  /** Answers with what keeps the client from following the strategy, and with null when nothing does. */
  check(): Promise<CustomHttpError | null | undefined> {
    const { strategyId } = this.state.strategy;
    return this.busily('check', () => this.checkFollowing.execute({ strategyId: strategyId ?? 0 }));
  }

  /**
   * Begins to leave the strategy with this portfolio, and answers with what the client signs for that. With `withSync`
   * the account sells what it holds.
   */
  async disableStrategy({ portfolioId, withSync }: LeavingChoice): Promise<Signing | undefined> {
    // Race: another account may have taken its place while the client was asked, and would be sold out instead.
    if (portfolioId !== (this.state.portfolio?.portfolioId ?? null)) {
      this.fail(CoreL10n.current.errorOccurred);
      return undefined;
    }
    if (portfolioId !== null) choices.set(portfolioId, withSync);
    if (portfolioId === null || !leaving.isSigned(portfolioId)) {
      return this.busily('disable', () => this.beginDeactivation());
    }
    await this.sync({ withSync });
    return undefined;
  }

  /** Leaves the strategy once the client has signed, also when they have left the page. */
  async sync({ withSync }: { withSync: boolean }): Promise<void> {
    await this.once('sync', async () => {
      this.change({ progress: 'disconnecting' });
      await this.launch(this.leave(withSync), {
        outlivesPage: true,
        resultData: () => this.tell(null),
        errorData: (error) => this.tell(error),
      });
    });
  }

  /** Tells how leaving the strategy has ended, also when the client has left the page. */
  private tell(error: string | null): void {
    if (this.isClosed) {
      const { portfolioDisconnection, successfully } = CoreL10n.current;
      if (error === null) showOverlaySuccess(`${portfolioDisconnection}: ${successfully}`);
      else showOverlayError(`${portfolioDisconnection}: ${error}`);
      void sl(ConnectedStrategiesBloc).get();
    } else if (error === null) {
      this.change({ progress: 'disconnected' });
    } else {
      this.change({ progress: 'none' });
      this.fail(error);
      void this.load();
    }
  }

  private async load(): Promise<void> {
    const { strategyId } = this.state.strategy;
    if (strategyId === null) return;
    this.change({ hasFailed: false, message: '' });
    const { repository } = this;
    const request = Promise.all([repository.getStrategy(strategyId), repository.getPortfolios({ strategyId })]);
    await this.launch(request, {
      load: 'strategy',
      loading: (isLoading) => this.change({ isLoading: isLoading && !this.isKnown }),
      resultData: ([strategy, portfolios]) => {
        this.isKnown = true;
        this.change({ strategy, portfolio: this.state.findOwn(portfolios) });
      },
      errorData: (message) => this.change(this.isKnown ? { message } : { hasFailed: true }),
    });
  }

  private async getGraph(): Promise<void> {
    const { strategy, graphPeriod: period } = this.state;
    if (strategy.strategyId === null) return;
    const keep = (graph: StrategyGraph | null | undefined) =>
      this.change({ graphs: new Map(this.state.graphs).set(period, graph) });
    // A graph that failed before counts as loading again.
    keep(this.state.graph ?? undefined);
    const from = XGraphPeriod.getDate(period);
    await this.launch(this.repository.getStrategyGraph(strategy.strategyId, from), {
      load: period,
      resultData: keep,
      errorData: () => this.state.graphs.get(period) ?? keep(null),
    });
  }

  private async beginDeactivation(): Promise<Signing> {
    const { strategy, portfolio } = this.state;
    const account = await this.findAccount(portfolio);
    if (!account?.account) throw new ShownError(CoreL10n.current.errorOccurred);
    const type = portfolio?.autofollow ? 'autoFollow' : 'autoConsult';
    const serviceId = serviceOf(strategy, type) ?? serviceOf(strategy, 'none') ?? 0;
    const switching = { isOn: false, isIn: hasServiceOf(type) };
    const signing = await this.switchService.execute(account, serviceId, switching);
    return leaving.remembering(signing, portfolio?.portfolioId ?? '');
  }

  private async findAccount(portfolio: PortfolioModel | null): Promise<AccountModel | null> {
    const { accountId = null } = portfolio ?? {};
    if (accountId === null || accountId === this.account?.accountId) return this.account;
    return this.api.getAccountById(String(accountId));
  }

  private async leave(withSync: boolean): Promise<void> {
    // Another device has left it meanwhile.
    if (this.state.portfolio === null && !withSync) return;
    const { accountId, strategyId, portfolioId } = this.state.portfolio ?? {};
    const { errorOccurred, orderTimeoutTitle, orderTimeoutSubtitle } = CoreL10n.current;
    // Stale: another portfolio may have taken the place of the one that the client signed to end. Or they have chosen on
    // another page to keep what this one would sell.
    const isWanted = portfolioId && leaving.isSigned(portfolioId) && choices.get(portfolioId) === withSync;
    if (!accountId || !strategyId || !isWanted || leaving.has(portfolioId)) throw new ShownError(errorOccurred);
    const sell = async () => {
      // The assets may be on sale already: a retry could sell them twice.
      if (await isAnswered(orLost(this.repository.closeAll(String(accountId))))) return;
      throw new ShownError(`${orderTimeoutTitle}. ${orderTimeoutSubtitle}`);
    };
    const leave = async () => {
      if (withSync) await leaving.doOnce(portfolioId, sell);
      await stopFollowing({ accountId, strategyId, portfolioId });
    };
    await leaving.finish(portfolioId, () => storedUntilEnd('leaving', this.state.strategy.name, leave));
  }

  /** Asks the broker for something. A double tap asks once. */
  private busily<T>(name: string, request: () => Promise<T>): Promise<T | undefined> {
    return this.once(name, () =>
      this.launch(request(), {
        loading: (isBusy) => this.change({ isBusy }),
        errorData: (error) => this.fail(error),
      }),
    );
  }

  private fail(error: string): void {
    this.tellOnce({ error });
  }
}
