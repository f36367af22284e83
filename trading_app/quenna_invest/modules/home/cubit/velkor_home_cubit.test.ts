import { beforeEach, expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { PortfolioModel } from '~/core/src/common/data/models/portfolio/portfolio_model';
import { SignalModel } from '~/core/src/common/data/models/signal/signal_model';
import { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { latestService } from '~/core/testing/websocket_service';
import { locator } from '~/platform/locator';
import { settle } from '~/platform/testing/settle';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import { GetInvestIdeaSignalsUseCase } from '~/trading_app/modules/strategy/domain/use_cases/strategy_use_cases';
import { VelkorHomeCubit } from './velkor_home_cubit';

vi.mock('~/core/src/common/data/network/services/websocket_service', () => import('~/core/testing/websocket_service'));

interface Load {
  resolve(answer: readonly unknown[]): void;
  reject(error: Error): void;
}

/** In the order in which they began. */
let loads: { portfolios: Load[]; strategies: Load[]; ideas: Load[] };

function showBanner(text: string): void {
  locator.singleton<object>(AppRemoteConfig, { getBanner: text });
}

function begin(kind: keyof typeof loads): () => Promise<unknown> {
  return () => new Promise((resolve, reject) => void loads[kind].push({ resolve, reject }));
}

async function end(kind: keyof typeof loads, index: number, answer: readonly unknown[] | Error): Promise<void> {
  const load = loads[kind].at(index);
  if (answer instanceof Error) load?.reject(answer);
  else load?.resolve(answer);
  await settle();
}

const following = (strategyId: number) => [new PortfolioModel({ strategyId, accountId: strategyId * 10 })];
const strategies = [1, 2].map((strategyId) => new StrategyModel({ strategyId }));

beforeEach(async () => {
  await CoreL10n.load('en');
  loads = { portfolios: [], strategies: [], ideas: [] };
  showBanner('');
  locator.singleton<object>(MainApiService, {
    getPortfolios: begin('portfolios'),
    getAvailableStrategies: begin('strategies'),
  });
  locator.singleton<object>(GetInvestIdeaSignalsUseCase, { execute: begin('ideas') });
});

it('keeps what it shows until something newer arrives, and drops what comes late', async () => {
  const cubit = new VelkorHomeCubit();
  await end('portfolios', 0, following(1));
  expect(cubit.state.isKnown).toBe(false);
  await end('strategies', 0, strategies);
  expect(cubit.state.isKnown).toBe(true);
  await end('ideas', 0, [new SignalModel({ signalId: 7 }), new SignalModel({ signalId: 6 })]);
  const portfolio = cubit.state.portfolioForAccount(10);
  expect(cubit.state.strategyForPortfolio(portfolio)).toBe(strategies[0]);
  expect(cubit.state.availableStrategies).toEqual([strategies[1]]);

  void cubit.get();
  void cubit.get();
  await end('portfolios', 2, following(2));
  await end('portfolios', 1, following(1));
  await end('ideas', 2, new Error('offline'));
  expect(cubit.state).toMatchObject({ status: 'success', ideaSignal: { signalId: 7 } });
  expect(cubit.state.availableStrategies).toEqual([strategies[0]]);

  await end('strategies', 2, new Error('offline'));
  expect(cubit.state).toMatchObject({ status: 'error', message: CoreL10n.current.unknownError, strategies });
  void cubit.get();
  cubit.close();
  await end('portfolios', 3, []);
  expect(cubit.state.portfolios).toHaveLength(1);
});

it('loads anew when the broker has done what a strategy asked for', () => {
  const cubit = new VelkorHomeCubit();
  const hear = (command: object | null) => latestService().push({ command });
  hear(null);
  hear({ status: 'Progress' });
  expect(loads.portfolios).toHaveLength(1);
  hear({ status: 'Completed' });
  expect(loads.portfolios).toHaveLength(2);
  cubit.close();
});

it.each([
  ['{"show": true}', true],
  ['{"show": "true"}', false],
  ['{"show": 1}', false],
  ['[true]', false],
  ['null', false],
  ['', false],
])('takes %s from the operators', (text, isShown) => {
  showBanner(text);
  expect(new VelkorHomeCubit().state.showBanners).toBe(isShown);
});
