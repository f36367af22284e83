import { readFileSync } from 'node:fs';
import type { Connect, Plugin } from 'vite';

const read = () => readFileSync('settings.example.json', 'utf8');

/** Serves `settings.example.json`, which fits the sandbox, as the app's settings, and puts it into a build. */
export function settingsPlugin(): Plugin {
  return {
    name: 'settings',
    configureServer({ middlewares }: { middlewares: Connect.Server }) {
      middlewares.use('/settings.json', (_request, response) => {
        response.setHeader('content-type', 'application/json');
        response.end(read());
      });
    },
    generateBundle() {
      this.emitFile({ type: 'asset', fileName: 'settings.json', source: read() });
    },
  };
}
