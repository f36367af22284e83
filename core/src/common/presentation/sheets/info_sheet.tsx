import type { ReactNode } from 'react';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { showCustomBottomSheet } from './custom_bottom_sheet';
import styles from './info_sheet.module.css';

interface InfoSheetProps {
  title?: string | null | undefined;
  body: ReactNode;
  /** What the user can do about it. */
  action?: string;
}

/** Explains something. Answers with true when the user chose the action. */
export async function showInfoSheet({ title, body, action }: InfoSheetProps): Promise<boolean> {
  const isChosen = await showCustomBottomSheet<boolean>(
    (close) => (
      <article className={styles.info}>
        {title && <h2 className={styles.title}>{title}</h2>}
        <div className={styles.body}>{body}</div>
        {action && <AppButton text={action} onPressed={() => close(true)} />}
      </article>
    ),
    { constraints: {} },
  );
  return isChosen === true;
}
