import { App } from '@capacitor/app';

/** Calls `onLink` with every link that opens the app while it runs. Returns a function that stops it. */
export function followAppLinks(onLink: (address: string) => void): () => void {
  const listener = App.addListener('appUrlOpen', ({ url }) => onLink(url));
  return () => void listener.then((handle) => handle.remove());
}
