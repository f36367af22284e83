import { expect, it } from 'vitest';
import { locator } from '~/platform/locator';
import { readSettings } from '~/platform/settings';
import exampleSettings from '~/settings.example.json';
import { LogService } from '~/trading_app/core/logging/log_service';
import { endOfStateServices, logConsole, outsideAddress } from './state_services';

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

it('turns the address of another app into that of a web page', () => {
  expect(outsideAddress('intent://id.example/start/app?x=1#Intent;scheme=https;end')).toBe(
    'https://id.example/start/app',
  );
  expect(outsideAddress('https://id.example/intent://x')).toBeNull();
});

it.each([
  ['[ERROR] It failed. Why?', '[ERROR] It failed. Why?'],
  ['[LOG] at https://id.example/a?code=1&state=2#t=3 (5)', '[LOG] at https://id.example/a?*** (5)'],
  ['[LOG] "/back#abc", ?code=1', '[LOG] "/back#***", ?***'],
  ['[WARNING] {"accessToken":"a","step":2}', '[WARNING] {"accessToken":"***","step":2}'],
  ['[LOG] key eyJhbGciOi.eyJzdWIi.c-2', '[LOG] key ***'],
])('logs %s without secrets', (line, logged) => {
  const service = new LogService();
  locator.singleton(LogService, service);
  logConsole(line);
  expect(service.logs).toEqual([`-->              onConsoleMessage - ${logged}`]);
});
