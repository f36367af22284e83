// @vitest-environment happy-dom
import { NEVER, of } from 'rxjs';
import { expect, it } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import { SignalModel } from '~/core/src/common/data/models/signal/signal_model';
import { locator } from '~/platform/locator';
import { drawPage } from '~/platform/testing/page';
import { LiveQuotes } from '~/trading_app/modules/market/common/live_quotes';
import { SymbolRepository } from '~/trading_app/quenna_invest/modules/market/common/symbol_repository';
import { InvestIdeaCardCubit } from './invest_idea_card_cubit';
import { InvestIdeaSheet } from './invest_idea_sheet';

it.each([
  ['buy', 110, { currency: 'AMD' }, ['Buy\nprice 100.00 Dram', 'Sell\nprice 110.00 Dram']],
  ['short', 90, { currency: 'USD', symbolType: 'bond' }, ['Sell\nprice 100.00%', 'Buy\nprice 90.00%']],
] as const)(
  'names the prices by which a %s at %s earns 10%%, as %o is quoted',
  async (type, takeProfit, quoted, prices) => {
    await CoreL10n.load('en');
    const snapshot = new SymbolSnapshotModel(quoted);
    locator.standIn(SymbolRepository, { getSymbol: () => NEVER, getSymbolSnapshot: () => of(snapshot) });
    locator.standIn(LiveQuotes, { of: () => NEVER });
    const signal = new SignalModel({ type, symbol: 'XNAS:QVTA', price: 100, takeProfit });
    const cubit = new InvestIdeaCardCubit(signal);
    await drawPage(<InvestIdeaSheet signal={signal} cubit={cubit} onClosed={() => {}} />);
    const figures = [...document.querySelectorAll('dt')].map(
      (label) => `${label.textContent} ${label.nextSibling?.textContent}`,
    );
    expect(figures).toEqual(['Target\nreturn 10%', ...prices]);
  },
);
