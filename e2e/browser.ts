import { existsSync } from 'node:fs';
import { type Browser, chromium } from 'playwright-core';
import { type InlineConfig, preview } from 'vite';
import { findChromium, NO_CHROMIUM } from '../scripts/chromium.js';
import { oldestChromium } from '../scripts/oldest_chromium.js';

/** The machine's own browser. */
export function launchBrowser(): Promise<Browser> {
  const executablePath = findChromium();
  if (executablePath === null) throw new Error(NO_CHROMIUM);
  return chromium.launch({ executablePath });
}

/** The oldest web view that the app supports, or the machine's browser if that is missing, or PWDEBUG is set. */
export function launchOldest(): Promise<Browser> {
  if (process.env.PWDEBUG || !existsSync(oldestChromium)) return launchBrowser();
  return chromium.launch({ executablePath: oldestChromium, args: ['--disable-gpu'] });
}

/** Serves what `vite build` has made. */
export async function serveBuild(config: InlineConfig = {}): Promise<{ url: string; close(): Promise<void> }> {
  const server = await preview({ ...config, preview: { port: 0 }, logLevel: 'error' });
  return { url: server.resolvedUrls?.local[0] as string, close: () => server.close() };
}
