import type { FaceLivenessDetailType, FaceLivenessSettings } from '@regulaforensics/vp-frontend-face-components';
import kit from '@regulaforensics/vp-frontend-face-components?raw';
import { useEffect, useEffectEvent, useReducer, useRef, useState } from 'react';
import type { FaceKit, FaceService, FaceSession } from './face_check';
import template from './face_page.html?raw';
import styles from './phone_face_check.module.css';
import { showModal } from './router/modals';
import { useIsInSight } from './router/router_view';
import { settings } from './settings';
import { WebView } from './web_view';

/** How long the kit may load its megabytes of files, in milliseconds. Without a connection it would wait for ever. */
const READY_WITHIN = 60_000;

/** After these the kit goes on by itself, or its page begins anew. */
const interruptions: readonly unknown[] = [
  'APP_INACTIVE',
  'CHANGE_CAMERA',
  'DEVICE_ROTATE',
  'LANDSCAPE_MODE_RESTRICTED',
];

/** How the session ended; null while it goes on. */
function endOf({ action, data }: FaceLivenessDetailType, isReady: boolean): FaceSession | null {
  if (data?.reason === 'CANCELLED') return { errorCode: 'cancelled' };
  if (action !== 'PROCESS_FINISHED' || interruptions.includes(data?.reason)) return null;
  if (data?.reason === 'CAMERA_PERMISSION_DENIED') return { errorCode: 'cameraNotPermitted' };
  if (!data?.response) return { errorCode: isReady ? 'failed' : 'unavailable' };
  const { images, transactionId, status } = data.response;
  return status === 0 ? { image: images[0] ?? '', transactionId, isPassed: true } : { errorCode: 'failed' };
}

/** The kit's own page, which may load its files and reach its service, and nothing else. */
function pageText(serviceUrl: string): string {
  const nonce = crypto.randomUUID();
  return template
    .replaceAll('{{nonce}}', nonce)
    .replaceAll('{{filesOrigin}}', new URL(settings().faceKitUrl).origin)
    .replace('{{serviceOrigin}}', new URL(serviceUrl).origin)
    .replace('<!-- The kit. -->', () => `<script type="module" nonce="${nonce}">${kit}</script>`);
}

function checkCall({ serviceUrl, language }: FaceService): string {
  const wanted: FaceLivenessSettings = {
    url: serviceUrl,
    workerPath: settings().faceKitUrl,
    ...(language !== null && { locale: language }),
    copyright: true,
    changeCamera: false,
    // The kit's own button does nothing until the kit has loaded.
    closeDisabled: true,
    startScreen: false,
    // The app itself shows the result, and lets the client try again.
    finishScreen: false,
    livenessType: 0,
    recordingProcess: 0,
  };
  return `checkFace(${JSON.stringify(wanted)})`;
}

interface KitPageProps {
  page: { url: string; html: string; script: string };
  isInSight: boolean;
  onEnded: (session: FaceSession) => void;
  onStopped: () => void;
}

function KitPage({ page, isInSight, onEnded, onStopped }: KitPageProps) {
  const [isReady, setReady] = useState(false);
  const giveUp = useEffectEvent(() => onEnded({ errorCode: 'unavailable' }));
  useEffect(() => {
    if (isReady || !isInSight) return;
    const timer = setTimeout(giveUp, READY_WITHIN);
    return () => clearTimeout(timer);
  }, [isReady, isInSight]);

  function onEvent(given: unknown) {
    if (!isInSight) return;
    const event = given as FaceLivenessDetailType;
    if (event.action === 'SERVICE_INITIALIZED') setReady(true);
    if (event.data?.reason === 'APP_INACTIVE') onStopped();
    const session = endOf(event, isReady);
    if (session) onEnded(session);
  }

  return <WebView {...page} usesCamera mayOpen={() => false} handlers={{ onEvent }} />;
}

interface CameraPageProps {
  isOpen: boolean;
  page: KitPageProps['page'];
  onEnded: KitPageProps['onEnded'];
}

function CameraPage({ isOpen, page, onEnded }: CameraPageProps) {
  const [starts, beginAnew] = useReducer((count: number) => count + 1, 1);
  const isInSight = useIsInSight();
  const wasAway = useRef(false);

  // Out of sight the kit loses the camera, the network or the face, and does not go on by itself: start it anew.
  useEffect(() => {
    wasAway.current ||= !isInSight;
    if (!isInSight || !wasAway.current) return;
    // The PIN lock opens only a moment after the app is back, and covers the page again.
    const timer = setTimeout(() => {
      wasAway.current = false;
      beginAnew();
    });
    return () => clearTimeout(timer);
  }, [isInSight]);

  return (
    <div className={`${styles.page} ${isOpen ? '' : styles.closed}`}>
      <button type="button" className={styles.close} aria-label="×" onClick={() => onEnded({ errorCode: 'cancelled' })}>
        ×
      </button>
      {isOpen && <KitPage key={starts} page={page} isInSight={isInSight} onEnded={onEnded} onStopped={beginAnew} />}
    </div>
  );
}

/** Checks the face with the kit, which runs in a web view of its own. */
export class PhoneFaceCheck implements FaceKit {
  constructor(private readonly service: FaceService) {}

  async startSession(): Promise<FaceSession> {
    const { serviceUrl: url } = this.service;
    const page = { url, html: pageText(url), script: checkCall(this.service) };
    const session = await showModal<FaceSession>((isOpen, close) => (
      <CameraPage isOpen={isOpen} page={page} onEnded={close} />
    ));
    return session ?? { errorCode: 'cancelled' };
  }
}
