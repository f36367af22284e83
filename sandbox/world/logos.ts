import type { Instrument } from './instruments.ts';
import { seeded } from './random.ts';

const colours = ['e4572e', '2e86ab', '3a7d44', '7b4bb7', 'c9348b', '1b998b', 'd98e04', '34495e', '5c6bc0', 'a23e48'];
/** White marks on a ground of 40 × 40. */
const marks = [
  '<circle cx="20" cy="20" r="9" fill="none" stroke="#fff" stroke-width="5"/>',
  '<path d="M11 28V18h5v10zm7 0V12h5v16zm7 0v-7h5v7z"/>',
  '<path d="m20 10 11 19H9z"/>',
  '<circle cx="16" cy="20" r="7"/><circle cx="25" cy="20" r="7" opacity=".6"/>',
  '<path d="m20 9 11 11-11 11L9 20z"/>',
  '<path d="M9 23c5-9 8-9 11-3s6 6 11-3v6c-5 9-8 9-11 3s-6-6-11 3z"/>',
  '<path d="M10 10h9v9h-9zm11 11h9v9h-9z"/><path d="M30 10v9h-9a9 9 0 0 1 9-9zM10 30v-9h9a9 9 0 0 1-9 9z" opacity=".6"/>',
  '<path d="m20 9 9.5 5.500v11L20 31l-9.5-5.500v-11z"/>',
  '<path d="M17 10h6v7h7v6h-7v7h-6v-7h-7v-6h7z"/>',
  '<path d="m10 14 10 6 10-6v6l-10 6-10-6zm0 9 10 6 10-6v4l-10 6-10-6z"/>',
  '<path d="M11 29C11 17 17 11 29 11c0 12-6 18-18 18z"/>',
];

const pick = (list: readonly string[], next: () => number) => list[Math.floor(next() * list.length)];

/** Companies have one, drawn from their name. */
export function logoOf({ kind, name }: Instrument): string | null {
  if (kind !== 'Stock') return null;
  const next = seeded(name);
  const [colour, mark] = [pick(colours, next), pick(marks, next)];
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 40" fill="#fff"><path fill="#${colour}" d="M0 0h40v40H0z"/>${mark}</svg>`;
  return `data:image/svg+xml,${encodeURIComponent(svg)}`;
}
