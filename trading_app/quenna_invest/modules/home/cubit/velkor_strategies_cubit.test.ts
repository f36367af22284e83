import { firstValueFrom, Subject } from 'rxjs';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { PortfolioModel } from '~/core/src/common/data/models/portfolio/portfolio_model';
import { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import { services } from '~/core/testing/websocket_service';
import { locator } from '~/platform/locator';
import { settle } from '~/platform/testing/settle';
import { StrategyRepository } from '~/trading_app/modules/strategy/data/repository/strategy_repository';
import { GetInvestProfileUseCase } from '~/trading_app/modules/strategy/domain/use_cases/get_invest_profile_use_case';
import { VelkorStrategiesCubit } from './velkor_strategies_cubit';
import type { StrategiesByTag } from './velkor_strategies_state';

vi.mock('~/core/src/common/data/network/services/websocket_service', () => import('~/core/testing/websocket_service'));

const bonds = { tagsEn: ['Bonds'] };
const strategies = [
  new StrategyModel({ strategyId: 1, riskLevelId: 5, ...bonds }),
  new StrategyModel({ strategyId: 2, riskLevelId: 3, tagsEn: ['Premium', 'Bonds'] }),
  new StrategyModel({ strategyId: 3, riskLevelId: 4, ...bonds }),
  new StrategyModel({ strategyId: 4 }),
];

const getProfile = vi.fn();
const getPortfolios = vi.fn();
const getAvailableStrategies = vi.fn();

const ids = (groups: StrategiesByTag) =>
  Object.fromEntries([...groups].map(([tag, group]) => [tag, group.map(({ strategyId }) => strategyId)]));

const cubits: VelkorStrategiesCubit[] = [];

async function loaded(): Promise<VelkorStrategiesCubit> {
  const cubit = new VelkorStrategiesCubit();
  cubits.push(cubit);
  await settle();
  return cubit;
}

beforeEach(async () => {
  await CoreL10n.load('en');
  vi.resetAllMocks();
  getProfile.mockResolvedValue({ riskProfileId: 3 });
  getPortfolios.mockResolvedValue([new PortfolioModel({ strategyId: 1 })]);
  getAvailableStrategies.mockResolvedValue(strategies);
  locator.standIn(GetInvestProfileUseCase, { execute: getProfile });
  locator.standIn(StrategyRepository, { getPortfolios, getAvailableStrategies });
});

afterEach(() => {
  for (const cubit of cubits.splice(0)) cubit.close();
});

it('splits strategies by what the client follows and by their risk profile', async () => {
  const { state } = await loaded();
  expect(ids(state.connectedStrategies)).toEqual({ bonds: [1] });
  expect(ids(state.suitableStrategies)).toEqual({ bonds: [2], premium: [2], other: [4] });
  expect(ids(state.otherStrategies)).toEqual({ bonds: [3] });
  expect(state.tags).toEqual(new Set(['bonds', 'premium', 'other']));

  getProfile.mockRejectedValue(new Error('id is null'));
  const unknown = (await loaded()).state;
  expect(ids(unknown.suitableStrategies)).toEqual({ bonds: [2, 3], premium: [2], other: [4] });
  expect(unknown).toMatchObject({ status: 'success', otherStrategies: new Map() });
});

it('filters each list by itself, and keeps the filter after a reload', async () => {
  const cubit = await loaded();
  const shown = () => ids(cubit.state.suitableStrategiesFiltered);
  cubit.toggleTag('suitable', 'premium');
  expect([shown(), cubit.state.suitableSelectedAll, cubit.state.otherSelectedAll]).toEqual([
    { premium: [2] },
    false,
    true,
  ]);
  getAvailableStrategies.mockResolvedValue(strategies.slice(2));
  await cubit.get();
  await settle();
  expect([shown(), ids(cubit.state.suitableStrategies)]).toEqual([{}, { other: [4] }]);
  cubit.toggleTag('suitable', 'premium');
  expect([shown(), cubit.state.suitableSelectedAll]).toEqual([{ other: [4] }, true]);
  cubit.toggleTag('suitable', 'bonds');
  cubit.setSelectedAll('suitable');
  expect([shown(), cubit.state.suitableSelectedAll]).toEqual([{ other: [4] }, true]);
});

it('loads anew when the broker has carried out a command or the risk profile has changed', async () => {
  const cubit = await loaded();
  const [commands, riskChanges] = ['CommandStatusChanged', 'UserRiskChanged'].map((channel) =>
    services.findLast(({ requests }) => requests[0]?.channels.includes(channel)),
  );
  commands?.push({ command: { status: 'Progress' } });
  riskChanges?.push({ channel: 'UserRiskChanged' });
  await settle();
  expect(getProfile).toHaveBeenCalledTimes(1);
  commands?.push({ command: { status: 'Completed' } });
  riskChanges?.push({ user: { riskProfileId: 5 } });
  expect(getProfile).toHaveBeenCalledTimes(3);
  cubit.close();
  expect([commands?.isOpen, riskChanges?.isOpen]).toEqual([false, false]);
});

it('drops what comes late, and keeps what it shows when a load fails', async () => {
  const cubit = await loaded();
  const late = new Subject<readonly StrategyModel[]>();
  getAvailableStrategies.mockReturnValueOnce(firstValueFrom(late));
  void cubit.get();
  await settle();
  void cubit.get();
  await settle();
  late.next([]);
  await settle();
  expect(ids(cubit.state.otherStrategies)).toEqual({ bonds: [3] });

  getProfile.mockRejectedValueOnce(new Error('offline'));
  await cubit.get();
  expect(ids(cubit.state.otherStrategies)).toEqual({ bonds: [3] });

  getPortfolios.mockRejectedValue(new Error('offline'));
  const { connectedStrategies, portfolios } = cubit.state;
  await cubit.get();
  expect(cubit.state).toMatchObject({ status: 'error', connectedStrategies, portfolios });
  expect(cubit.state.message).toBe(CoreL10n.current.unknownError);

  void cubit.get();
  cubit.close();
  await settle();
  expect(cubit.state.status).toBe('loading');
});
