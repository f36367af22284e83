import type { CSSProperties, PropsWithChildren } from 'react';
import styles from './button_wrapper.module.css';

interface ButtonWrapperProps {
  /** Without it this is a plain box. */
  onTap?: (() => void) | undefined;
  /** For one of several choices: whether it is the chosen one. */
  isSelected?: boolean | undefined;
  className?: string;
  style?: CSSProperties;
  id?: string;
}

/** Makes its content react to taps as a whole. */
export function ButtonWrapper({
  onTap,
  isSelected,
  className,
  children,
  ...box
}: PropsWithChildren<ButtonWrapperProps>) {
  const classes = `${styles.wrapper} ${className ?? ''}`;
  if (onTap === undefined) {
    return (
      <div {...box} className={classes}>
        {children}
      </div>
    );
  }
  return (
    <button type="button" {...box} className={classes} onClick={onTap} aria-pressed={isSelected}>
      {children}
    </button>
  );
}
