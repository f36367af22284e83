import styles from './picture.module.css';

const addresses = import.meta.glob<string>('~/assets/{icons,images,illustrations,logo}/**/*.svg', {
  eager: true,
  import: 'default',
  query: '?url',
});

function assetUrl(path: string): string {
  const address = addresses[`/${path}`];
  if (address === undefined) throw new Error(`There is no ${path}`);
  return address;
}

/** An asset as styles take it: `style={{ backgroundImage: assetImage('assets/images/velkor_banner_bg.svg') }}`. */
export function assetImage(path: string): string {
  return `url("${assetUrl(path)}")`;
}

interface PictureProps {
  /** From the project's root: "assets/icons/home.svg". */
  path: string;
  /** Fills the picture's shape with one colour. */
  color?: string;
  /** CSS lengths. One that is left out follows from the picture's proportions. */
  width?: string;
  height?: string;
  fit?: 'contain' | 'cover' | 'fill';
  /** What a screen reader says; nothing for decoration. */
  label?: string;
}

/** A picture among the assets, scaled to fit its box. Loads when it is shown. */
export function Picture({ path, color, width, height, fit = 'contain', label = '' }: PictureProps) {
  if (color === undefined) {
    const box = { width, height, objectFit: fit };
    return <img className={styles.picture} src={assetUrl(path)} alt={label} style={box} />;
  }
  const shape = { '--shape': assetImage(path), color, width, height };
  if (label === '') return <span className={styles.shape} style={shape} aria-hidden />;
  return <span className={styles.shape} style={shape} role="img" aria-label={label} />;
}
