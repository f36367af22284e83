import { expect, it } from 'vitest';
import { readSettings } from '~/platform/settings';
import exampleSettings from '~/settings.example.json';
import { endOfStateServices, outsideAddress } from './state_services';

readSettings(exampleSettings);

it.each([
  ['https://client.brisol.example/open?uid=1', 'success'],
  ['https://client.brisol.example/open?error_code=ESIA-007', 'fail'],
  ['https://client.brisol.example/open/result?state=failed', 'fail'],
  ['https://client.brisol.example/opening', null],
  ['https://evil.test/?next=https://client.brisol.example/open', null],
  ['https://client.brisol.example.evil.test/open', null],
  ['intent://client.brisol.example/open#Intent;end', null],
])('ends the state services at %s: %s', (address, end) => {
  expect(endOfStateServices(address, 'prod')).toBe(end);
});

it('opens the page that stands for an app', () => {
  expect(outsideAddress('intent://id.example/start/app?x=1#Intent;scheme=https;end')).toBe(
    'https://id.example/start/app',
  );
  expect(outsideAddress('https://id.example/intent://x')).toBeNull();
});
