import { expect, it } from 'vitest';
import { locator } from '~/platform/locator';
import { LogService, l } from './log_service';

it('writes the tag up to the 33rd column, then the values that there are', () => {
  const service = new LogService();
  locator.singleton(LogService, service);
  l('onConfigUpdated', 'stream error', new Error('offline'));
  l('onConfigUpdated', null, 0);
  l('a tag of more than thirty characters');
  expect(service.logs).toEqual([
    '-->               onConfigUpdated - stream error - Error: offline',
    '-->               onConfigUpdated - 0',
    '-->a tag of more than thirty characters',
  ]);
});
