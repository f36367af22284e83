import { beforeEach, describe, expect, it, vi } from 'vitest';
import { CoreRemoteConfig } from '~/core/src/common/data/remote_config/core_remote_config';
import { configure } from '~/core/testing/remote_config';
import { locator } from '~/platform/locator';
import { reports } from '~/platform/reports';
import { readSettings } from '~/platform/settings';
import exampleSettings from '~/settings.example.json';
import { BrokerEnv } from './enums/broker_env';
import { TraderEnv } from './enums/trader_env';
import { SecureTransportPolicy } from './secure_transport_policy';

let configured: Record<string, string>;

beforeEach(() => {
  configured = {};
  configure((key) => configured[key]);
  readSettings({ ...exampleSettings, trustedDomains: ['broker.example', 'wallet.example'] });
});

describe('SecureTransportPolicy', () => {
  it.each([
    'https://broker.example',
    'https://api.broker.example:8443/v1?a=b#c',
    'HTTPS://API.BROKER.EXAMPLE/',
    'https://client@wallet.example/',
  ])('takes %s as it is', (url) => {
    expect(SecureTransportPolicy.requireHttps(url)).toBe(url);
  });

  it.each([
    '',
    'broker.example',
    'https:broker.example',
    'https:///broker.example',
    'http://broker.example',
    'wss://broker.example',
    'https://mybroker.example',
    'https://broker.example.evil.test',
    'https://broker.example@evil.test',
    'https://broker.example\\@evil.test',
    'https://evil.test\\@broker.example',
    'https://evil.test#@broker.example',
    ' https://broker.example',
    'https://127.0.0.1',
    'https://[broker.example',
  ])('refuses "%s"', (url) => {
    expect(SecureTransportPolicy.requireHttps(url)).toBeNull();
    expect(SecureTransportPolicy.isSecureHttpUrl(url)).toBe(false);
  });

  it('reports an address that it refuses, once', () => {
    const recordError = vi.spyOn(reports, 'recordError');
    for (const url of ['https://api.other.test?token=a', '', 'https://api.other.test?token=a']) {
      SecureTransportPolicy.requireHttps(url);
    }
    expect(recordError.mock.calls.map(([error]) => String(error))).toEqual([
      expect.stringMatching(/https:\/\/api\.other\.test\?token=\*\*\* is refused.+trustedDomains/),
    ]);
  });

  it('upgrades plain addresses and no others', () => {
    const { upgradeToHttps, upgradeToWss, requireWss } = SecureTransportPolicy;
    expect([upgradeToHttps('HTTP://broker.example'), upgradeToHttps('ftp://http:')]).toEqual([
      'https://broker.example',
      'ftp://http:',
    ]);
    expect(requireWss(upgradeToWss('ws://broker.example/live'))).toBe('wss://broker.example/live');
    expect(requireWss('https://broker.example/live')).toBeNull();
  });
});

describe('BrokerEnv', () => {
  it('is the stored one, else the configured one, else production', () => {
    expect(['stage', 'Stage', null].map(BrokerEnv.fromString)).toEqual(['stage', 'prod', 'prod']);
    configured.defaultEnvironment = 'test';
    expect(['stage', 'Stage', null].map(BrokerEnv.fromString)).toEqual(['stage', 'test', 'test']);
    configured.defaultEnvironment = 'Test';
    expect(BrokerEnv.fromString(null)).toBe('prod');
  });

  it('has acceptable addresses or none', async () => {
    Object.assign(configured, {
      prodBaseUrl: 'http://api.broker.example/',
      prodProxyUrl: 'https://evil.test/',
      prodGuestToken: 'guest',
    });
    expect([await BrokerEnv.baseUrl('prod'), await BrokerEnv.proxyUrl('prod'), BrokerEnv.guestToken('prod')]).toEqual([
      'https://api.broker.example/',
      '',
      'guest',
    ]);
    expect([await BrokerEnv.baseUrl('dev'), BrokerEnv.guestToken('dev')]).toEqual(['', '']);
  });

  it('refuses a configuration without the addresses that clients need', () => {
    const prod = { prodBaseUrl: 'https://api.broker.example', prodProxyUrl: 'https://login.broker.example' };
    expect(BrokerEnv.isConfiguredIn(prod)).toBe(true);
    expect(BrokerEnv.isConfiguredIn({ ...prod, defaultEnvironment: 'test' })).toBe(false);
    expect(BrokerEnv.isConfiguredIn({ ...prod, prodBaseUrl: '', testBaseUrl: prod.prodBaseUrl })).toBe(false);
  });

  it('looks for an address that is missing or refused in the latest configuration', async () => {
    const refresh = vi.fn(async () => Object.assign(configured, { prodBaseUrl: 'https://api.broker.example' }));
    locator.standIn(CoreRemoteConfig, { refresh, getString: (key: string) => configured[key] ?? '' });
    for (const address of ['', 'https://evil.test', 'https://api.broker.example']) {
      configured.prodBaseUrl = address;
      expect(await BrokerEnv.baseUrl('prod')).toBe('https://api.broker.example');
    }
    expect(refresh).toHaveBeenCalledTimes(2);
  });
});

it('allows each trader environment its own broker environments', () => {
  expect(['dev', 'DEV', '', null].map(TraderEnv.fromString)).toEqual(['dev', 'prod', 'prod', 'prod']);
  expect(TraderEnv.normalizeAppEnvironment('dev', 'stage')).toBe('test');
  expect(TraderEnv.normalizeAppEnvironment('prod', 'prod')).toBe('prod');
  expect(TraderEnv.normalizeAppEnvironment('prod', 'dev')).toBe('prod');
});
