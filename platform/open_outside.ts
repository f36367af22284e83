import { AppLauncher } from '@capacitor/app-launcher';
import { Capacitor } from '@capacitor/core';

/** Pages, mail, calls, the store and the wallet. Others could run a script in the app's own page, or start any app. */
const MAY_OPEN = /^(?:https?|mailto|tel|market|tambloapp):/i;

/** Opens an address in the app that the phone has for it: the browser, the mail, the dialler. False when it has none. */
export async function openOutside(address: string): Promise<boolean> {
  if (!MAY_OPEN.test(address)) return false;
  if (Capacitor.isNativePlatform()) return (await AppLauncher.openUrl({ url: address })).completed;
  // The store and the wallet exist on phones alone.
  if (/^(?:market|tambloapp):/i.test(address)) return false;
  // A browser shows the demo, and what is outside does not exist: the sandbox has a page in its place.
  open(`/outside?address=${encodeURIComponent(address)}`, '_blank', 'noopener');
  return true;
}

/** Opens the dialler with a number, however that is written. False when the phone has no dialler. */
export function dial(number: string): Promise<boolean> {
  return openOutside(`tel:${number.replace(/[^+\d]/g, '')}`);
}
