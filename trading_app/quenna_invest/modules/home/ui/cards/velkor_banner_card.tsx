import { assetImage, Picture } from '~/core/src/common/config/assets/picture';
import styles from './velkor_banner_card.module.css';

interface VelkorBannerData {
  readonly title: string;
  readonly subtitle: string;
}

export function VelkorBannerCard({ title, subtitle }: VelkorBannerData) {
  return (
    <article className={styles.card} style={{ backgroundImage: assetImage('assets/images/velkor_banner_bg.svg') }}>
      <span className={styles.picture}>
        <Picture path="assets/images/velkor_banner_image.svg" width="calc(160 * var(--w))" />
      </span>
      <h3 className={styles.title}>{title}</h3>
      <p className={styles.subtitle}>{subtitle}</p>
    </article>
  );
}
