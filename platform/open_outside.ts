import { AppLauncher } from '@capacitor/app-launcher';
import { Capacitor } from '@capacitor/core';

/** Opens an address in the app that the phone has for it: the browser, the mail, the dialler. False when it has none. */
export async function openOutside(address: string): Promise<boolean> {
  if (Capacitor.isNativePlatform()) return (await AppLauncher.openUrl({ url: address })).completed;
  open(address, '_blank', 'noopener');
  return true;
}
