import { memo, type ReactNode } from 'react';
import type { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import { sl } from '~/platform/locator';
import { useRouter } from '~/platform/router/router_view';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';
import { DayChange } from '~/trading_app/modules/market/common/day_change';
import { InstrumentRow } from '~/trading_app/modules/market/common/instrument_row';
import { useQuote } from '~/trading_app/modules/market/common/use_quote';
import { listedPrice } from '~/trading_app/modules/market/domain/order_rules';
import { VelkorAssetDetailsRoute } from '~/trading_app/navigation/routes';
import styles from './velkor_asset_line_item.module.css';

interface VelkorAssetLineItemProps {
  snapshot: SymbolSnapshotModel;
  /** Stands before the logo and takes its own taps. */
  leading?: ReactNode;
}

/** An instrument in a list, with its price of this moment. It opens the instrument's page. */
export const VelkorAssetLineItem = memo(function VelkorAssetLineItem({
  snapshot: loaded,
  leading,
}: VelkorAssetLineItemProps) {
  const router = useRouter();
  const snapshot = useQuote(loaded);
  const { symbolName, marketCode, image, symbolType, price, currency, changePct } = snapshot;

  function open() {
    const account = sl(BriefcaseBloc).state.currentAccountOrNull;
    if (account === null) return;
    void router.push(VelkorAssetDetailsRoute({ symbol: snapshot.toSymbolModel(), snapshot, account }));
  }
  const row = (
    <InstrumentRow
      image={image}
      type={symbolType}
      name={symbolName}
      code={marketCode}
      price={price !== null && listedPrice(price, symbolType, currency)}
      change={<DayChange changePct={changePct} />}
      onPressed={open}
    />
  );
  if (leading === undefined) return row;
  return (
    <div className={styles.led}>
      {leading}
      {row}
    </div>
  );
});
