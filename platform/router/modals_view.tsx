import { type KeyboardEvent, type PropsWithChildren, useEffect, useRef } from 'react';
import { useLatest } from '../use_latest';
import { findFocus, focusOn } from './focus';
import type { Modal } from './modals';
import styles from './modals_view.module.css';
import type { Page } from './page';

interface ModalViewProps {
  modal: Modal;
  isOnTop: boolean;
  onKeyDown: (event: KeyboardEvent) => void;
}

function ModalView({ modal, isOnTop, onKeyDown }: ModalViewProps) {
  const { isOpen, returnFocus, draw } = modal;
  const view = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (isOpen) return focusOn(view.current as HTMLDivElement);
    returnFocus();
    findFocus();
  }, [isOpen, returnFocus]);
  return (
    <div
      ref={view}
      className={styles.modal}
      role="dialog"
      aria-modal
      tabIndex={-1}
      inert={!isOnTop}
      onKeyDown={onKeyDown}
    >
      {draw(isOpen)}
    </div>
  );
}

/** A screen with the modals over it. Only the topmost takes taps and the focus. */
export function WithModals({ page, children }: PropsWithChildren<{ page: Page }>) {
  const modals = useLatest(page.modals, () => page.modals.value);
  // In a browser, Escape does what the back button does on the phone.
  function onKeyDown({ key }: KeyboardEvent): void {
    if (key === 'Escape') page.backHandlers.at(-1)?.();
  }
  const top = modals.findLast(({ isOpen }) => isOpen);
  return (
    <>
      <div className={styles.screen} inert={top !== undefined}>
        {children}
      </div>
      {modals.map((modal) => (
        <ModalView key={modal.key} modal={modal} isOnTop={modal === top} onKeyDown={onKeyDown} />
      ))}
    </>
  );
}
