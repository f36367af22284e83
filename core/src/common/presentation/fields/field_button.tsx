import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import styles from './app_text_field.module.css';

interface FieldButtonProps {
  label: string;
  icon: string;
  iconSize: string;
  color?: string;
  onPressed: () => void;
  /** For a button that turns something on and off. */
  isPressed?: boolean;
}

/** A button at the end of a field. The field keeps the focus, and so the keyboard stays. */
export function FieldButton({ label, icon, iconSize, color, onPressed, isPressed }: FieldButtonProps) {
  return (
    <button
      type="button"
      className={styles.button}
      aria-label={label}
      aria-pressed={isPressed}
      onMouseDown={(event) => event.preventDefault()}
      onClick={onPressed}
    >
      <Picture path={icon} color={color ?? 'var(--text-tertiary)'} width={iconSize} height={iconSize} />
    </button>
  );
}

export function ClearButton({ color, onPressed }: Pick<FieldButtonProps, 'color' | 'onPressed'>) {
  const { clear } = useMessages();
  return (
    <FieldButton
      label={clear}
      icon="assets/icons/cancel_fill.svg"
      iconSize="calc(16 * var(--f))"
      color={color}
      onPressed={onPressed}
    />
  );
}
