import { type PointerEvent, type RefObject, useEffect, useRef } from 'react';

/** A finger that moved less than this is still tapping. */
const SLOP = 8;
/** In pixels per millisecond. */
const FLING = 0.4;
/** A finger that rested for longer than this at the end, in milliseconds, does not fling. */
const REST = 80;

interface Drag {
  readonly startX: number;
  readonly startY: number;
  isPulling: boolean;
  lastY: number;
  lastTime: number;
  velocity: number;
}

/** Whether the finger edits a text, or scrolls a list that is not at its top, and does not pull the sheet. */
function isOwnedByContent(touched: Element, sheet: Element): boolean {
  if (touched.closest('input, textarea') !== null) return true;
  for (let element: Element | null = touched; element !== null && element !== sheet; element = element.parentElement) {
    if (element.scrollTop > 0) return true;
  }
  return false;
}

/**
 * Lets the finger pull a sheet down. `--pulled` on the sheet's parent tells how far: 0 open, 1 gone. Far or fast
 * enough closes the sheet; otherwise it returns.
 */
export function useDragDown(sheetRef: RefObject<HTMLElement | null>, onClosed: () => void) {
  const drag = useRef<Drag | null>(null);

  useEffect(() => {
    const { current: sheet } = sheetRef;
    const keepFromScrolling = (event: TouchEvent) => {
      if (drag.current?.isPulling) event.preventDefault();
    };
    sheet?.addEventListener('touchmove', keepFromScrolling, { passive: false });
    return () => sheet?.removeEventListener('touchmove', keepFromScrolling);
  }, [sheetRef]);

  function finish({ currentTarget: sheet, timeStamp }: PointerEvent<HTMLElement>, canClose: boolean) {
    const pulled = drag.current;
    drag.current = null;
    const frame = sheet.parentElement;
    if (!pulled?.isPulling || frame === null) return;
    delete frame.dataset.pulling;
    frame.style.removeProperty('--pulled');
    const velocity = timeStamp - pulled.lastTime < REST ? pulled.velocity : 0;
    const isFar = pulled.lastY - pulled.startY > sheet.offsetHeight / 2;
    if (canClose && (velocity > FLING || (isFar && velocity >= 0))) onClosed();
  }

  return {
    onPointerDown({ isPrimary, clientX, clientY, timeStamp, target, currentTarget }: PointerEvent<HTMLElement>) {
      if (!isPrimary || isOwnedByContent(target as Element, currentTarget)) return;
      drag.current = {
        startX: clientX,
        startY: clientY,
        isPulling: false,
        lastY: clientY,
        lastTime: timeStamp,
        velocity: 0,
      };
    },

    onPointerMove({ clientX, clientY, timeStamp, pointerId, currentTarget: sheet }: PointerEvent<HTMLElement>) {
      const { current } = drag;
      const frame = sheet.parentElement;
      if (current === null || frame === null) return;
      const down = clientY - current.startY;
      const aside = Math.abs(clientX - current.startX);
      if (!current.isPulling) {
        if (Math.max(Math.abs(down), aside) < SLOP) return;
        if (down <= aside) {
          drag.current = null;
          return;
        }
        current.isPulling = true;
        // Without this, letting go would tap what is under the finger.
        sheet.setPointerCapture(pointerId);
        frame.dataset.pulling = '';
      }
      frame.style.setProperty('--pulled', `${Math.min(1, Math.max(0, down / sheet.offsetHeight))}`);
      if (timeStamp > current.lastTime) current.velocity = (clientY - current.lastY) / (timeStamp - current.lastTime);
      current.lastY = clientY;
      current.lastTime = timeStamp;
    },

    onPointerUp: (event: PointerEvent<HTMLElement>) => finish(event, true),
    onPointerCancel: (event: PointerEvent<HTMLElement>) => finish(event, false),
  };
}
