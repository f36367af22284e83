import { Subject } from 'rxjs';
import { beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { PortfolioModel } from '~/core/src/common/data/models/portfolio/portfolio_model';
import { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import { StrategyGraph } from '~/core/src/common/data/models/strategy_graph/strategy_graph';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { notices } from '~/core/src/common/presentation/overlays/notices';
import { lastingStorage } from '~/core/testing/lasting_storage';
import { latestService } from '~/core/testing/websocket_service';
import { locator } from '~/platform/locator';
import { HeldOperation } from '~/platform/testing/held_operation';
import { settle } from '~/platform/testing/settle';
import { refusal } from '~/platform/testing/wire';
import { StrategyRepository } from '~/trading_app/modules/strategy/data/repository/strategy_repository';
import { leaving } from '~/trading_app/modules/strategy/domain/under_way';
import { CheckFollowingUseCase } from '~/trading_app/modules/strategy/domain/use_cases/check_following_use_case';
import { SwitchServiceUseCase } from '~/trading_app/modules/strategy/domain/use_cases/switch_service_use_case';
import { ConnectedStrategiesBloc } from '~/trading_app/modules/strategy/presentation/connected_strategies/connected_strategies_bloc';
import { StrategyDetailCubit } from './strategy_detail_cubit';

vi.mock('~/core/src/common/data/network/services/websocket_service', () => import('~/core/testing/websocket_service'));

const strategy = new StrategyModel({
  strategyId: 5,
  rateAFExternalId: '41',
  rateACExternalId: 42,
  rateExternalId: 'x',
});
const portfolio = new PortfolioModel({ portfolioId: 7, accountId: 1, strategyId: 5, autofollow: true });
const account = new AccountModel({ accountId: 1, account: 'V1' });

/** Tells of every load of all portfolios. */
const portfolioSteam = new Subject<PromiseSettledResult<readonly PortfolioModel[]>>();
const repository = {
  portfolioSteam,
  getStrategy: vi.fn(),
  getPortfolios: vi.fn(),
  getStrategyGraph: vi.fn(),
  closeAll: vi.fn(async () => {}),
  portfolioStop: vi.fn(async () => {}),
};
const sign = vi.fn();
const confirmation = { confirmationCode: '123456', confirmationToken: 'T' };
const reloadConnected = vi.fn();
let switching: HeldOperation<unknown[], unknown>;

beforeEach(async () => {
  vi.resetAllMocks();
  await CoreL10n.load('en');
  SessionEnd.raise();
  switching = new HeldOperation();
  repository.getStrategy.mockResolvedValue(strategy);
  repository.getPortfolios.mockResolvedValue([portfolio]);
  repository.getStrategyGraph.mockResolvedValue(new StrategyGraph({ changePct: 7 }));
  lastingStorage();
  locator.standIn(StrategyRepository, repository);
  locator.standIn(MainApiService, { getAccountById: async () => account });
  locator.standIn(CheckFollowingUseCase, {});
  locator.standIn(ConnectedStrategiesBloc, { get: reloadConnected });
  locator.standIn(SwitchServiceUseCase, switching);
});

it('loads what it was not given when it opened, and each graph once', async () => {
  repository.getPortfolios.mockRejectedValueOnce(new Error('offline'));
  const cubit = new StrategyDetailCubit({ strategy: StrategyModel.empty(5) });
  await settle();
  // While it isn't known whether the client follows the strategy, it is not offered.
  expect(cubit.state).toMatchObject({ hasFailed: true, portfolio: null });
  await cubit.refresh();
  expect(cubit.state).toMatchObject({ hasFailed: false, strategy, portfolio, graphChangePct: '+7.0%' });

  repository.getStrategyGraph.mockResolvedValue(new StrategyGraph({ changePct: -0 }));
  await cubit.changeGraphPeriod('oneYear');
  expect(cubit.state.graphChangePct).toBe('-0.0%');
  await cubit.changeGraphPeriod('all');
  expect([cubit.state.graphChangePct, repository.getStrategyGraph.mock.calls.length]).toEqual(['+7.0%', 3]);
  cubit.close();
});

it('shows whether an account begins or ceases to follow the strategy', async () => {
  repository.getPortfolios.mockResolvedValue([]);
  const cubit = new StrategyDetailCubit({ strategy });
  await settle();
  const tell = (...value: PortfolioModel[]) => portfolioSteam.next({ status: 'fulfilled', value });
  const other = portfolio.copyWith({ portfolioId: 8, strategyId: 6 });
  tell(other);
  expect(cubit.state.portfolio).toBeNull();
  tell(other, portfolio);
  expect(cubit.state.portfolio).toEqual(portfolio);

  // The client signs for this account, and another takes its place before they have done so.
  const asked = cubit.disableStrategy({ portfolioId: 7, withSync: true });
  await settle();
  await switching.end(0, { docs: [], sign });
  await (await asked)?.sign(confirmation);
  tell(portfolio.copyWith({ portfolioId: 9, accountId: 2 }));
  // Nor does the other account begin to leave, where the client was still being asked about an earlier one.
  void cubit.disableStrategy({ portfolioId: 6, withSync: true });
  await settle();
  expect(switching.given).toHaveLength(1);
  await cubit.sync({ withSync: true });
  expect([repository.closeAll.mock.calls, repository.portfolioStop.mock.calls]).toEqual([[], []]);
  expect(cubit.state.progress).toBe('none');

  // The client has left the strategy on the broker's site meanwhile.
  tell(other);
  await cubit.sync({ withSync: false });
  expect(cubit.state.progress).toBe('disconnected');
  cubit.close();
});

it('leaves a strategy once: the service, the assets, the portfolio', async () => {
  const cubit = new StrategyDetailCubit({ strategy, portfolio });
  // Another account follows it too.
  repository.getPortfolios.mockResolvedValue([portfolio.copyWith({ portfolioId: 6, accountId: 2 }), portfolio]);
  await cubit.refresh();
  const told: string[] = [];
  cubit.stream.subscribe(({ error }) => error !== '' && told.push(error));
  const asked = [
    cubit.disableStrategy({ portfolioId: 7, withSync: true }),
    cubit.disableStrategy({ portfolioId: 7, withSync: true }),
  ];
  await settle();
  await switching.end(0, { docs: [], sign });
  const [signing, second] = await Promise.all(asked);
  expect([switching.given, second]).toMatchObject([[[account, 41, { isOn: false }]], undefined]);
  await signing?.sign(confirmation);

  for (const failure of [refusal({ message: 'The market is closed' }), refusal(null, 504)]) {
    repository.closeAll.mockRejectedValueOnce(failure);
    await cubit.sync({ withSync: true });
  }
  const silence = 'Failed to get a response. Check the Orders section';
  expect([told, cubit.state.progress]).toEqual([['The market is closed', silence], 'none']);
  expect(repository.portfolioStop).not.toHaveBeenCalled();
  // The assets are not sold again when only ending the portfolio has failed.
  repository.portfolioStop.mockRejectedValueOnce(refusal({ message: 'Try later' }));
  await cubit.sync({ withSync: true });
  expect(told.at(-1)).toBe('Try later');

  // The service is off already, so there is nothing more to sign, also on a page that is opened later.
  cubit.close();
  const later = new StrategyDetailCubit({ strategy, portfolio });
  const ending = later.disableStrategy({ portfolioId: 7, withSync: true });
  await settle();
  expect([repository.closeAll.mock.calls, repository.portfolioStop.mock.calls]).toEqual([
    [['1'], ['1'], ['1']],
    [[7], [7]],
  ]);
  expect(later.state.progress).toBe('disconnecting');
  latestService().push({ command: { commandId: 9, accountId: 1, strategyId: 5, status: 'Completed' } });
  expect(await ending).toBeUndefined();
  expect([later.state.progress, switching.given.length]).toEqual(['disconnected', 1]);
  later.close();
});

it('tells clients who left the page how leaving the strategy ended', async () => {
  const cubit = new StrategyDetailCubit({ strategy, portfolio });
  const asked = cubit.disableStrategy({ portfolioId: 7, withSync: false });
  await settle();
  await switching.end(0, { docs: [], sign });
  await (await asked)?.sign(confirmation);
  const ending = cubit.sync({ withSync: false });
  cubit.close();
  await settle();
  expect(leaving.has(7)).toBe(true);
  // Signed once more on a page that was still open: the client has chosen to keep the assets.
  const earlier = new StrategyDetailCubit({ strategy, portfolio, account });
  const askedEarlier = earlier.disableStrategy({ portfolioId: 7, withSync: true });
  await settle();
  await switching.end(1, { docs: [], sign });
  await (await askedEarlier)?.sign(confirmation);
  await earlier.sync({ withSync: true });
  expect(repository.closeAll).not.toHaveBeenCalled();
  earlier.close();
  latestService().push({ command: { commandId: 9, accountId: 1, strategyId: 5, status: 'Error', message: 'Closed' } });
  await ending;
  expect([leaving.has(7), notices.value.at(-1)?.message]).toEqual([false, 'Portfolio Deactivation: Closed']);
  expect(reloadConnected).toHaveBeenCalledOnce();
});

it('sells nothing on an earlier page once the client has chosen to keep the assets, though that has failed', async () => {
  const earlier = new StrategyDetailCubit({ strategy, portfolio, account });
  const later = new StrategyDetailCubit({ strategy, portfolio, account });
  const asked = [
    earlier.disableStrategy({ portfolioId: 7, withSync: true }),
    later.disableStrategy({ portfolioId: 7, withSync: false }),
  ];
  await settle();
  for (const [turn, signing] of asked.entries()) {
    await switching.end(turn, { docs: [], sign });
    await (await signing)?.sign(confirmation);
  }
  repository.portfolioStop.mockRejectedValueOnce(refusal({ message: 'Try later' }));
  await later.sync({ withSync: false });
  await earlier.sync({ withSync: true });
  expect([repository.closeAll.mock.calls, repository.portfolioStop.mock.calls]).toEqual([[], [[7]]]);
  // They can choose again there, without another signature.
  void earlier.disableStrategy({ portfolioId: 7, withSync: true });
  await settle();
  expect([repository.closeAll.mock.calls, switching.given.length]).toEqual([[['1']], 2]);
  earlier.close();
  later.close();
});
