import type { ReactNode } from 'react';
import styles from './country_tile.module.css';

interface CountryTileProps {
  /** An emoji. */
  flag: string;
  name: string;
  isSelected?: boolean;
  /** Stands at the end. */
  trailing?: ReactNode;
  onTap: () => void;
}

export function CountryTile({ flag, name, isSelected, trailing, onTap }: CountryTileProps) {
  return (
    <button type="button" className={styles.tile} aria-pressed={isSelected} onClick={onTap}>
      <span className={styles.flag} aria-hidden>
        {flag}
      </span>
      <span className={styles.name}>{name}</span>
      {trailing}
    </button>
  );
}
