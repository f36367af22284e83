// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import exampleSettings from '~/settings.example.json';
import { preferences } from './preferences';
import { RemoteConfig } from './remote_config';
import { readSettings } from './settings';
import { FakeWire } from './testing/wire';

let wire: FakeWire;

const newRun = () => new RemoteConfig((values) => 'banner' in values || 'market' in values, wire.transport);

/** With null there is no network. */
function serve(values: unknown): void {
  wire.answers = [values === null ? 'connectionError' : `200 ${JSON.stringify(values)}`];
}

beforeEach(() => {
  vi.useFakeTimers();
  localStorage.clear();
  readSettings(exampleSettings);
  wire = new FakeWire();
  serve({ banner: 'a', market: 'MOEX' });
});

afterEach(() => vi.useRealTimers());

it('keeps what it fetched for the next run', async () => {
  const first = newRun();
  await first.restore();
  expect(first.getString('market')).toBe('');
  await first.fetch();
  const next = newRun();
  await next.restore();
  expect([next.getString('market'), next.getString('other'), next.getString('toString')]).toEqual(['MOEX', '', '']);
  expect(await wire.lines()).toEqual(['GET https://config.velkor.example/values']);
});

it('tells which keys changed once their values are active', async () => {
  const config = newRun();
  await config.fetch();
  const told: [string[], string][] = [];
  config.changes.subscribe((keys) => told.push([[...keys], config.getString('banner')]));
  await config.fetch();
  serve({ banner: 'b', contact: 'c' });
  await config.fetch();
  expect(told).toEqual([[['banner', 'market', 'contact'], 'b']]);
});

it('fetches once at a time', async () => {
  const config = newRun();
  await Promise.all([config.fetch(), config.fetch()]);
  expect(wire.sent).toHaveLength(1);
});

it('lets a first start wait for values, and try again', async () => {
  const config = newRun();
  serve(null);
  await expect(config.ensureValues()).rejects.toThrow('connectionError');
  serve({ market: 'MOEX' });
  await config.ensureValues();
  expect(config.getString('market')).toBe('MOEX');
  serve(null);
  await config.ensureValues();
  await expect(config.fetch()).rejects.toThrow('connectionError');
  expect(config.getString('market')).toBe('MOEX');
});

it.each(['[]', '{}', '{"error":"Closed"}', '{"market":"MOEX",}', '<html>'])(
  'keeps what it has when %s comes in its place',
  async (body) => {
    const config = newRun();
    await config.fetch();
    wire.answers = [`200 ${body}`];
    await expect(config.fetch()).rejects.toMatchObject({ kind: 'badResponse', answer: null });
    const next = newRun();
    await next.restore();
    expect([config.getString('market'), next.getString('market')]).toEqual(['MOEX', 'MOEX']);
  },
);

it.each(['{}', 'null', '{"market":'])('restores nothing where %s is kept, and fetches', async (kept) => {
  await preferences.setText('remoteConfigValues', kept);
  const config = newRun();
  await config.restore();
  await config.ensureValues();
  expect(config.getString('market')).toBe('MOEX');
});

it('turns values that are no texts into JSON, whatever content type the answer has', async () => {
  const config = newRun();
  wire.headers = { 'content-type': 'application/octet-stream' };
  serve({ market: 'MOEX', closed: true, seconds: 600, banner: { show: true }, store: null });
  await config.fetch();
  const read = ['closed', 'seconds', 'banner', 'store'].map((key) => config.getString(key));
  expect(read).toEqual(['true', '600', '{"show":true}', '']);
});

it('looks for changes while the app is in use, and goes on after a failure', async () => {
  const config = newRun();
  await config.fetch();
  const told: unknown[] = [];
  config.changes.subscribe((keys) => told.push([...keys]));
  config.watch((error) => told.push(String(error)));
  serve(null);
  await vi.advanceTimersByTimeAsync(300_000);
  serve({ banner: 'b', market: 'MOEX' });
  await vi.advanceTimersByTimeAsync(300_000);
  expect(told).toEqual(['HttpFailure: connectionError', ['banner']]);
});
