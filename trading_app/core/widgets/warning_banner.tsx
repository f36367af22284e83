import { Picture } from '~/core/src/common/config/assets/picture';
import styles from './warning_banner.module.css';

/** A warning that is a part of the page, unlike the banners of `showOverlayError`. */
export function WarningBanner({ text }: { text: string }) {
  return (
    <div className={styles.banner}>
      <span className={styles.icon}>
        <Picture
          path="assets/icons/circle_exclamation.svg"
          color="var(--warning-on-container)"
          width="100%"
          height="100%"
        />
      </span>
      <p>{text}</p>
    </div>
  );
}
