/** A mouse that moved less than this, in pixels, has clicked. */
const SLOP = 30;

function sidewaysList(target: EventTarget | null): Element | null {
  for (let element = target as Element | null; element !== null; element = element.parentElement) {
    if (element.scrollWidth > element.clientWidth && getComputedStyle(element).overflowX === 'auto') return element;
  }
  return null;
}

function keepFromClicking(click: MouseEvent): void {
  click.stopPropagation();
}

/** Lets a drag of the mouse scroll a list sideways, as a finger does on a phone. */
export function followMouse(): void {
  addEventListener('pointerdown', ({ pointerType, clientX: start, target }) => {
    if (pointerType !== 'mouse') return;
    const finish = ({ clientX }: PointerEvent) => {
      const way = start - clientX;
      const list = Math.abs(way) < SLOP ? null : sidewaysList(target);
      if (list === null) return;
      list.scrollBy({ left: Math.sign(way) * list.clientWidth, behavior: 'smooth' });
      addEventListener('click', keepFromClicking, { capture: true });
      setTimeout(() => removeEventListener('click', keepFromClicking, { capture: true }));
    };
    addEventListener('pointerup', finish, { once: true });
  });
}
