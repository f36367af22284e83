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
  // A spare entry in the browser's history catches the button. It stays empty: a page's arguments may hold secrets.
  const catchNext = () => history.pushState(null, '');
  const onBack = () => {
    if (router.back()) catchNext();
    else history.back();
  };
  catchNext();
  addEventListener('popstate', onBack);
  return () => removeEventListener('popstate', onBack);
}
