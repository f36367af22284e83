import type { PropsWithChildren } from 'react';
import { useMessages } from '~/core/generated/l10n';
import styles from './modal_frame.module.css';

interface ModalFrameProps {
  isOpen: boolean;
  /** How dark it makes what it covers, from 0 to 1. */
  darkness?: number;
  /** A tap beside it. */
  onDismissed?: (() => void) | undefined;
}

/** Darkens the screen around a sheet or a dialog and keeps that clear of the keyboard. */
export function ModalFrame({ isOpen, darkness = 0.54, onDismissed, children }: PropsWithChildren<ModalFrameProps>) {
  const { close } = useMessages();
  return (
    <div className={`${styles.frame} ${isOpen ? '' : styles.closed}`}>
      <button
        type="button"
        className={styles.barrier}
        style={{ backgroundColor: `rgb(0 0 0 / ${darkness})` }}
        tabIndex={-1}
        aria-label={close}
        disabled={onDismissed === undefined}
        // The second of a double tap on the button that opened this would close it.
        onClick={({ detail }) => detail > 1 || onDismissed?.()}
      />
      {children}
    </div>
  );
}
