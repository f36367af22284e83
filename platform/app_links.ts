import { App } from '@capacitor/app';

/** Tells every link that leads into the app while it runs. Returns what ends that. */
export function followAppLinks(onLink: (address: string) => void): () => void {
  const listener = App.addListener('appUrlOpen', ({ url }) => onLink(url));
  return () => void listener.then((handle) => handle.remove());
}
