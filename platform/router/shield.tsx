import { useLayoutEffect, useRef } from 'react';
import type { Observable } from 'rxjs';
import { MOVING } from './base_router';
import styles from './shield.module.css';

/**
 * Lies over the pages while something comes or goes, and then for as long as somebody taps on quickly: the second of a
 * double tap would hit the new page, and agree to what nobody has read. Keys and screen readers click without touching
 * the shield, and are held back alike.
 */
export function Shield({ moves }: { moves: Observable<unknown> }) {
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
    const rise = () => {
      isMeant = false;
      rising = shield.animate({ visibility: ['visible', 'visible'] }, MOVING);
    };
    const onPointerDown = (event: PointerEvent) => {
      touch = event.pointerId;
      isMeant = true;
      if (isHeldBack(event)) rise();
    };
    const onClick = (event: MouseEvent) => {
      // The app's own code clicks too, such as on the field that takes a file.
      if (!event.isTrusted) return;
      const isTouch = (event as PointerEvent).pointerId === touch;
      // A finger that stays down for longer than the shield clicks on what lies beneath.
      if (isTouch ? isMeant : !isHeldBack(event)) return;
      event.preventDefault();
      event.stopPropagation();
      if (!isTouch) rise();
    };
    const onKeyDown = (event: KeyboardEvent) => {
      // A key that is held down is pressed once.
      if (!event.repeat || event.key !== 'Enter' || event.target instanceof HTMLTextAreaElement) return;
      event.preventDefault();
      event.stopPropagation();
    };

    const subscription = moves.subscribe(rise);
    // Banners and loaders lie over the shield, and take the taps for a while.
    addEventListener('pointerdown', onPointerDown, { capture: true });
    addEventListener('click', onClick, { capture: true });
    addEventListener('keydown', onKeyDown, { capture: true });
    return () => {
      subscription.unsubscribe();
      removeEventListener('pointerdown', onPointerDown, { capture: true });
      removeEventListener('click', onClick, { capture: true });
      removeEventListener('keydown', onKeyDown, { capture: true });
    };
  }, [moves]);
  return (
    <div
      ref={view}
      aria-hidden
      className={styles.shield}
      // The field that the new page begins with keeps the keyboard.
      onMouseDown={(event) => event.preventDefault()}
    />
  );
}
