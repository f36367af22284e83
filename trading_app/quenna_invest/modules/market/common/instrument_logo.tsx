import { Picture } from '~/core/src/common/config/assets/picture';
import { type SecurityType, XSecureType } from '~/core/src/common/data/enums/security_type';
import styles from './instrument_logo.module.css';
import { VelkorSymbolLogo } from './velkor_symbol_logo';

interface InstrumentLogoProps {
  image: string | null;
  type: SecurityType | null;
}

/** The logo of an instrument in a row, or a sign for its kind. */
export function InstrumentLogo({ image, type }: InstrumentLogoProps) {
  const sign = type && <Picture path={XSecureType.getIcon(type)} color="black" width="100%" />;
  return (
    <span className={styles.logo}>
      <VelkorSymbolLogo imageUrl={image} fallback={sign} />
    </span>
  );
}
