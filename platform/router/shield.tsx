import { useLayoutEffect, useRef } from 'react';
import { type BaseRouter, MOVING } from './base_router';
import styles from './shield.module.css';

/**
 * Lies over the pages while a page or a sheet opens or closes, and until quick tapping pauses: the second tap of a
 * double tap would hit the new page, and agree to something unread. Clicks of keys and screen readers, which do not
 * touch the shield, are held back too.
 */
export function Shield({ router }: { router: BaseRouter }) {
  const view = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    const shield = view.current as HTMLDivElement;
    let rising: Animation | undefined;
    let touch: number | undefined;
    /** Whether the latest touch counts: no page or sheet has moved since shortly before it began. */
    let isMeant = true;

    /** Compares the time of the touch: a slow phone may deliver the event only after the shield has gone. */
    const isHeldBack = ({ timeStamp }: Event) =>
      rising !== undefined && timeStamp < Number(rising.startTime ?? Number.POSITIVE_INFINITY) + MOVING;
    const onPointerDown = (event: PointerEvent) => {
      touch = event.pointerId;
      isMeant = !isHeldBack(event);
      if (isMeant) return;
      // The tap must not take the focus from the new page's field, whose keyboard would close.
      event.preventDefault();
      event.stopPropagation();
      // The touch may turn out to be a scroll, which has to reach the list below the shield.
      shield.style.pointerEvents = 'none';
    };
    const onClick = (event: MouseEvent) => {
      // The app's own code clicks too, such as on the field that takes a file.
      if (!event.isTrusted) return;
      const isTouch = (event as PointerEvent).pointerId === touch;
      // A long touch clicks after the shield has gone, so what counts is when it began.
      if (isTouch ? isMeant : !isHeldBack(event)) return;
      event.preventDefault();
      event.stopPropagation();
      router.blockTaps();
    };
    const onKeyDown = (event: KeyboardEvent) => {
      // Enter clicks again and again while it is held down. Only the first click counts.
      if (!event.repeat || event.key !== 'Enter' || event.target instanceof HTMLTextAreaElement) return;
      event.preventDefault();
      event.stopPropagation();
    };

    const moves = router.moves.subscribe(() => {
      isMeant = false;
      shield.style.pointerEvents = '';
      rising = shield.animate({ visibility: ['visible', 'visible'] }, MOVING);
    });
    // Clients type the PIN that unlocks the app without a look, and agree to nothing with it.
    const locks = router.changes.subscribe(() => {
      if (!router.top?.entry.staysOnTop) return;
      for (const animation of shield.getAnimations()) animation.finish();
      rising = undefined;
    });
    // On the window, since banners and loaders lie over the shield and take the taps.
    addEventListener('pointerdown', onPointerDown, { capture: true });
    addEventListener('click', onClick, { capture: true });
    addEventListener('keydown', onKeyDown, { capture: true });
    return () => {
      moves.unsubscribe();
      locks.unsubscribe();
      removeEventListener('pointerdown', onPointerDown, { capture: true });
      removeEventListener('click', onClick, { capture: true });
      removeEventListener('keydown', onKeyDown, { capture: true });
    };
  }, [router]);
  return <div ref={view} aria-hidden data-shield className={styles.shield} />;
}
