import { type KeyboardEvent, type PropsWithChildren, useEffect, useRef, useSyncExternalStore } from 'react';
import type { Overlay } from './overlays';
import styles from './overlays_view.module.css';
import type { Page } from './page';

interface OverlayViewProps {
  overlay: Overlay;
  isOnTop: boolean;
  onKeyDown: (event: KeyboardEvent) => void;
}

function OverlayView({ overlay, isOnTop, onKeyDown }: OverlayViewProps) {
  const { isOpen, opener, draw } = overlay;
  const view = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (!isOpen) (opener as HTMLElement | null)?.focus({ preventScroll: true });
    else if (!view.current?.contains(document.activeElement)) view.current?.focus();
  }, [isOpen, opener]);
  return (
    <div
      ref={view}
      className={styles.overlay}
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

/** A screen with what stands over it. Only the topmost takes taps and the focus. */
export function WithOverlays({ page, children }: PropsWithChildren<{ page: Page }>) {
  const overlays = useSyncExternalStore(
    (onChange) => {
      const subscription = page.overlays.subscribe(onChange);
      return () => subscription.unsubscribe();
    },
    () => page.overlays.value,
  );
  // In a browser this key does what the back button does on the phone.
  const onKeyDown = ({ key }: KeyboardEvent) => {
    if (key === 'Escape') page.backHandlers.at(-1)?.();
  };
  const top = overlays.findLast(({ isOpen }) => isOpen);
  return (
    <>
      <div className={styles.screen} inert={top !== undefined}>
        {children}
      </div>
      {overlays.map((overlay) => (
        <OverlayView key={overlay.key} overlay={overlay} isOnTop={overlay === top} onKeyDown={onKeyDown} />
      ))}
    </>
  );
}
