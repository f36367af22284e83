import { App } from '@capacitor/app';
import { Capacitor } from '@capacitor/core';
import type { StackRouter } from './routers';

/** Hands the back button of the phone, or of the browser, to the router. Returns a function that stops it. */
export function connectBackButton(router: StackRouter): () => void {
  if (Capacitor.isNativePlatform()) {
    const listener = App.addListener('backButton', () => {
      if (!router.back()) void App.minimizeApp();
    });
    return () => void listener.then((handle) => handle.remove());
  }
  // A spare entry in the browser's history catches the button. It holds nothing: a page's arguments may hold secrets.
  const spare = 'spare';
  const onBack = () => {
    if (history.state === spare) return;
    // Not a new entry: the browser's button skips those that were made without a click.
    if (router.back()) history.forward();
    else history.back();
  };
  if (history.state !== spare) history.pushState(spare, '');
  addEventListener('popstate', onBack);
  return () => removeEventListener('popstate', onBack);
}
