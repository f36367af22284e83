import type { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import type { SymbolModel } from '~/core/src/common/data/models/symbol/symbol';
import { useRouter } from '~/platform/router/router_view';
import { DayChange, type DayChangeProps } from '~/trading_app/modules/market/common/day_change';
import { InstrumentRow } from '~/trading_app/modules/market/common/instrument_row';
import { useQuote } from '~/trading_app/modules/market/common/use_quote';
import { SymbolRoute } from '~/trading_app/navigation/routes';

interface MarketSnapshotItemProps extends Pick<DayChangeProps, 'unchanged'> {
  snapshot: SymbolSnapshotModel;
  /** The price is written in its currency; without it, in the quote's own. */
  symbol?: SymbolModel;
  backgroundColor?: string;
}

/** An instrument in a list, with its price of this moment. It opens the instrument's page. */
export function MarketSnapshotItem({ snapshot: loaded, symbol, unchanged, backgroundColor }: MarketSnapshotItemProps) {
  const router = useRouter();
  const snapshot = useQuote(loaded);
  const { image, symbolType, symbolName, marketCode, changePct } = snapshot;
  return (
    <InstrumentRow
      image={image}
      type={symbolType}
      name={symbolName}
      code={marketCode}
      price={snapshot.valuePrice({ currency: symbol?.netCurrency ?? null })}
      change={<DayChange changePct={changePct} unchanged={unchanged} />}
      backgroundColor={backgroundColor}
      onPressed={() => void router.push(SymbolRoute({ symbol: snapshot.toSymbolModel(), snapshot }))}
    />
  );
}
