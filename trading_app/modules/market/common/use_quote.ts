import { useMemo } from 'react';
import { NEVER } from 'rxjs';
import type { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import { sl } from '~/platform/locator';
import { useIsShown } from '~/platform/router/router_view';
import { useLatest } from '~/platform/use_latest';
import { LiveQuotes } from './live_quotes';

/** Merges the streamed quote into the loaded one, unless it is older. */
export function withLatest(snapshot: SymbolSnapshotModel, quote: SymbolSnapshotModel | null): SymbolSnapshotModel {
  return quote === null || quote.isOlderThan(snapshot) ? snapshot : snapshot.merge(quote);
}

/** A quote that follows the market while its page is the one that the user sees. */
export function useQuote<S extends SymbolSnapshotModel | null>(snapshot: S): S {
  const quotes = sl(LiveQuotes);
  const isShown = useIsShown();
  const symbol = snapshot?.symbol ?? null;
  const changes = useMemo(() => (isShown ? quotes.of(symbol, snapshot) : NEVER), [quotes, symbol, isShown, snapshot]);
  const quote = useLatest(changes, () => (symbol === null ? null : quotes.latest(symbol)));
  return useMemo(() => snapshot && (withLatest(snapshot, quote) as S), [snapshot, quote]);
}
