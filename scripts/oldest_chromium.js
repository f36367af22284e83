import { execSync } from 'node:child_process';
import { createReadStream, createWriteStream, existsSync, readFileSync, renameSync } from 'node:fs';
import { pipeline } from 'node:stream/promises';
import { createBrotliDecompress } from 'node:zlib';

const { minWebViewVersion } = JSON.parse(readFileSync('capacitor.config.json', 'utf8')).android;
const folder = 'node_modules/@sparticuz/chromium/bin';

/** The oldest web view that the app supports, as a browser. Its package has it for Linux on x64 alone. */
export const oldestChromium = `${folder}/chromium_${minWebViewVersion}`;

/** Installs that browser before the flows run. As a dependency, its 60 megabytes would delay every installation. */
export async function setup() {
  if (existsSync(oldestChromium) || process.platform !== 'linux' || process.arch !== 'x64') return;
  execSync(`npm install --no-save --no-audit --no-fund --loglevel=error @sparticuz/chromium@${minWebViewVersion}`, {
    stdio: 'inherit',
  });
  // Unpacked under another name first: if that is interrupted, the next run would take half a file for the browser.
  const part = `${oldestChromium}.part`;
  await pipeline(
    createReadStream(`${folder}/chromium.br`),
    createBrotliDecompress(),
    createWriteStream(part, { mode: 0o755 }),
  );
  renameSync(part, oldestChromium);
}
