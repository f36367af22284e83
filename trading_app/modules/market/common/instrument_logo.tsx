import { Picture } from '~/core/src/common/config/assets/picture';
import { type SecurityType, XSecureType } from '~/core/src/common/data/enums/security_type';
import styles from './instrument_logo.module.css';
import { VelkorSymbolLogo } from './velkor_symbol_logo';

interface InstrumentLogoProps {
  image: string | null;
  type: SecurityType | null;
  name: string | null;
}

/** The logo of an instrument in a row, or a sign for its kind, or the first letter of its name. */
export function InstrumentLogo({ image, type, name }: InstrumentLogoProps) {
  const icon = type && <Picture path={XSecureType.getIcon(type)} color="black" width="100%" height="100%" />;
  return (
    <span className={styles.logo}>
      <VelkorSymbolLogo imageUrl={image} name={name} fallback={icon} />
    </span>
  );
}
