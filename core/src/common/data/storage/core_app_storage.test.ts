// @vitest-environment happy-dom
import { beforeEach, expect, it } from 'vitest';
import { CoreRemoteConfig } from '~/core/src/common/data/remote_config/core_remote_config';
import { configure } from '~/core/testing/remote_config';
import { locator } from '~/platform/locator';
import { preferences } from '~/platform/preferences';
import { CoreAppStorage } from './core_app_storage';
import { SessionEnd } from './session_end';

const storage = new CoreAppStorage();

beforeEach(() => {
  localStorage.clear();
  configure(() => 'stage');
});

it('starts with defaults', async () => {
  expect(await storage.getBrokerEnv()).toBe('stage');
  expect(await storage.getTraderEnv()).toBe('prod');
  expect(await storage.getLocale()).toBeNull();
  expect(await storage.getVelkorCacheSymbols()).toEqual({});
  expect(await storage.getVelkorForecastsLastBuild()).toBeNull();
  const flags = [
    storage.getUseBiometrics(),
    storage.isOnboardingViewed(),
    storage.isUrgentMessageShown(),
    storage.getDevMode(),
    storage.getHideZeroAccounts(),
  ];
  expect(await Promise.all(flags)).toEqual([false, false, false, false, false]);
});

it('names the environment also while no configuration can be reached', async () => {
  const ensureValues = () => Promise.reject(new Error('offline'));
  locator.standIn(CoreRemoteConfig, { ensureValues, getString: () => '' });
  expect(await storage.getChosenBrokerEnv()).toBe('prod');
  await expect(storage.getBrokerEnv()).rejects.toThrow('offline');
});

it('keeps what it is given', async () => {
  await storage.setBrokerEnv('test');
  await storage.setTraderEnv('dev');
  await storage.setLocale('hy-Armn-AM');
  await storage.setHideZeroAccounts(true);
  await storage.setVelkorCacheSymbols({ SBER: { id: 9007199254740993n } });
  expect(await storage.getBrokerEnv()).toBe('test');
  expect(await storage.getTraderEnv()).toBe('dev');
  expect(await storage.getLocale()).toBe('hy');
  expect(await storage.getHideZeroAccounts()).toBe(true);
  expect(await storage.getVelkorCacheSymbols()).toEqual({ SBER: { id: 9007199254740993n } });
});

it('keeps what belongs to the phone, and nothing of a client who signs out', async () => {
  await storage.setLocale('hy');
  await storage.setHideZeroAccounts(true);
  await storage.setUseBiometrics(true);
  await storage.setVelkorForecastsLastBuild({ a: 1 });
  await storage.setBegun('cardPayment', { a: 1 });
  SessionEnd.raise();
  expect(await storage.getLocale()).toBe('hy');
  expect([await storage.getHideZeroAccounts(), await storage.getUseBiometrics()]).toEqual([false, false]);
  expect([await storage.getVelkorForecastsLastBuild(), await storage.getBegun('cardPayment')]).toEqual([null, null]);
});

it('finds a forecast under its earlier key, and moves it', async () => {
  await preferences.setText('velkor_forecasts_last_build', '{"a":1}');
  expect(await storage.getVelkorForecastsLastBuild()).toEqual({ a: 1 });
  expect(await preferences.getText('velkorForecastsLastBuild')).toBe('{"a":1}');
});

it('does without an unreadable forecast or operation, but not without an unreadable cache', async () => {
  for (const broken of ['', '[]', '{"a"']) {
    await preferences.setText('velkorForecastsLastBuild', broken);
    expect(await storage.getVelkorForecastsLastBuild()).toBeNull();
    await preferences.setText('joining', broken);
    expect(await storage.getBegun('joining')).toBeNull();
  }
  await preferences.setText('velkor_cache_symbols', '[]');
  await expect(storage.getVelkorCacheSymbols()).rejects.toThrow('expected an object');
});
