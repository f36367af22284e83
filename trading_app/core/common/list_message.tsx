import { useMessages } from '~/core/generated/l10n';
import { AppTextButton } from '~/core/src/common/presentation/buttons/app_text_button';
import { AppLoader } from '~/core/src/common/presentation/loaders/app_loader';
import styles from './list_message.module.css';

interface ListMessageProps {
  text?: string | null | undefined;
  /** For a list that could not be loaded. */
  onRefresh?: () => void;
}

/** Takes the place of a list that has nothing to show. */
export function ListMessage({ text, onRefresh }: ListMessageProps) {
  const { refresh } = useMessages();
  return (
    <div className={styles.centre}>
      {text}
      {onRefresh && <AppTextButton text={refresh} onPressed={onRefresh} />}
    </div>
  );
}

/** Takes the place of a list that is on its way. */
export function ListLoader() {
  return (
    <div className={styles.centre}>
      <AppLoader />
    </div>
  );
}
