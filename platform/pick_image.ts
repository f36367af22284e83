import { deletePhotos } from './files';

export type ImageSource = 'camera' | 'gallery';

/** For JPEG. Keeps nearly every detail of a photographed document, at a third of the size. */
const QUALITY = 0.85;

async function pickFile(source: ImageSource): Promise<File | null> {
  const input = document.createElement('input');
  input.type = 'file';
  input.hidden = true;
  // The web view opens the camera only where any kind of picture is accepted.
  input.accept = source === 'camera' ? 'image/*' : 'image/jpeg, image/png';
  if (source === 'camera') input.capture = 'environment';
  // Outside the page the input may be garbage-collected while the user chooses, and the picture would be lost.
  document.body.append(input);
  await new Promise((resolve) => {
    input.onchange = resolve;
    input.oncancel = resolve;
    input.click();
  });
  input.remove();
  return input.files?.[0] ?? null;
}

/** The picture as JPEG; null when it is larger than a canvas can be. */
async function encode(picture: ImageBitmap, scale: number): Promise<Blob | null> {
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(picture.width * scale);
  canvas.height = Math.round(picture.height * scale);
  const context = canvas.getContext('2d');
  if (context !== null) {
    // JPEG knows no transparency: dark text on a clear background would be black on black.
    context.fillStyle = 'white';
    context.fillRect(0, 0, canvas.width, canvas.height);
    context.drawImage(picture, 0, 0, canvas.width, canvas.height);
  }
  return new Promise((resolve) => canvas.toBlob(resolve, 'image/jpeg', QUALITY));
}

/** Encodes the picture as JPEG, and halves its width and height until it fits into `maxBytes`. */
async function shrink(file: File, maxBytes: number): Promise<File> {
  const picture = await createImageBitmap(file);
  try {
    let scale = 1;
    let jpeg = await encode(picture, scale);
    while (jpeg === null || jpeg.size > maxBytes) {
      scale /= 2;
      jpeg = await encode(picture, scale);
    }
    return new File([jpeg], file.name.replace(/(\.\w+)?$/, '.jpg'), { type: jpeg.type });
  } finally {
    picture.close();
  }
}

interface PickOptions {
  readonly maxBytes?: number;
  /** Has to block the page: a large photo takes seconds to read, and would replace one that is chosen later (race). */
  readonly whileReading: (reading: Promise<File>) => Promise<File>;
}

/**
 * Lets the user take a photo, or choose one, and answers with it as JPEG. Null when they change their mind. Fails when
 * the file is no picture.
 */
export async function pickImage(
  source: ImageSource,
  { maxBytes = Number.POSITIVE_INFINITY, whileReading }: PickOptions,
): Promise<File | null> {
  try {
    const file = await pickFile(source);
    return file && (await whileReading(shrink(file, maxBytes)));
  } finally {
    // The camera leaves its own copy behind, also where the user has cancelled.
    void deletePhotos();
  }
}
