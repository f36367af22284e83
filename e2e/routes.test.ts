import { build } from 'vite';
import { beforeAll, expect, it } from 'vitest';
import { serveApp } from './app';
import { openHome, signInToPartner } from './sign_in';

/** A build of the app with `every_route.ts` as a second script. */
const outDir = 'node_modules/.every_route';

beforeAll(async () => {
  const input = ['index.html', 'e2e/every_route.ts'];
  const output = { entryFileNames: '[name].js' };
  await build({
    build: { outDir, rolldownOptions: { input, output, preserveEntrySignatures: 'exports-only' } },
    logLevel: 'error',
  });
});
serveApp({ build: { outDir } });

it('shows a screen for every route, with names for screen readers', async () => {
  const page = await openHome();
  await signInToPartner(page);
  // As text, since the test runner would rewrite an `import()` in a function.
  expect(await page.evaluate("import('/every_route.js').then(({ brokenPages }) => brokenPages())")).toEqual({});
});
