import { spawnSync } from 'node:child_process';
import { cpSync, existsSync, mkdtempSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { afterEach, beforeEach, expect, it } from 'vitest';
import capacitor from '../capacitor.config.json';
import packageJson from '../package.json';
import exampleSettings from '../settings.example.json';

let project: string;

const write = (file: string, json: object) => writeFileSync(join(project, file), JSON.stringify(json));

/** Answers with the error that it prints, or "". */
function makeAndroid(): string {
  const { status, stderr } = spawnSync('node', [resolve('scripts/android.js')], { cwd: project, encoding: 'utf8' });
  return status === 0 ? '' : stderr;
}

// In a folder of its own: the repository's android/ would be replaced, and may hold a signing key.
beforeEach(() => {
  project = mkdtempSync(join(tmpdir(), 'android-'));
  for (const shared of ['assets', 'node_modules', 'platform']) symlinkSync(resolve(shared), join(project, shared));
  // Copied, since through a link the script would change the build that the other flows run.
  cpSync('dist', join(project, 'dist'), { recursive: true });
  write('capacitor.config.json', { ...capacitor, appId: 'example.broker.app' });
  write('package.json', { ...packageJson, version: '2.10.3' });
  write('settings.json', { ...exampleSettings, appLinkHosts: ['links.broker.example'] });
});

afterEach(() => rmSync(project, { recursive: true }));

it('makes the Android project, and adapts it to the app and its settings', () => {
  expect(makeAndroid()).toBe('');
  const app = (file: string) => readFileSync(join(project, 'android/app', file), 'utf8');
  const main = (file: string) => app(`src/main/${file}`);
  const manifest = main('AndroidManifest.xml');
  for (const ours of [
    'android:allowBackup="false"',
    'android:dataExtractionRules="@xml/data_extraction_rules"',
    'android:usesCleartextTraffic="false"',
    'android:supportsRtl="false"',
    'android.permission.POST_NOTIFICATIONS',
    'android:value="high_importance_channel"',
    '<data android:host="links.broker.example" />',
  ]) {
    expect(manifest).toContain(ours);
  }
  expect(app('build.gradle')).toContain('versionCode 2010003\n');
  expect(main('java/example/broker/app/MainActivity.java')).toContain('WireHttpPlugin');
  expect(main('res/values/styles.xml')).toContain('@android:color/black');
  expect(main('assets/public/index.html')).toMatch(/Content-Security-Policy.+frame-src 'none'/);
  expect(main('assets/public/licenses.md')).toMatch(/## react .*Manrope Project Authors/s);
  expect(main(`assets/public/${capacitor.server.errorPath}`)).toContain('velkor_logo.svg');
});

it('refuses settings and versions that fail on every phone, before it makes anything', () => {
  const { remoteConfigUrl: _, ...incomplete } = exampleSettings;
  write('settings.json', incomplete);
  expect(makeAndroid()).toBe('settings.json: Settings "remoteConfigUrl": is missing\n');
  write('settings.json', { ...exampleSettings, helpdesk: { ...exampleSettings.helpdesk, userNames: 'app' } });
  expect(makeAndroid()).toBe('settings.json: "helpdesk.userNames" is no setting\n');
  write('settings.json', { ...exampleSettings, trustedDomains: [] });
  expect(makeAndroid()).toBe('settings.json: Settings "trustedDomains": is empty\n');
  writeFileSync(join(project, 'settings.json'), '{"remoteConfigUrl": ');
  expect(makeAndroid()).toMatch(/^settings.json: .*JSON.*\n$/);
  write('settings.json', exampleSettings);
  write('package.json', { ...packageJson, version: '1.0' });
  expect(makeAndroid()).toBe('package.json: the version "1.0" is not three numbers, as in "1.2.3"\n');
  expect(existsSync(join(project, 'android'))).toBe(false);
});
