import { of, throwError } from 'rxjs';
import { expect, it } from 'vitest';
import { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import { SignalModel } from '~/core/src/common/data/models/signal/signal_model';
import { SymbolModel } from '~/core/src/common/data/models/symbol/symbol';
import { locator } from '~/platform/locator';
import { SymbolRepository } from '~/trading_app/quenna_invest/modules/market/common/symbol_repository';
import { InvestIdeaCardCubit } from './invest_idea_card_cubit';

it('loads the instrument again after a failure, and its price each time', () => {
  let price: number | null = null;
  const answer = (make: () => object) => () => (price === null ? throwError(() => new Error('offline')) : of(make()));
  locator.singleton<object>(SymbolRepository, {
    getSymbol: answer(() => new SymbolModel({ id: 'A' })),
    getSymbolSnapshot: answer(() => new SymbolSnapshotModel({ price })),
  });
  const cubit = new InvestIdeaCardCubit(new SignalModel({ symbol: 'A' }));
  const known = () => [cubit.state.isSymbolLoading, cubit.state.symbol?.id, cubit.state.snapshot?.price];
  expect(known()).toEqual([false, undefined, undefined]);
  for (price of [100, 120]) {
    cubit.load();
    expect(known()).toEqual([false, 'A', price]);
  }
});
