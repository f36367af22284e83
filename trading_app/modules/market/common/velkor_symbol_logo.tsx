import { type ReactNode, useState } from 'react';
import { firstLetter } from './first_letter';
import styles from './velkor_symbol_logo.module.css';

interface VelkorSymbolLogoProps {
  imageUrl: string | null;
  /** Its first letter stands where there is no picture. */
  name?: string | null;
  /** Stands there instead of the letter. */
  fallback?: ReactNode;
  /** Without it the logo fills the space it is given. */
  size?: string;
  borderRadius?: string;
}

export function VelkorSymbolLogo({ imageUrl, name, fallback, size = '100%', borderRadius }: VelkorSymbolLogoProps) {
  const [broken, setBroken] = useState<string | null>(null);
  return (
    <span className={styles.logo} style={{ width: size, height: size, borderRadius }}>
      {imageUrl && imageUrl !== broken ? (
        <img className={styles.image} src={imageUrl} alt="" onError={() => setBroken(imageUrl)} />
      ) : (
        <span className={styles.fallback}>{fallback ?? (name !== undefined && firstLetter(name))}</span>
      )}
    </span>
  );
}
