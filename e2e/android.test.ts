import { execFileSync } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { expect, it } from 'vitest';
import { server } from '../capacitor.config.json';

it('makes the Android project with what is ours in it', () => {
  execFileSync('node', ['scripts/android.js'], { stdio: 'pipe' });
  const main = (file: string) => readFileSync(`android/app/src/main/${file}`, 'utf8');
  const manifest = main('AndroidManifest.xml');
  for (const ours of [
    'android:allowBackup="false"',
    'android:usesCleartextTraffic="false"',
    'android.permission.POST_NOTIFICATIONS',
    'android:value="high_importance_channel"',
    '<data android:host="app.velkor.example" />',
  ]) {
    expect(manifest).toContain(ours);
  }
  expect(main('java/example/velkor/invest/MainActivity.java')).toContain('WireHttpPlugin');
  expect(main('res/values/styles.xml')).toContain('@android:color/black');
  expect(main('assets/public/index.html')).toMatch(/Content-Security-Policy.+frame-src 'none'/);
  expect(main(`assets/public/${server.errorPath}`)).toContain('VELKOR.INVEST');
});
