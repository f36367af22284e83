import { createReadStream, createWriteStream, existsSync, renameSync } from 'node:fs';
import { pipeline } from 'node:stream/promises';
import { createBrotliDecompress } from 'node:zlib';

/** The oldest web view that the app supports, as a browser. Its package has it for Linux on x64 alone. */
export const oldestChromium = 'node_modules/@sparticuz/chromium/bin/chromium';

/** Unpacks it before the flows, which share it. Another version of the package comes without what was unpacked. */
export async function setup() {
  if (existsSync(oldestChromium) || process.platform !== 'linux' || process.arch !== 'x64') return;
  // Under another name until it is whole: a broken one would stay.
  const part = `${oldestChromium}.part`;
  await pipeline(
    createReadStream(`${oldestChromium}.br`),
    createBrotliDecompress(),
    createWriteStream(part, { mode: 0o755 }),
  );
  renameSync(part, oldestChromium);
}
