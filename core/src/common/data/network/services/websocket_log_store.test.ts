import { expect, it } from 'vitest';
import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { WebsocketLogStore } from './websocket_log_store';

it.each([
  ['{"apiKey":"k","a":1}', '{"apiKey":"***","a":1}'],
  ['{"ACCESSTOKEN" : "a\\"b","x":"y"}', '{"ACCESSTOKEN" : "***","x":"y"}'],
  ['{"refreshToken":"a","jwt":"b","pushToken":"c"}', '{"refreshToken":"***","jwt":"***","pushToken":"***"}'],
  ['{"authorization":"a","api_key":"b"}', '{"authorization":"***","api_key":"***"}'],
  ['{"password":"breaks off', '{"password":"***"'],
  ['{"connection":{"login":"a","lastToken":"b"}}', '{"connection":{"login":"***","lastToken":"***"}}'],
  [`{"data":"{\\"key\\":\\"eyJhbGciOi.eyJzdWIi.c-2\\"}"}`, '{"data":"{\\"key\\":\\"***\\"}"}'],
  ['{"token":7,"tokens":"a"}', '{"token":7,"tokens":"a"}'],
  ['Bearer abc', 'Bearer ***'],
])('masks %s', (message, masked) => {
  expect(new WebsocketLogStore().add('market', message)).toBe(masked);
});

it('keeps the last thousand lines of each stream, with their time, until the client signs out', () => {
  const store = new WebsocketLogStore();
  expect(store.dump()).toBe('');
  store.add('market', 'in {"id":9007199254740993,"token":"a"}');
  for (let line = 0; line <= 1000; line++) store.add('notification', `in ${line}x`);
  const lines = Array.from({ length: 1000 }, (_, index) => `in ${index + 1}x`);
  expect(store.dump().replace(/^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d\.\d{3} /gm, '')).toBe(
    `== market ==\nin\n{\n  "id": 9007199254740993,\n  "token": "***"\n}\n\n== notification ==\n${lines.join('\n')}`,
  );
  SessionEnd.raise();
  expect(store.dump()).toBe('');
});

it('cuts long lines, and keeps two megabytes of each stream', () => {
  const store = new WebsocketLogStore();
  const line = `in ${'x'.repeat(50_000)}`;
  expect(store.add('market', line)).toBe(`${line.slice(0, 10_000)}… (50003 characters)`);
  for (let count = 0; count < 500; count++) store.add('market', line);
  expect(store.dump().length).toBeGreaterThan(1_900_000);
  expect(store.dump().length).toBeLessThan(2_100_000);
});
