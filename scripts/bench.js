import { createServer } from 'vite';

const vite = await createServer({ server: { middlewareMode: true, hmr: false }, appType: 'custom', logLevel: 'error' });
const { run } = await vite.ssrLoadModule('/bench/bench.ts');
await run();
await vite.close();
process.exit();
