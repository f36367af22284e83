import { type PropsWithChildren, useEffect, useRef, useSyncExternalStore } from 'react';
import type { Overlay } from './overlays';
import styles from './overlays_view.module.css';
import type { Page } from './page';

function OverlayView({ overlay, isOnTop }: { overlay: Overlay; isOnTop: boolean }) {
  const { isOpen, opener, draw } = overlay;
  const view = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (!isOpen) (opener as HTMLElement | null)?.focus({ preventScroll: true });
    else if (!view.current?.contains(document.activeElement)) view.current?.focus();
  }, [isOpen, opener]);
  return (
    <div ref={view} className={styles.overlay} tabIndex={-1} inert={!isOnTop}>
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
  const top = overlays.findLast(({ isOpen }) => isOpen);
  return (
    <>
      <div className={styles.screen} inert={top !== undefined}>
        {children}
      </div>
      {overlays.map((overlay) => (
        <OverlayView key={overlay.key} overlay={overlay} isOnTop={overlay === top} />
      ))}
    </>
  );
}
