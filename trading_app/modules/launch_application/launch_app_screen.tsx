import { Picture } from '~/core/src/common/config/assets/picture';
import styles from './launch_app_screen.module.css';

export function LaunchAppScreen() {
  return (
    <main className={styles.screen}>
      <Picture path="assets/logo/velkor_logo.svg" width="calc(270 * var(--w))" label="VELKOR.INVEST" />
    </main>
  );
}
