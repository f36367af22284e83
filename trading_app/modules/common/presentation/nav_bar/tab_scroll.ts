import { type RefCallback, useCallback } from 'react';
import type { NavPage } from './nav_bar_bloc';

const contents = new Map<NavPage, Element>();

/**
 * Lets a tab return to its top when its button is tapped again:
 *
 *     const scroll = useTabScroll('home');
 *     return <div ref={scroll} className={styles.list}>…</div>;
 *
 * Put the reference on the element that scrolls. If a shared component scrolls, put it on anything inside that.
 */
export function useTabScroll(page: NavPage): RefCallback<Element> {
  return useCallback(
    (content) => {
      if (content === null) return;
      contents.set(page, content);
      return () => {
        if (contents.get(page) === content) contents.delete(page);
      };
    },
    [page],
  );
}

export function scrollTabToTop(page: NavPage): void {
  let list = contents.get(page) ?? null;
  while (list !== null && list.scrollTop === 0) list = list.parentElement;
  if (list !== null) scrollToTop(list);
}

function scrollToTop(list: Element): void {
  const start = list.scrollTop;
  const effect = new KeyframeEffect(null, null, { duration: 1000, easing: 'cubic-bezier(0.4, 0, 0.2, 1)' });
  const animation = new Animation(effect);
  const step = () => {
    if (animation.playState !== 'running') return;
    list.scrollTop = start * (1 - (effect.getComputedTiming().progress ?? 0));
    requestAnimationFrame(step);
  };
  animation.onfinish = () => {
    list.scrollTop = 0;
  };
  // A touch stops the animation, so that the user can scroll.
  list.addEventListener('pointerdown', () => animation.cancel(), { once: true });
  animation.play();
  step();
}
