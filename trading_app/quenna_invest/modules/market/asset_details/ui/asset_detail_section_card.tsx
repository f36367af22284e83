import { Picture } from '~/core/src/common/config/assets/picture';
import { ButtonWrapper } from '~/core/src/common/presentation/buttons/button_wrapper';
import { DividerColumn } from '~/core/src/common/presentation/layout/divider_column';
import type { VelkorAssetDetailRowData } from '~/trading_app/quenna_invest/modules/market/asset_details/cubit/asset_detail_rows';
import styles from './asset_detail_section_card.module.css';

interface AssetDetailSectionCardProps {
  rows: readonly VelkorAssetDetailRowData[];
  /** Copies or opens a row's value. */
  onRowTap: (row: VelkorAssetDetailRowData) => void;
}

/** Labels and their values, some of which can be copied or opened. */
export function AssetDetailSectionCard({ rows, onRowTap }: AssetDetailSectionCardProps) {
  return (
    <div className={styles.card}>
      <DividerColumn indent="0">
        {rows.map((row) => (
          <DetailRow key={row.label} row={row} onTap={() => onRowTap(row)} />
        ))}
      </DividerColumn>
    </div>
  );
}

function DetailRow({ row, onTap }: { row: VelkorAssetDetailRowData; onTap: () => void }) {
  const { label, value, displayValue, isLink, isCopyable, semanticsId } = row;
  const icon = isCopyable ? 'contentCopy' : isLink && 'open_in_new';
  return (
    <ButtonWrapper className={styles.row} onTap={icon ? onTap : undefined} {...(semanticsId && { id: semanticsId })}>
      <span className={styles.label}>{label}</span>
      <span className={`${styles.value} ${isLink ? styles.link : ''}`}>{displayValue ?? value}</span>
      {icon && (
        <Picture path={`assets/icons/${icon}.svg`} color="var(--accent-on-container)" width="16px" height="16px" />
      )}
    </ButtonWrapper>
  );
}
