import { Picture } from '~/core/src/common/config/assets/picture';
import { ButtonWrapper } from '~/core/src/common/presentation/buttons/button_wrapper';
import styles from './asset_info_card.module.css';

interface AssetInfoCardProps {
  label: string;
  value: string;
  /** Explains the figure. */
  onTap?: (() => void) | undefined;
  id?: string | undefined;
}

/** One figure in a grid of them. */
export function AssetInfoCard({ label, value, onTap, id }: AssetInfoCardProps) {
  return (
    <ButtonWrapper className={styles.card} onTap={onTap} {...(id && { id })}>
      <span className={styles.label}>
        {label}
        {onTap && (
          <Picture path="assets/icons/info_circle.svg" color="var(--text-tertiary)" width="20px" height="20px" />
        )}
      </span>
      <span className={styles.value}>{value}</span>
    </ButtonWrapper>
  );
}
