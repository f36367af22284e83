import { useMemo } from 'react';
import { encodeQr, QUIET } from './encode_qr';
import styles from './qr_code.module.css';

/** A text that other phones read with their cameras. It fills its box. */
export function QrCode({ text }: { text: string }) {
  const { count, path } = useMemo(() => encodeQr(text), [text]);
  const size = count + 2 * QUIET;
  return (
    <svg className={styles.code} viewBox={`${-QUIET} ${-QUIET} ${size} ${size}`} aria-hidden>
      <path d={path} />
    </svg>
  );
}
