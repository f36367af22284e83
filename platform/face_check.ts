import { type PermissionState, registerPlugin } from '@capacitor/core';

export interface FaceSession {
  /** The face as JPEG in Base64. */
  readonly image?: string;
  readonly transactionId?: string;
  readonly isPassed?: boolean;
  /** Why there is no image. */
  readonly errorCode?: 'cameraNotPermitted' | 'cancelled' | 'failed';
}

/** On the phone a kit has to answer by this name. Until one does, every call fails. */
export interface FaceCheckPlugin {
  initialize(given: { serviceUrl: string; language: string | null }): Promise<{ isReady: boolean; error?: string }>;
  startSession(): Promise<FaceSession>;
  checkPermissions(): Promise<{ camera: PermissionState }>;
  requestPermissions(): Promise<{ camera: PermissionState }>;
  openSettings(): Promise<void>;
}

const plugin = registerPlugin<FaceCheckPlugin>('FaceCheck', {
  web: async () => new (await import('./browser_face_check')).BrowserFaceCheck(),
});

/** Looks through the camera whether someone is really there. */
export class FaceCheck {
  /** Has to end before a session can begin. The language is that of the camera's page. */
  initialize(given: Parameters<FaceCheckPlugin['initialize']>[0]) {
    return plugin.initialize(given);
  }

  /** Ends when the camera's page has closed. */
  startSession(): Promise<FaceSession> {
    return plugin.startSession();
  }

  /** Tells `denied` once the phone no longer asks its user. */
  async cameraPermission(): Promise<PermissionState> {
    return (await plugin.checkPermissions()).camera;
  }

  async requestCamera(): Promise<PermissionState> {
    return (await plugin.requestPermissions()).camera;
  }

  /** Where the phone's user changes what the app may do. */
  openSettings(): Promise<void> {
    return plugin.openSettings();
  }
}
