import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { ClipboardButton } from '~/core/src/common/presentation/buttons/clipboard_button';
import { ColumnTile } from '~/core/src/common/presentation/layout/column_tile';
import { showOverlayInfo } from '~/core/src/common/presentation/overlays/notices';
import { XString } from '~/core/src/extensions/string_extension';
import { copyText } from '~/platform/clipboard';
import styles from './requisite_item.module.css';

interface RequisiteItemProps {
  label: string;
  value: string | null;
  isHighlighted?: boolean;
}

/** A detail of a bank transfer, to be copied into the client's bank. */
export function RequisiteItem({ label, value, isHighlighted = false }: RequisiteItemProps) {
  const { requisitesCopied } = useMessages();
  async function copy(text: string) {
    await copyText(text);
    const icon = <Picture path="assets/icons/check.svg" color="var(--text-primary)" width="24px" height="24px" />;
    showOverlayInfo(requisitesCopied, { icon });
  }
  return (
    <div className={`${styles.item} ${isHighlighted ? styles.highlighted : ''}`}>
      <ColumnTile label={XString.capitalize(label)} value={value} />
      {value && <ClipboardButton onCopy={() => void copy(value)} />}
    </div>
  );
}
