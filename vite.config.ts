import react from '@vitejs/plugin-react';
import { defaultClientConditions } from 'vite';
import { defineConfig } from 'vitest/config';
import capacitor from './capacitor.config.json' with { type: 'json' };
import { sandboxPlugin } from './sandbox/relay.ts';
import { contentPolicyPlugin } from './scripts/content_policy.ts';
import { licensesPlugin } from './scripts/licenses.ts';
import { settingsPlugin } from './scripts/settings.ts';

export default defineConfig({
  plugins: [react(), contentPolicyPlugin(), licensesPlugin(), settingsPlugin(), sandboxPlugin()],
  // RxJS has a smaller build under this name.
  resolve: { tsconfigPaths: true, conditions: ['es2015', ...defaultClientConditions] },
  // With CORS headers, the oldest web view holds answers back until they end: slow ones would count as lost connections.
  preview: { cors: false },
  build: {
    target: `chrome${capacitor.android.minWebViewVersion}`,
    assetsInlineLimit: 0,
    license: { fileName: 'licenses.md' },
    // The kit that looks at faces is that large. Only phones load it, and only when it is needed.
    chunkSizeWarningLimit: 900,
    // Whatever every start needs goes into one file, which compresses better than a hundred small ones.
    rolldownOptions: {
      output: {
        codeSplitting: {
          groups: [{ name: 'start', test: /main_velkor_invest|launch_app_screen|onboarding_screen|preferences.*web/ }],
        },
      },
    },
  },
  test: {
    silent: 'passed-only',
    projects: [
      {
        extends: true,
        test: {
          name: 'unit',
          // Since version 25, Node.js has a storage of its own, which would hide that of the tests' pages.
          execArgv: 'localStorage' in globalThis ? ['--no-experimental-webstorage'] : [],
          include: ['{platform,core,velkor_invest,trading_app,sandbox}/**/*.test.{ts,tsx}'],
          // The imports of a test may take long on a busy machine.
          testTimeout: 30_000,
          hookTimeout: 30_000,
        },
      },
      {
        extends: true,
        test: {
          name: 'flows',
          include: ['e2e/**/*.test.ts'],
          globalSetup: 'scripts/oldest_chromium.js',
          testTimeout: 120_000,
          hookTimeout: 60_000,
          // They mostly wait, so that even two cores can run six browsers.
          maxWorkers: 6,
          // In CI, a browser that hangs once must not hold a change back.
          retry: process.env.CI ? 1 : 0,
        },
      },
    ],
  },
});
