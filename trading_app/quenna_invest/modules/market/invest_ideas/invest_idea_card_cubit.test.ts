import { of, throwError } from 'rxjs';
import { expect, it } from 'vitest';
import { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import { SignalModel } from '~/core/src/common/data/models/signal/signal_model';
import { SymbolModel } from '~/core/src/common/data/models/symbol/symbol';
import { locator } from '~/platform/locator';
import { SymbolRepository } from '~/trading_app/quenna_invest/modules/market/common/symbol_repository';
import { InvestIdeaCardCubit } from './invest_idea_card_cubit';

it('asks again for what it could not learn of the instrument, and only for that', () => {
  let isOffline = true;
  let count = 0;
  const answer = (record: object) => () => {
    count++;
    return isOffline ? throwError(() => new Error('offline')) : of(record);
  };
  locator.singleton<object>(SymbolRepository, {
    getSymbol: answer(new SymbolModel({ id: 'A' })),
    getSymbolSnapshot: answer(new SymbolSnapshotModel({ symbol: 'A' })),
  });
  const cubit = new InvestIdeaCardCubit(new SignalModel({ symbol: 'A' }));
  expect([cubit.state.isSymbolLoading, cubit.state.symbol]).toEqual([false, null]);
  isOffline = false;
  cubit.load();
  cubit.load();
  expect([cubit.state.symbol?.id, cubit.state.snapshot?.symbol, count]).toEqual(['A', 'A', 4]);
});
