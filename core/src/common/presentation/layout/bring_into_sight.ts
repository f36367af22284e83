/** For what appears where its user may not be looking: `ref={bringIntoSight}`. */
export function bringIntoSight(element: Element | null): void {
  element?.scrollIntoView({ behavior: 'smooth', block: 'nearest' });
}
