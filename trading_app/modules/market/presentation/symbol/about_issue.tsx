import { useMessages } from '~/core/generated/l10n';
import type { SymbolModel } from '~/core/src/common/data/models/symbol/symbol';
import { DividerColumn } from '~/core/src/common/presentation/layout/divider_column';
import { RowTile } from '~/core/src/common/presentation/layout/row_tile';
import { XDateTime } from '~/core/src/extensions/date_time_extension';
import { XNum } from '~/core/src/extensions/num_extension';

/** The terms of a bond: its face value, its yield and when it is paid back. */
export function AboutIssue({ symbol }: { symbol: SymbolModel }) {
  const messages = useMessages();
  const { faceValue, expirationDate, yield: yearly, accruedInterest, marginCurrency: currency } = symbol;
  const money = (amount: number | null) => (amount === null ? null : XNum.moneyFormat(amount, { currency }));
  return (
    <DividerColumn>
      <RowTile.text label={messages.nominal} value={money(faceValue)} />
      <RowTile.text label={messages.redemptionDate} value={expirationDate && XDateTime.groupFormat(expirationDate)} />
      <RowTile.text label={messages.yield} value={yearly === null ? null : XNum.withPercent(yearly)} />
      <RowTile.text label={messages.accruedCouponIncome} value={money(accruedInterest)} />
    </DividerColumn>
  );
}
