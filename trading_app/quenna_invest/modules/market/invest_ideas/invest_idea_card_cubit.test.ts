import { of, throwError } from 'rxjs';
import { expect, it } from 'vitest';
import { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import { SignalModel } from '~/core/src/common/data/models/signal/signal_model';
import { SymbolModel } from '~/core/src/common/data/models/symbol/symbol';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { locator } from '~/platform/locator';
import { GetInvestIdeaSignalsUseCase } from '~/trading_app/modules/strategy/domain/use_cases/get_invest_idea_signals_use_case';
import { SymbolRepository } from '~/trading_app/quenna_invest/modules/market/common/symbol_repository';
import { InvestIdeaCardCubit } from './invest_idea_card_cubit';

it('loads a missing instrument again with the ideas of its page, and the price when the details open', async () => {
  let price: number | null = null;
  const answer = (make: () => object) => () => (price === null ? throwError(() => new Error('offline')) : of(make()));
  locator.standIn(SymbolRepository, {
    getSymbol: answer(() => new SymbolModel({ id: 'A' })),
    getSymbolSnapshot: answer(() => new SymbolSnapshotModel({ price })),
  });
  locator.standIn(MainApiService, {
    getAvailableStrategies: async () => [{ strategyId: 1 }],
    getStrategySignals: async () => [],
  });
  const cubit = new InvestIdeaCardCubit(new SignalModel({ symbol: 'A' }));
  const known = () => [cubit.state.isSymbolLoading, cubit.state.symbol?.id, cubit.state.snapshot?.price];
  expect(known()).toEqual([false, undefined, undefined]);
  price = 100;
  await new GetInvestIdeaSignalsUseCase().execute(5);
  expect(known()).toEqual([false, 'A', 100]);
  price = 120;
  cubit.load();
  expect(known()).toEqual([false, 'A', 120]);
});
