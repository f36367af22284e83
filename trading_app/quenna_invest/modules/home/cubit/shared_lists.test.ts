import { beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import type { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { services } from '~/core/testing/websocket_service';
import { locator } from '~/platform/locator';
import { settle } from '~/platform/testing/settle';
import { SETTLING, tellChange } from '~/trading_app/core/common/settled';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import { StrategyRepository } from '~/trading_app/modules/strategy/data/repository/strategy_repository';
import { GetInvestIdeaSignalsUseCase } from '~/trading_app/modules/strategy/domain/use_cases/get_invest_idea_signals_use_case';
import { GetInvestProfileUseCase } from '~/trading_app/modules/strategy/domain/use_cases/get_invest_profile_use_case';
import { ConnectedStrategiesBloc } from '~/trading_app/modules/strategy/presentation/connected_strategies/connected_strategies_bloc';
import { VelkorHomeCubit } from './velkor_home_cubit';
import { VelkorStrategiesCubit } from './velkor_strategies_cubit';

vi.mock('~/core/src/common/data/network/services/websocket_service', () => import('~/core/testing/websocket_service'));

const getPortfolios = vi.fn(async () => []);
const getAvailableStrategies = vi.fn(async (_: { type?: string | null }) => []);

beforeEach(async () => {
  await CoreL10n.load('en');
  locator.standIn(AppRemoteConfig, { getBanner: '' });
  locator.standIn(GetInvestProfileUseCase, { execute: async () => ({ riskProfileId: 3 }) });
  locator.standIn(GetInvestIdeaSignalsUseCase, { execute: async () => [] });
  const api = { getPortfolios, getAvailableStrategies } as unknown as MainApiService;
  locator.singleton(StrategyRepository, new StrategyRepository(api));
});

it('asks for each list once for all screens, and again when the stream or the client changes it', async () => {
  /** Counts the requests for portfolios, for strategies of all types, and for those of the type "signals". */
  const requests = () => {
    const types = getAvailableStrategies.mock.calls.map(([{ type }]) => type);
    return [getPortfolios.mock.calls, ...[undefined, 'signals'].map((one) => types.filter((type) => type === one))].map(
      ({ length }) => length,
    );
  };
  void new ConnectedStrategiesBloc().get();
  const home = new VelkorHomeCubit();
  await settle();
  expect(requests()).toEqual([1, 1, 0]);
  const strategies = new VelkorStrategiesCubit();
  await settle();
  expect(requests()).toEqual([1, 1, 1]);
  const commands = services.filter(({ requests: [request] }) => request?.channels.includes('CommandStatusChanged'));
  expect(commands).toHaveLength(1);
  vi.useFakeTimers();
  for (let orders = 0; orders < 30; orders++) commands[0]?.push({ command: { status: 'Completed' } });
  await vi.advanceTimersByTimeAsync(0);
  expect(requests()).toEqual([2, 2, 2]);
  commands[0]?.push({ channel: 'PortfolioStatusChanged', portfolio: { topUpNeeded: false } });
  await vi.advanceTimersByTimeAsync(5000);
  expect(requests()).toEqual([3, 3, 3]);
  strategies.close();
  tellChange();
  await vi.advanceTimersByTimeAsync(SETTLING);
  expect(requests()).toEqual([4, 3, 3]);
  vi.useRealTimers();
  // Whole lists: an account may follow what a first page leaves out.
  for (const [request] of getAvailableStrategies.mock.calls) expect(request).toMatchObject({ pagination: false });
  home.close();
  expect(commands[0]?.isOpen).toBe(false);
});
