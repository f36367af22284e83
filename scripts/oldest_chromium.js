import { execSync } from 'node:child_process';
import { createReadStream, createWriteStream, existsSync, readFileSync, renameSync } from 'node:fs';
import { pipeline } from 'node:stream/promises';
import { createBrotliDecompress } from 'node:zlib';

const { minWebViewVersion } = JSON.parse(readFileSync('capacitor.config.json', 'utf8')).android;
const folder = 'node_modules/@sparticuz/chromium/bin';

/** The oldest web view that the app supports, as a browser. Its package has it for Linux on x64 alone. */
export const oldestChromium = `${folder}/chromium_${minWebViewVersion}`;

/** Brings it before the flows, which share it. No dependency, since all else would wait for its 60 megabytes. */
export async function setup() {
  if (existsSync(oldestChromium) || process.platform !== 'linux' || process.arch !== 'x64') return;
  execSync(`npm install --no-save --no-audit --no-fund @sparticuz/chromium@${minWebViewVersion}`, { stdio: 'inherit' });
  // Under another name until it is whole: a broken one would stay.
  const part = `${oldestChromium}.part`;
  await pipeline(
    createReadStream(`${folder}/chromium.br`),
    createBrotliDecompress(),
    createWriteStream(part, { mode: 0o755 }),
  );
  renameSync(part, oldestChromium);
}
