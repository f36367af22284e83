import qrcode from 'qrcode-generator';

/** The margin around a code that readers need, in squares. */
export const QUIET = 4;

interface QrSquares {
  /** How many stand side by side. */
  readonly count: number;
  /** Draws the dark ones, each as large as one unit. */
  readonly path: string;
}

export function encodeQr(text: string): QrSquares {
  const code = qrcode(0, 'M');
  // The encoder takes a byte from each character.
  code.addData(String.fromCharCode(...new TextEncoder().encode(text)));
  code.make();
  const count = code.getModuleCount();
  const places = Array.from({ length: count }, (_, place) => place);
  const rows = places.map((y) => places.map((x) => (code.isDark(y, x) ? `M${x} ${y}h1v1h-1z` : '')).join(''));
  return { count, path: rows.join('') };
}
