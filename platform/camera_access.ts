import { type PermissionState, registerPlugin } from '@capacitor/core';

interface Permissions {
  readonly camera: PermissionState;
}

/** On the phone `platform/android/CameraAccessPlugin.java`. */
interface CameraAccessPlugin {
  checkPermissions(): Promise<Permissions>;
  requestPermissions(): Promise<Permissions>;
  openSettings(): Promise<void>;
}

const granted = async () => ({ camera: 'granted' }) as const;

const plugin = registerPlugin<CameraAccessPlugin>('CameraAccess', {
  // A browser asks its user by itself.
  web: { checkPermissions: granted, requestPermissions: granted, openSettings: async () => {} },
});

/** Whether the app may use the phone's camera. */
export class CameraAccess {
  /** Also `denied` when the user has closed the question without an answer. `request` may then ask again. */
  async state(): Promise<PermissionState> {
    return (await plugin.checkPermissions()).camera;
  }

  /** Asks the user, unless the phone knows the answer. */
  async request(): Promise<boolean> {
    return (await plugin.requestPermissions()).camera === 'granted';
  }

  /** Where the user changes what the app may do. */
  openSettings(): Promise<void> {
    return plugin.openSettings();
  }
}
