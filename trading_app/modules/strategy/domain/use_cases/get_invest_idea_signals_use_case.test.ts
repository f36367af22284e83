import { expect, it } from 'vitest';
import { SignalModel } from '~/core/src/common/data/models/signal/signal_model';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { locator } from '~/platform/locator';
import { GetInvestIdeaSignalsUseCase } from './get_invest_idea_signals_use_case';

it('leaves out ideas of an unknown type, which would be shown as advice to buy', async () => {
  const types = ['Sell', 'Write', null];
  locator.standIn(MainApiService, {
    getAvailableStrategies: async () => [{ strategyId: 1 }],
    getStrategySignals: async () => types.map((type) => SignalModel.fromJson({ type })),
  });
  const ideas = await new GetInvestIdeaSignalsUseCase().execute(9);
  expect(ideas.map(({ type }) => type)).toEqual(['sell', null]);
});
