// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import exampleSettings from '~/settings.example.json';
import { TransportError } from './http/transport';
import { RemoteConfig } from './remote_config';
import { readSettings } from './settings';

let served: unknown;
let fetches: string[];

function newRun(): RemoteConfig {
  return new RemoteConfig(async ({ url }) => {
    fetches.push(url);
    if (served === null) throw new TransportError('connectionError', 'offline');
    const body = new TextEncoder().encode(JSON.stringify(served));
    return { status: 200, headers: { 'content-type': 'application/json' }, body };
  });
}

beforeEach(() => {
  vi.useFakeTimers();
  localStorage.clear();
  readSettings(exampleSettings);
  fetches = [];
  served = { banner: 'a', market: 'MOEX' };
});

afterEach(() => {
  vi.useRealTimers();
});

it('keeps what it fetched for the next run', async () => {
  const first = newRun();
  await first.restore();
  expect(first.getString('market')).toBe('');
  await first.fetch();
  const next = newRun();
  await next.restore();
  expect([next.getString('market'), next.getString('other'), next.getString('toString')]).toEqual(['MOEX', '', '']);
  expect(fetches).toEqual(['https://config.velkor.example/values']);
});

it('tells which keys changed once their values are active', async () => {
  const config = newRun();
  await config.fetch();
  const told: [string[], string][] = [];
  config.changes.subscribe((keys) => told.push([[...keys], config.getString('banner')]));
  await config.fetch();
  served = { banner: 'b', contact: 'c' };
  await config.fetch();
  expect(told).toEqual([[['banner', 'market', 'contact'], 'b']]);
});

it('fetches once at a time', async () => {
  const config = newRun();
  await Promise.all([config.fetch(), config.fetch()]);
  expect(fetches).toHaveLength(1);
});

it('lets a first start wait for values, and try again', async () => {
  const config = newRun();
  served = null;
  await expect(config.ensureValues()).rejects.toThrow('offline');
  served = { market: 'MOEX' };
  await config.ensureValues();
  expect(config.getString('market')).toBe('MOEX');
  served = null;
  await config.ensureValues();
  await expect(config.fetch()).rejects.toThrow('offline');
  expect(config.getString('market')).toBe('MOEX');
});

it('refuses an answer that is no list of texts', async () => {
  const config = newRun();
  await config.fetch();
  for (served of [['a'], { market: 1 }]) await expect(config.fetch()).rejects.toThrow('expected');
  expect(config.getString('market')).toBe('MOEX');
});

it('looks for changes while the app is in use, and goes on after a failure', async () => {
  const config = newRun();
  await config.fetch();
  const told: unknown[] = [];
  config.changes.subscribe((keys) => told.push([...keys]));
  config.watch((error) => told.push(String(error)));
  served = null;
  await vi.advanceTimersByTimeAsync(300_000);
  served = { banner: 'b', market: 'MOEX' };
  await vi.advanceTimersByTimeAsync(300_000);
  expect(told).toEqual(['HttpFailure: offline', ['banner']]);
});
