import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { CrossFade } from '~/core/src/common/presentation/loaders/cross_fade';
import styles from './app_icon_button.module.css';

interface AppIconButtonProps {
  /** The path of its picture. Another one fades in over the old. */
  icon: string;
  /** The name for screen readers. */
  label: string;
  /** Without it the button is disabled. */
  onPressed?: (() => void) | undefined;
  /** For a button that turns something on and off. */
  isPressed?: boolean;
  color?: string;
  size?: string;
  id?: string;
}

/** A button that is only a picture. A tap close beside it counts, too. */
export function AppIconButton({ icon, label, onPressed, isPressed, color, size = '24px', id }: AppIconButtonProps) {
  return (
    <button
      type="button"
      id={id}
      className={styles.button}
      disabled={onPressed === undefined}
      onClick={onPressed}
      aria-label={label}
      aria-pressed={isPressed}
    >
      <CrossFade name={icon}>{(path) => <Picture path={path} color={color} width={size} height={size} />}</CrossFade>
    </button>
  );
}

AppIconButton.back = function BackButton({ id = 'back', onPressed }: Pick<AppIconButtonProps, 'id' | 'onPressed'>) {
  const { back } = useMessages();
  return <AppIconButton id={id} icon="assets/icons/chevron_left.svg" label={back} onPressed={onPressed} />;
};
