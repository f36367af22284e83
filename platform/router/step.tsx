import { type ComponentProps, useEffect, useRef } from 'react';
import { focusOn } from './focus';

interface StepProps extends Pick<ComponentProps<'section'>, 'className' | 'style' | 'inert' | 'children'> {
  /** Changes with each step. */
  name: unknown;
}

/**
 * What a page shows one after the other in the same place, such as questions. Screen readers announce each by its
 * heading: without this, the focus stays at the button that led there, and they say nothing.
 */
export function Step({ name, style, ...section }: StepProps) {
  const view = useRef<HTMLElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: announces each step
  useEffect(() => focusOn(view.current as HTMLElement), [name]);
  return <section ref={view} tabIndex={-1} style={{ outline: 0, ...style }} {...section} />;
}
