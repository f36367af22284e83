import { useEffect, useRef, useState } from 'react';
import styles from './browser_face_check.module.css';
import type { FaceKit, FaceService, FaceSession } from './face_check';
import { HttpClient } from './http/client';
import { showModal } from './router/modals';

const hints: Readonly<Record<string, string>> = {
  ru: 'Медленно поверните голову',
  en: 'Turn your head slowly',
  hy: 'Դանդաղ շրջեք գլուխը',
};

const SIZE = 480;

/** Stands in for the camera's picture where there is no camera, or no permission to use it. */
function drawFace(canvas: CanvasRenderingContext2D): void {
  const ellipse = (color: string, x: number, y: number, width: number, height: number) => {
    canvas.fillStyle = color;
    canvas.beginPath();
    canvas.ellipse(x, y, width, height, 0, 0, 2 * Math.PI);
    canvas.fill();
  };
  canvas.fillStyle = '#2b3a4d';
  canvas.fillRect(0, 0, SIZE, SIZE);
  ellipse('#ff6632', 240, 500, 190, 130);
  ellipse('#c98d6b', 240, 370, 46, 70);
  ellipse('#3b2a22', 240, 190, 118, 130);
  ellipse('#e0a583', 240, 225, 98, 122);
  for (const x of [204, 276]) ellipse('#2a1d18', x, 215, 9, 11);
  ellipse('#b5645a', 240, 282, 30, 9);
}

interface CameraPageProps {
  isOpen: boolean;
  hint: string;
  /** Null where there is none. */
  camera: MediaStream | null;
  onSeen: (image: string) => void;
  onClosed: () => void;
}

function CameraPage({ isOpen, hint, camera, onSeen, onClosed }: CameraPageProps) {
  const video = useRef<HTMLVideoElement>(null);
  const canvas = useRef<HTMLCanvasElement>(null);
  const [isReady, setReady] = useState(camera === null);

  useEffect(() => {
    if (video.current) video.current.srcObject = camera;
    const context = canvas.current?.getContext('2d');
    if (camera === null && context) drawFace(context);
  }, [camera]);

  function look() {
    const { current } = canvas;
    if (current === null) return;
    if (video.current) {
      const { videoWidth: width, videoHeight: height } = video.current;
      const side = Math.min(width, height);
      const cut = [(width - side) / 2, (height - side) / 2, side, side] as const;
      current.getContext('2d')?.drawImage(video.current, ...cut, 0, 0, SIZE, SIZE);
    }
    onSeen(current.toDataURL('image/jpeg').replace(/^.*,/, ''));
  }

  return (
    <div className={`${styles.page} ${isOpen ? '' : styles.closed}`}>
      <button type="button" className={styles.close} aria-label="×" onClick={onClosed}>
        ×
      </button>
      <div className={styles.face}>
        <canvas ref={canvas} width={SIZE} height={SIZE} />
        {camera && <video ref={video} autoPlay muted playsInline onPlaying={() => setReady(true)} />}
      </div>
      <p>{hint}</p>
      <div className={styles.progress}>{isReady && <i onAnimationEnd={look} />}</div>
    </div>
  );
}

/** Takes a picture with the browser's camera, and has the service check that it shows a live person. */
export class BrowserFaceCheck implements FaceKit {
  private readonly http: HttpClient;
  private readonly hint: string;

  constructor({ serviceUrl, language }: FaceService) {
    this.http = new HttpClient({ baseUrl: serviceUrl });
    this.hint = hints[language ?? ''] ?? (hints.en as string);
  }

  async startSession(): Promise<FaceSession> {
    const video = { facingMode: 'user' };
    const camera = await navigator.mediaDevices.getUserMedia({ video }).catch(() => null);
    const image = await showModal<string>((isOpen, close) => (
      <CameraPage isOpen={isOpen} hint={this.hint} camera={camera} onSeen={close} onClosed={() => close()} />
    ));
    for (const track of camera?.getTracks() ?? []) track.stop();
    if (image === undefined) return { errorCode: 'cancelled' };
    try {
      const { data } = await this.http.send({ method: 'POST', path: '/checks', body: { image } });
      return { ...(data as FaceSession), image };
    } catch {
      return { errorCode: 'failed' };
    }
  }
}
