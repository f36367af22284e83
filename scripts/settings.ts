import { existsSync, readFileSync } from 'node:fs';
import type { Connect, Plugin } from 'vite';

/** The deployment's own `settings.json`, or the example that fits the sandbox. */
const read = () => readFileSync(existsSync('settings.json') ? 'settings.json' : 'settings.example.json', 'utf8');

/** Serves the settings beside the app, and puts them into a build. */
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
