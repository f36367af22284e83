import { expect, it } from 'vitest';
import example from '~/settings.example.json';
import { Settings } from './settings';

it.each([
  ['trustedDomains', 'Broker.example'],
  ['trustedDomains', 'https://broker.example'],
  ['trustedDomains', '*.broker.example'],
  ['trustedDomains', ''],
  ['remoteConfigUrl', 'https://broker.example/values '],
  ['brisolReturnUrl', '//app.broker.example/brisol'],
  ['cardReturnUrl', 'app.broker.example/payment'],
  ['brisolSiteUrl', 'https://broker.example/'],
  ['faceKitUrl', 'https://www.broker.example/kit'],
  ['orvaneCallbackUrl', 'https://broker.example/callback'],
  ['tambloStoreUrl', 'https://wallet.example/ app'],
] as const)('refuses what would shut clients out: %s "%s"', (entry, value) => {
  const given = Array.isArray(example[entry]) ? ['wallet.example', value] : value;
  const read = () => Settings.fromJson({ ...example, [entry]: given });
  expect(read).toThrow(`Settings "${entry}": expected a`);
  expect(read).toThrow(`got string "${value}"`);
});
