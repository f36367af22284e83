import type { ReactNode } from 'react';
import type { SecurityType } from '~/core/src/common/data/enums/security_type';
import { AppLineButton } from '~/core/src/common/presentation/buttons/app_line_button';
import { InstrumentLogo } from './instrument_logo';
import styles from './instrument_row.module.css';

interface InstrumentRowProps {
  image: string | null;
  type: SecurityType | null;
  name: string | null;
  /** Stands under the name. */
  code: string | null;
  price: ReactNode;
  /** Stands under the price. */
  change?: ReactNode;
  backgroundColor?: string | undefined;
  onPressed: () => void;
}

/** An instrument in a list, with what it costs. */
export function InstrumentRow({
  image,
  type,
  name,
  code,
  price,
  change,
  backgroundColor = 'transparent',
  onPressed,
}: InstrumentRowProps) {
  return (
    <AppLineButton
      title={name}
      subtitles={code !== null && <span className={styles.code}>{code}</span>}
      leading={<InstrumentLogo image={image} type={type} name={name} />}
      icon={
        <span className={styles.figures}>
          <span>{price}</span>
          {change}
        </span>
      }
      backgroundColor={backgroundColor}
      onPressed={onPressed}
    />
  );
}
