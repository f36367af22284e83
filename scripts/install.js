// Installs what is missing. Runs before anything is installed, so it may use nothing but Node.js itself.
import { execSync, spawnSync } from 'node:child_process';
import { existsSync, statSync } from 'node:fs';
import { findChromium, NO_CHROMIUM } from './chromium.js';

const [major, minor] = process.versions.node.split('.').map(Number);
if (!(major > 22 || (major === 22 && minor >= 12) || (major === 20 && minor >= 19))) {
  console.error(`This needs Node.js 20.19, or 22.12 and newer, and runs on ${process.versions.node}.`);
  process.exit(1);
}

const installed = 'node_modules/.package-lock.json';

/** Through a shell, without which Windows finds no npm. */
function run(command) {
  execSync(command, { stdio: 'inherit' });
}

if (!existsSync(installed) || statSync(installed).mtimeMs < statSync('package-lock.json').mtimeMs) {
  // On Node.js 20 it would warn of Capacitor's tool, for which `npm run android` fetches a newer one.
  run('npm ci --no-audit --no-fund --loglevel=error');
}

if (process.argv.includes('--with-chromium') && findChromium() === null) {
  if (process.getuid?.() !== 0 || spawnSync('apt-get', ['--version']).error) {
    console.error(NO_CHROMIUM);
    process.exit(1);
  }
  run('apt-get update -qq');
  run('apt-get install -y -qq --no-install-recommends chromium');
}
