import { encodeQr, QUIET } from './encode_qr';

/** In pixels. Large enough to be read after the picture was made smaller. */
const SQUARE = 10;

/** A QR code as a file. */
export async function qrPicture(text: string, name: string): Promise<File> {
  const { count, path } = encodeQr(text);
  const canvas = document.createElement('canvas');
  canvas.width = (count + 2 * QUIET) * SQUARE;
  canvas.height = canvas.width;
  const context = canvas.getContext('2d') as CanvasRenderingContext2D;
  context.fillStyle = 'white';
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.scale(SQUARE, SQUARE);
  context.translate(QUIET, QUIET);
  context.fillStyle = getComputedStyle(document.documentElement).getPropertyValue('--accent-on-container');
  context.fill(new Path2D(path));
  const picture = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve));
  if (picture === null) throw new Error('The code cannot be drawn');
  return new File([picture], name, { type: picture.type });
}
