/** A mouse that moved less than this, in pixels, has clicked. */
const SLOP = 10;

/** A list that was moved less than this, in pixels, goes back to where it was. */
const TURN = 30;

/** How long a list glides to its place, in milliseconds. */
const GLIDE = 500;

/** The list on which the mouse is pressed. */
let held: HTMLElement | null = null;

function sidewaysList(target: EventTarget | null): HTMLElement | null {
  for (let element = target as HTMLElement | null; element !== null; element = element.parentElement) {
    if (element.scrollWidth > element.clientWidth && getComputedStyle(element).overflowX === 'auto') return element;
  }
  return null;
}

function keepFromClicking(click: MouseEvent): void {
  click.stopPropagation();
}

/** Lets a list glide from where it was dragged to where it snaps near `left`. */
function glide(list: HTMLElement, left: number): void {
  const { scrollLeft: dragged, style } = list;
  // Only a list that snaps can tell where it does. This is over before it is drawn.
  style.scrollSnapType = '';
  if (getComputedStyle(list).scrollSnapType === 'none') return;
  list.scrollTo({ left, behavior: 'instant' });
  const end = list.scrollLeft;
  style.scrollSnapType = 'none';
  list.scrollTo({ left: dragged, behavior: 'instant' });
  list.scrollTo({ left: end, behavior: 'smooth' });
  setTimeout(() => {
    // By then the mouse may hold it again.
    if (held !== list) style.scrollSnapType = '';
  }, GLIDE);
}

/** Lets the mouse drag a list sideways, as a finger does on a phone. */
export function followMouse(): void {
  // The browser would drag a picture itself, and not tell when the mouse lets go.
  addEventListener('dragstart', (event) => event.preventDefault());
  addEventListener('pointerdown', ({ pointerType, button, clientX: start, target }) => {
    const list = pointerType === 'mouse' && button === 0 ? sidewaysList(target) : null;
    held = list;
    if (list === null) return;
    const from = list.scrollLeft;
    let way = 0;
    let isDragged = false;
    const finish = () => {
      removeEventListener('pointermove', follow);
      removeEventListener('pointerup', finish);
      if (held !== list) return;
      held = null;
      if (!isDragged) {
        list.style.scrollSnapType = '';
        return;
      }
      glide(list, Math.abs(way) < TURN ? from : from + Math.sign(way) * list.clientWidth);
      addEventListener('click', keepFromClicking, { capture: true });
      setTimeout(() => removeEventListener('click', keepFromClicking, { capture: true }));
    };
    const follow = ({ clientX, buttons }: PointerEvent) => {
      // The button was let go where no page heard of it.
      if (buttons === 0) return finish();
      way = start - clientX;
      isDragged ||= Math.abs(way) >= SLOP;
      if (!isDragged) return;
      // Else the list would snap back at each step.
      list.style.scrollSnapType = 'none';
      list.scrollTo({ left: from + way, behavior: 'instant' });
    };
    addEventListener('pointermove', follow);
    addEventListener('pointerup', finish);
  });
}
