import react from '@vitejs/plugin-react';
import { defineConfig } from 'vitest/config';
import { sandboxPlugin } from './sandbox/relay.ts';
import { settingsPlugin } from './scripts/settings.ts';

export default defineConfig({
  plugins: [react(), settingsPlugin(), sandboxPlugin()],
  resolve: { tsconfigPaths: true },
  build: { target: 'chrome111', assetsInlineLimit: 0 },
  test: {
    silent: 'passed-only',
    projects: [
      {
        extends: true,
        test: { name: 'unit', include: ['{platform,core,velkor_invest,trading_app,sandbox}/**/*.test.{ts,tsx}'] },
      },
      {
        extends: true,
        test: {
          name: 'flows',
          include: ['e2e/**/*.test.ts'],
          testTimeout: 60_000,
          hookTimeout: 60_000,
          fileParallelism: false,
        },
      },
    ],
  },
});
