import { expect, it } from 'vitest';
import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { AdviceModel } from '~/core/src/common/data/models/advice/advice_model';
import { OrderModel } from '~/core/src/common/data/models/order/order_model';
import { PortfolioModel } from '~/core/src/common/data/models/portfolio/portfolio_model';
import { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import { isUnknown } from '~/platform/record';
import { withNews } from './with_news';

it.each([
  [AccountModel, { account: 'V1', cash: 5.5, positions: [{ symbol: 'A' }] }, { cash: 0, positions: [] }],
  [AccountModel, { account: 'V1', status: 'Active' }, { status: 'Under review' }],
  [OrderModel, { symbolName: 'Quvanta', isActive: true, shares: 3 }, { isActive: false, shares: 0 }],
  [AdviceModel, { symbolName: 'Quvanta', status: 'Pending', quantity: 4 }, { status: 'Filled', quantity: 0 }],
  [PortfolioModel, { strategyName: 'Bonds', topUpNeeded: true }, { topUpNeeded: false }],
])('keeps what a message leaves out, and takes zeros, false and unknown words from it: %o', (kind, known, news) => {
  const read = (json: object) => (kind as typeof AccountModel).fromJson(json);
  expect(withNews(read(known), read(news))).toEqual(read({ ...known, ...news }));
});

it('remembers through copies and later messages that the status of an account is an unknown word', () => {
  const known = AccountModel.fromJson({ marketName: 'GTN', status: 'Active' });
  const reviewed = withNews(known, AccountModel.fromJson({ status: 'Under review' }));
  const later = withNews(reviewed, AccountModel.fromJson({ cash: 5 }));
  const back = withNews(later, AccountModel.fromJson({ status: 'Active' }));
  const silent = AccountModel.fromJson({ marketName: 'GTN' });
  expect([known, reviewed, later, back, silent].map((account) => account.tradesOn('GTN'))).toEqual([
    true,
    false,
    false,
    true,
    true,
  ]);
});

it('keeps the kind of an instrument, known or not, through its live quotes', () => {
  const quote = SymbolSnapshotModel.fromJson({ price: 98, symbolType: 'Note' });
  const moved = quote.merge(SymbolSnapshotModel.fromJson({ price: 99, symbolType: 'Stock' }));
  expect([moved.price, moved.symbolType, isUnknown(moved, 'symbolType')]).toEqual([99, null, true]);
});
