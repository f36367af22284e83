import { useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { XSecureType } from '~/core/src/common/data/enums/security_type';
import type { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import type { SymbolModel } from '~/core/src/common/data/models/symbol/symbol';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppTextField } from '~/core/src/common/presentation/fields/app_text_field';
import { closeKeyboard } from '~/core/src/common/presentation/fields/text_editing';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { DividerColumn } from '~/core/src/common/presentation/layout/divider_column';
import { useRouter } from '~/platform/router/router_view';
import { useHolder, useStateOf } from '~/platform/use_holder';
import { ListLoader, ListMessage } from '~/trading_app/core/common/list_message';
import { IllustratedMessage } from '~/trading_app/core/widgets/illustrated_message';
import { SearchIcon } from '~/trading_app/core/widgets/search_icon';
import { DayChange } from '~/trading_app/modules/market/common/day_change';
import { InstrumentRow } from '~/trading_app/modules/market/common/instrument_row';
import { useQuote } from '~/trading_app/modules/market/common/use_quote';
import { SymbolRoute } from '~/trading_app/navigation/routes';
import { type MarketSearchArgs, MarketSearchCubit } from './market_search_cubit';
import styles from './market_search_screen.module.css';
import { MarketSnapshotItem } from './market_snapshot_item';

/** Lists instruments, and those that the client searches for. */
export function MarketSearchScreen(args: MarketSearchArgs) {
  const messages = useMessages();
  const cubit = useHolder(() => new MarketSearchCubit(args));
  const [text, setText] = useState('');

  function search(typed: string) {
    setText(typed);
    cubit.onSearch(typed);
  }
  return (
    <AppScaffold
      appBar={<DefaultAppBar title={args.type ? XSecureType.getName(args.type) : messages.search} />}
      isDocked={false}
    >
      <div className={styles.search}>
        <AppTextField.withClearAll
          value={text}
          onChanged={search}
          hintText={messages.search}
          prefixIcon={<SearchIcon />}
          clearIconColor="var(--text-tertiary)"
          autoFocus
          autoComplete="off"
          onEditingComplete={closeKeyboard}
        />
      </div>
      <div className={styles.list} onTouchMove={closeKeyboard}>
        <Found cubit={cubit} />
      </div>
    </AppScaffold>
  );
}

function Found({ cubit }: { cubit: MarketSearchCubit }) {
  const { noResultsFound, trySearchAgain } = useMessages();
  const { isLoading, symbols, snapshots, message } = useStateOf(cubit);
  if (isLoading) return <ListLoader />;
  if (message !== null) return <ListMessage text={message} onRefresh={() => cubit.retry()} />;
  if (symbols.length > 0) {
    return (
      <DividerColumn indent="0px">
        {symbols.map((symbol) => (
          <SymbolItem
            key={symbol.id}
            symbol={symbol}
            snapshot={snapshots.find((quote) => quote.symbol === symbol.id) ?? null}
          />
        ))}
      </DividerColumn>
    );
  }
  if (snapshots.length === 0) {
    return <IllustratedMessage picture="emptySearch" title={noResultsFound} text={trySearchAgain} />;
  }
  return (
    <DividerColumn indent="0px">
      {snapshots.map((snapshot) => (
        <MarketSnapshotItem key={snapshot.symbol} snapshot={snapshot} unchanged="fall" />
      ))}
    </DividerColumn>
  );
}

interface SymbolItemProps {
  symbol: SymbolModel;
  /** Null until it is known. */
  snapshot: SymbolSnapshotModel | null;
}

function SymbolItem({ symbol, snapshot }: SymbolItemProps) {
  const router = useRouter();
  const quote = useQuote(snapshot);
  return (
    <InstrumentRow
      image={symbol.image}
      type={symbol.securityType}
      name={symbol.symbol}
      code={symbol.marketCode}
      price={quote?.valuePrice({ currency: symbol.netCurrency })}
      change={<DayChange changePct={quote?.changePct ?? null} unchanged="fall" />}
      onPressed={() => void router.push(SymbolRoute({ symbol }))}
    />
  );
}
