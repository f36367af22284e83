import { beforeEach, expect, it, vi } from 'vitest';
import { locator } from '~/platform/locator';
import { RemoteConfig } from '~/platform/remote_config';
import { readSettings } from '~/platform/settings';
import exampleSettings from '~/settings.example.json';
import { LogService } from '~/trading_app/core/logging/log_service';
import { AppRemoteConfig } from './app_remote_config';

let values: Record<string, string>;
let config: AppRemoteConfig;
const watch = vi.fn();

beforeEach(() => {
  values = {};
  readSettings({ ...exampleSettings, trustedDomains: ['velkor.example'] });
  locator.standIn(RemoteConfig, {
    getString: (key: string) => values[key] ?? '',
    fetch: () => (values.isOffline ? Promise.reject(new Error('offline')) : Promise.resolve()),
    watch,
  });
  locator.singleton(LogService, new LogService());
  config = new AppRemoteConfig();
});

it.each([
  ['', []],
  ['[]', []],
  ['{}', []],
  ['[{"lang":"ru"', []],
  ['[{"lang":"ru","show":"true"}]', []],
  ['[{"lang":"ru","show":true},{}]', ['ru true', ' false']],
])('reads the urgent messages %s', (text, messages) => {
  values.urgentMessage = text;
  expect(config.urgentMessages.map(({ lang, show }) => `${lang} ${show}`)).toEqual(messages);
});

it('reads a list of questions as empty when one entry has no language', () => {
  const entries = [{ lang: 'ru' }, { lang: 'en', content: [{ question: 'a', answer: 'b' }] }];
  values.generalQuestions = JSON.stringify(entries);
  expect(config.getGeneralQuestions.map(({ content }) => content.length)).toEqual([0, 1]);
  values.generalQuestions = JSON.stringify([{}, ...entries]);
  expect(config.getGeneralQuestions).toEqual([]);
});

it('links to trusted hosts alone, and encrypted', () => {
  const urls = ['HTTP://docs.velkor.example/a', 'https://evil.test/a', 'ftp://velkor.example/a', ''];
  values.documents = JSON.stringify(urls.map((url, index) => ({ id: String(index), url })));
  expect(config.documents.map(({ id, url }) => [id, url])).toEqual([['0', 'https://docs.velkor.example/a']]);
  const disclosures = urls.map((url) => {
    values.informationDisclosure = url;
    return config.getInformationDisclosure;
  });
  expect(disclosures).toEqual(['https://docs.velkor.example/a', '', '', '']);
});

it.each([
  ['', 0, false],
  ['600', 600, false],
  ['12a', 0, false],
  ['true', 0, true],
])('reads "%s" as a number and as a switch', (text, number, flag) => {
  values.sessionTimeOutDuration = text;
  values.prodAppDisabled = text;
  expect([config.sessionTimeOutDuration, config.prodAppDisabled]).toEqual([number, flag]);
});

it('has the contacts of the settings where there are no others', () => {
  const contacts = () => [config.getSupportNumber, config.getContactNumber, config.getSupportEmail];
  const { supportPhone, supportEmail } = exampleSettings.contacts;
  expect(contacts()).toEqual([supportPhone, supportPhone, supportEmail]);
  values.contactNumber = '+374 60 700 100';
  expect(contacts()).toEqual([supportPhone, '+374 60 700 100', supportEmail]);
});

it('watches for changes even if the first values cannot be fetched', async () => {
  values.isOffline = 'true';
  await expect(config.init()).rejects.toThrow('offline');
  expect(watch).toHaveBeenCalledOnce();
  await config.refresh();
});
