import { expect, it } from 'vitest';
import { WebsocketLogStore } from './websocket_log_store';

it.each([
  ['{"apiKey":"k","a":1}', '{"apiKey":"***","a":1}'],
  ['{"ACCESSTOKEN" : "a\\"b","x":"y"}', '{"ACCESSTOKEN" : "***","x":"y"}'],
  ['{"refreshToken":"a","jwt":"b","pushToken":"c"}', '{"refreshToken":"***","jwt":"***","pushToken":"***"}'],
  ['{"authorization":"a","api_key":"b"}', '{"authorization":"***","api_key":"***"}'],
  ['{"password":"breaks off', '{"password":"***"'],
  ['{"token":7,"tokens":"a"}', '{"token":7,"tokens":"a"}'],
  ['Bearer abc', 'Bearer ***'],
])('masks %s', (message, masked) => {
  expect(new WebsocketLogStore().add('market', message)).toBe(masked);
});

it('keeps the last thousand lines of each stream, with their time', () => {
  const store = new WebsocketLogStore();
  expect(store.dump()).toBe('');
  store.add('market', 'in {"id":9007199254740993,"token":"a"}');
  for (let line = 0; line <= 1000; line++) store.add('notification', `in ${line}x`);
  const lines = Array.from({ length: 1000 }, (_, index) => `in ${index + 1}x`);
  expect(store.dump().replace(/^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d\.\d{3} /gm, '')).toBe(
    `== market ==\nin\n{\n  "id": 9007199254740993,\n  "token": "***"\n}\n\n== notification ==\n${lines.join('\n')}`,
  );
});
