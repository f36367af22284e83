import { Picture } from '~/core/src/common/config/assets/picture';
import { CrossFade } from '~/core/src/common/presentation/loaders/cross_fade';
import styles from './app_tile_button.module.css';
import { ButtonWrapper } from './button_wrapper';

interface AppTileButtonProps {
  /** The path of its picture. */
  icon: string;
  /** Fills the picture's shape. */
  color?: string;
  label: string;
  onPressed?: (() => void) | undefined;
  id?: string;
}

/** A picture over its label, one of a few side by side. */
export function AppTileButton({ icon, color, label, onPressed, id }: AppTileButtonProps) {
  const size = 'calc(24 * var(--h))';
  return (
    <ButtonWrapper id={id} className={styles.tile} onTap={onPressed}>
      <CrossFade name={icon} milliseconds={150}>
        {(path) => <Picture path={path} color={color} width={size} height={size} />}
      </CrossFade>
      <span className={styles.label}>{label}</span>
    </ButtonWrapper>
  );
}
