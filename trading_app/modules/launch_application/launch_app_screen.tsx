import logo from '~/assets/logo/velkor_logo.svg';
import styles from './launch_app_screen.module.css';

export function LaunchAppScreen() {
  return (
    <main className={styles.screen}>
      <img className={styles.logo} src={logo} alt="VELKOR.INVEST" />
    </main>
  );
}
