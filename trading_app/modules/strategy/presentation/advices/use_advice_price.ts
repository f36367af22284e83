import type { AdviceModel } from '~/core/src/common/data/models/advice/advice_model';
import { quotedPrice } from '~/core/src/common/data/models/quoted_price';
import { XNum } from '~/core/src/extensions/num_extension';
import { sl } from '~/platform/locator';
import { useStateOf } from '~/platform/use_holder';
import { useQuote } from '~/trading_app/modules/market/common/use_quote';
import { AdvicesCubit } from './advices_cubit';

/** The fixed price of an advice, or else the market price while the advice can be followed. */
export function useAdvicePrice({ symbol, displayPrice, isActive }: AdviceModel): string {
  const quote = useQuote(useStateOf(sl(AdvicesCubit), ({ quotes }) => quotes.get(symbol) ?? null));
  if (displayPrice === null) return (isActive && quote?.valuePrice()) || '—';
  // Until the quote has come, the currency isn't known.
  if (quote === null) return XNum.moneyFormat(displayPrice);
  return quotedPrice(displayPrice, quote.symbolType, quote.currency) ?? '—';
}
