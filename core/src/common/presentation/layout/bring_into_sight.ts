/** Scrolls to an element as soon as it appears: `ref={bringIntoSight}`. */
export function bringIntoSight(element: Element | null): void {
  element?.scrollIntoView({ behavior: 'smooth', block: 'nearest' });
}
