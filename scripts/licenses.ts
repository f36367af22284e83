import { appendFileSync, readFileSync } from 'node:fs';
import { dirname } from 'node:path';
import type { Plugin } from 'vite';

/** Of the fonts that `theme.css` loads. */
const licenses = [
  '@fontsource/manrope/LICENSE',
  '@fontsource/noto-sans-armenian/LICENSE',
  'country-flag-emoji-polyfill/LICENSE.md',
];

/** Adds the licenses of fonts to `licenses.md`, where Vite writes only those of scripts. */
export function licensesPlugin(): Plugin {
  return {
    name: 'licenses of fonts',
    writeBundle({ dir }) {
      const texts = licenses.map((file) => `\n## ${dirname(file)}\n\n${readFileSync(`node_modules/${file}`, 'utf8')}`);
      appendFileSync(`${dir}/licenses.md`, texts.join(''));
    },
  };
}
