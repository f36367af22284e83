import { showCustomBottomSheet } from '~/core/src/common/presentation/sheets/custom_bottom_sheet';
import styles from './show_text.module.css';

/** Explains something in a sheet. */
export function showText(title: string, text: string): Promise<void> {
  const content = (
    <div className={styles.text}>
      <h2 className={styles.title}>{title}</h2>
      <p>{text}</p>
    </div>
  );
  return showCustomBottomSheet(() => content, { constraints: {} });
}
