import styles from './app_radio_button.module.css';

/** Marks the chosen one of several rows; the row itself takes the tap and tells that it is chosen. */
export function AppRadioButton({ isSelected }: { isSelected: boolean }) {
  return <span className={`${styles.mark} ${isSelected ? styles.selected : ''}`} />;
}
