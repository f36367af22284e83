import { EMPTY } from 'rxjs';
import { beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { PortfolioModel } from '~/core/src/common/data/models/portfolio/portfolio_model';
import { SignalModel } from '~/core/src/common/data/models/signal/signal_model';
import { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import { latestService } from '~/core/testing/websocket_service';
import { locator } from '~/platform/locator';
import { HeldOperation } from '~/platform/testing/held_operation';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import { StrategyRepository } from '~/trading_app/modules/strategy/data/repository/strategy_repository';
import { GetInvestIdeaSignalsUseCase } from '~/trading_app/modules/strategy/domain/use_cases/get_invest_idea_signals_use_case';
import { VelkorHomeCubit } from './velkor_home_cubit';

vi.mock('~/core/src/common/data/network/services/websocket_service', () => import('~/core/testing/websocket_service'));

let portfolios: HeldOperation<[], readonly PortfolioModel[]>;
let strategies: HeldOperation<[], readonly StrategyModel[]>;
let ideas: HeldOperation<[], readonly SignalModel[]>;

function showBanner(text: string): void {
  locator.standIn(AppRemoteConfig, { getBanner: text });
}

const following = (strategyId: number) => [new PortfolioModel({ strategyId, accountId: strategyId * 10 })];
const offered = [1, 2].map((strategyId) => new StrategyModel({ strategyId }));

beforeEach(async () => {
  await CoreL10n.load('en');
  [portfolios, strategies, ideas] = [new HeldOperation(), new HeldOperation(), new HeldOperation()];
  showBanner('');
  locator.standIn(StrategyRepository, {
    portfolioSteam: EMPTY,
    getPortfolios: portfolios.execute,
    getStrategies: strategies.execute,
  });
  locator.standIn(GetInvestIdeaSignalsUseCase, ideas);
});

it('keeps what it shows until something newer arrives, and drops what comes late', async () => {
  const cubit = new VelkorHomeCubit();
  await portfolios.end(0, following(1));
  expect(cubit.state.isKnown).toBe(false);
  await strategies.end(0, offered);
  expect(cubit.state.isKnown).toBe(true);
  await ideas.end(0, [new SignalModel({ signalId: 7 }), new SignalModel({ signalId: 6 })]);
  const portfolio = cubit.state.portfolioForAccount(10);
  expect(cubit.state.strategyForPortfolio(portfolio)).toBe(offered[0]);
  expect(cubit.state.availableStrategies).toEqual([offered[1]]);

  void cubit.get();
  void cubit.get();
  await portfolios.end(2, following(2));
  await portfolios.end(1, following(1));
  await ideas.end(2, new Error('offline'));
  expect(cubit.state).toMatchObject({ status: 'success', ideaSignal: { signalId: 7 } });
  expect(cubit.state.availableStrategies).toEqual([offered[0]]);

  await strategies.end(2, new Error('offline'));
  expect(cubit.state).toMatchObject({ status: 'error', message: CoreL10n.current.unknownError, strategies: offered });
  void cubit.get();
  cubit.close();
  await portfolios.end(3, []);
  expect(cubit.state.portfolios).toHaveLength(1);
});

it('loads anew when the broker has carried out a command', () => {
  const cubit = new VelkorHomeCubit();
  const hear = (command: object | null) => latestService().push({ command });
  hear(null);
  hear({ status: 'Progress' });
  expect(portfolios.given).toHaveLength(1);
  hear({ status: 'Completed' });
  expect(portfolios.given).toHaveLength(2);
  cubit.close();
});

it.each([
  ['{"show": true, "title": 7}', true],
  ['{"show": "true"}', false],
  ['{"show": 1}', false],
  ['[true]', false],
  ['null', false],
  ['', false],
])('reads from the remote setting %s whether banners are shown: %s', (text, isShown) => {
  showBanner(text);
  expect(new VelkorHomeCubit().state.showBanners).toBe(isShown);
});
