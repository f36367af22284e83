import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { AppTextButton } from '~/core/src/common/presentation/buttons/app_text_button';
import { AppLoader } from '~/core/src/common/presentation/loaders/app_loader';
import { useLongReturn } from '~/platform/use_long_return';
import styles from './list_message.module.css';

interface ListMessageProps {
  /** The path of a picture to stand above the text. */
  icon?: string;
  text?: string | null | undefined;
  /** For a list that could not be loaded. Called by itself once there is a network. */
  onRefresh?: (() => void) | undefined;
}

/** Takes the place of a list that has nothing to show. */
export function ListMessage({ icon, text, onRefresh }: ListMessageProps) {
  const { refresh } = useMessages();
  useLongReturn(() => onRefresh?.());
  return (
    <div className={styles.centre} role="status">
      {icon && (
        <span className={styles.icon}>
          <Picture path={icon} color="currentcolor" width="calc(24 * var(--w))" height="calc(24 * var(--w))" />
        </span>
      )}
      {text}
      {onRefresh && <AppTextButton text={refresh} onPressed={onRefresh} />}
    </div>
  );
}

/** Takes the place of a list, or of everything below a page's title, while it loads. */
export function ListLoader() {
  return (
    <div className={styles.centre}>
      <AppLoader />
    </div>
  );
}
