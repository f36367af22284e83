import { useLayoutEffect, useRef } from 'react';
import { type BaseRouter, MOVING } from './base_router';
import styles from './shield.module.css';

/**
 * Lies over the pages while something comes or goes, and then for as long as somebody taps on quickly: the second of a
 * double tap would hit the new page, and agree to what nobody has read. Keys and screen readers click without touching
 * the shield, and are held back alike.
 */
export function Shield({ router }: { router: BaseRouter }) {
  const view = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    const shield = view.current as HTMLDivElement;
    let rising: Animation | undefined;
    let touch: number | undefined;
    /** Whether everything has stood still since the touch began. */
    let isMeant = true;

    /** A slow phone tells of a touch late, when the shield has gone already: what counts is when it was. */
    const isHeldBack = ({ timeStamp }: Event) =>
      rising !== undefined && timeStamp < Number(rising.startTime ?? Number.POSITIVE_INFINITY) + MOVING;
    const onPointerDown = (event: PointerEvent) => {
      touch = event.pointerId;
      isMeant = !isHeldBack(event);
      if (isMeant) return;
      // The field that the new page begins with keeps the keyboard.
      event.preventDefault();
      event.stopPropagation();
      // A touch that turns out to scroll is no tap, and has a list to move.
      shield.style.pointerEvents = 'none';
    };
    const onClick = (event: MouseEvent) => {
      // The app's own code clicks too, such as on the field that takes a file.
      if (!event.isTrusted) return;
      const isTouch = (event as PointerEvent).pointerId === touch;
      // A finger that stays down for longer than the shield clicks on what lies beneath.
      if (isTouch ? isMeant : !isHeldBack(event)) return;
      event.preventDefault();
      event.stopPropagation();
      router.move();
    };
    const onKeyDown = (event: KeyboardEvent) => {
      // A key that is held down is pressed once.
      if (!event.repeat || event.key !== 'Enter' || event.target instanceof HTMLTextAreaElement) return;
      event.preventDefault();
      event.stopPropagation();
    };

    const moves = router.moves.subscribe(() => {
      isMeant = false;
      shield.style.pointerEvents = '';
      rising = shield.animate({ visibility: ['visible', 'visible'] }, MOVING);
    });
    // Banners and loaders lie over the shield, and take the taps for a while.
    addEventListener('pointerdown', onPointerDown, { capture: true });
    addEventListener('click', onClick, { capture: true });
    addEventListener('keydown', onKeyDown, { capture: true });
    return () => {
      moves.unsubscribe();
      removeEventListener('pointerdown', onPointerDown, { capture: true });
      removeEventListener('click', onClick, { capture: true });
      removeEventListener('keydown', onKeyDown, { capture: true });
    };
  }, [router]);
  return <div ref={view} aria-hidden data-shield className={styles.shield} />;
}
