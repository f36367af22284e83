// @vitest-environment happy-dom
import { act } from 'react';
import { NEVER } from 'rxjs';
import { expect, it } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { SignalModel } from '~/core/src/common/data/models/signal/signal_model';
import { locator } from '~/platform/locator';
import { route } from '~/platform/router/route';
import { RouterView } from '~/platform/router/router_view';
import { StackRouter } from '~/platform/router/routers';
import { draw } from '~/platform/testing/page';
import { settle } from '~/platform/testing/settle';
import { LiveQuotes } from '~/trading_app/modules/market/common/live_quotes';
import { SymbolRepository } from '~/trading_app/quenna_invest/modules/market/common/symbol_repository';
import { InvestIdeaCardCubit } from './invest_idea_card_cubit';
import { InvestIdeaSheet } from './invest_idea_sheet';

it.each([
  ['buy', 110, ['Buy\nprice 100.00 $', 'Sell\nprice 110.00 $']],
  ['short', 90, ['Sell\nprice 100.00 $', 'Buy\nprice 90.00 $']],
] as const)('names the prices by which a %s with a target of %s earns 10%%', async (type, takeProfit, prices) => {
  await CoreL10n.load('en');
  locator.singleton<object>(SymbolRepository, { getSymbol: () => NEVER, getSymbolSnapshot: () => NEVER });
  locator.singleton<object>(LiveQuotes, { of: () => NEVER });
  const signal = new SignalModel({ type, symbol: 'XNAS:QVTA', price: 100, takeProfit });
  const cubit = new InvestIdeaCardCubit(signal);
  const SheetRoute = route('SheetRoute', async () => () => (
    <InvestIdeaSheet signal={signal} cubit={cubit} onClosed={() => {}} />
  ));
  await SheetRoute.page.load();
  const router = new StackRouter([{ page: SheetRoute.page }]);
  await router.replaceAll([SheetRoute()]);
  await draw(<RouterView router={router} />);
  await act(settle);
  const figures = [...document.querySelectorAll('dt')].map(
    (label) => `${label.textContent} ${label.nextSibling?.textContent}`,
  );
  expect(figures).toEqual(['Target\nreturn 10%', ...prices]);
});
