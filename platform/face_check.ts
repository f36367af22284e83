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

/** Shows the camera's page for one look. */
export interface FaceKit {
  startSession(): Promise<FaceSession>;
}

/** Looks through the camera whether someone is really there. */
export class FaceCheck {
  async load(service: FaceService): Promise<FaceKit> {
    if (Capacitor.isNativePlatform()) return new (await import('./phone_face_check')).PhoneFaceCheck(service);
    return new (await import('./browser_face_check')).BrowserFaceCheck(service);
  }
}
