import { Capacitor, registerPlugin } from '@capacitor/core';
import { Debouncer } from './debouncer';

/** On the phone `platform/android/SoftKeyboardPlugin.java`. */
const plugin = registerPlugin<{ show(): Promise<void> }>('SoftKeyboard');

/** Opens the keyboard for the field that has the focus. Without this, only a tap on the field opens it. */
export function showKeyboard(): void {
  if (Capacitor.isNativePlatform()) void plugin.show();
}

/** How long a keyboard may take to close after its field was left, in milliseconds. */
const CLOSING = 1000;

function isTyping(): boolean {
  return document.activeElement?.matches(':read-write') ?? false;
}

/**
 * Tells style sheets how much of the page the keyboard covers: `--bottom-keyboard`. Some phones lay the keyboard over
 * the page, others make the window smaller; the page keeps its size on both. Returns a function that stops it.
 */
export function followKeyboard(): () => void {
  const viewport = window.visualViewport;
  if (viewport === null || !matchMedia('(pointer: coarse)').matches) return () => {};
  const { style } = document.documentElement;
  let width = innerWidth;
  let height = innerHeight;
  let covered = 0;
  let isClosing = false;
  const closing = new Debouncer(CLOSING);

  const measure = () => {
    const canBeOpen = isTyping() || isClosing;
    if (!canBeOpen || innerWidth !== width || innerHeight > height) {
      width = innerWidth;
      height = innerHeight;
    }
    const before = covered;
    // Where the keyboard makes the window smaller, some web views take it off the viewport once more.
    const inSight = innerHeight < height ? innerHeight : viewport.height * viewport.scale;
    const below = height - viewport.pageTop - inSight;
    covered = canBeOpen ? Math.max(0, Math.round(below)) : 0;
    style.setProperty('--bottom-keyboard', `${covered}px`);
    style.height = canBeOpen ? `${height}px` : '';
    // The room made for the keyboard may have pushed the focused field out of sight.
    if (covered > before) document.activeElement?.scrollIntoView({ block: 'nearest' });
    if (innerHeight === height) scrollTo(0, 0);
  };
  // Before the keyboard comes: a tablet's page would take another shape for a moment.
  const onEntered = () => {
    if (isTyping()) style.height = `${height}px`;
  };
  // A split screen that opens while a field has the focus looks like a keyboard. No `resize` follows when the field
  // loses the focus, so measure again.
  const onLeft = () => {
    // Only if it was a field that was left: the page itself also loses the focus, to fields of a partner's page.
    isClosing = style.height !== '';
    closing.run(() => {
      isClosing = false;
      measure();
    });
  };
  viewport.addEventListener('resize', measure);
  viewport.addEventListener('scroll', measure);
  addEventListener('scroll', measure);
  addEventListener('focusin', onEntered);
  addEventListener('focusout', onLeft);
  return () => {
    removeEventListener('focusin', onEntered);
    removeEventListener('focusout', onLeft);
    viewport.removeEventListener('resize', measure);
    viewport.removeEventListener('scroll', measure);
    removeEventListener('scroll', measure);
  };
}
