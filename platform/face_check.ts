import { Capacitor } from '@capacitor/core';

export interface FaceSession {
  /** The face as JPEG in Base64. */
  readonly image?: string;
  readonly transactionId?: string;
  readonly isPassed?: boolean;
  /** Why there is no image. */
  readonly errorCode?: 'cameraNotPermitted' | 'cancelled' | 'failed' | 'unavailable';
}

export interface FaceService {
  readonly serviceUrl: string;
  /** Of the camera's page. */
  readonly language: string | null;
}

/** Each session shows the camera's page once. */
export interface FaceKit {
  startSession(): Promise<FaceSession>;
}

/** Checks with the camera that a live person holds the phone. */
export class FaceCheck {
  async load(service: FaceService): Promise<FaceKit> {
    if (Capacitor.isNativePlatform()) return new (await import('./phone_face_check')).PhoneFaceCheck(service);
    return new (await import('./browser_face_check')).BrowserFaceCheck(service);
  }
}
