import { type Browser, chromium } from 'playwright-core';
import { type InlineConfig, preview } from 'vite';
import { findChromium, NO_CHROMIUM } from '../scripts/chromium.js';

export function launchBrowser(): Promise<Browser> {
  const executablePath = findChromium();
  if (executablePath === null) throw new Error(NO_CHROMIUM);
  return chromium.launch({ executablePath });
}

/** Serves what `vite build` has made. */
export async function serveBuild(config: InlineConfig = {}): Promise<{ url: string; close(): Promise<void> }> {
  const server = await preview({ ...config, preview: { port: 0 }, logLevel: 'error' });
  return { url: server.resolvedUrls?.local[0] as string, close: () => server.close() };
}
