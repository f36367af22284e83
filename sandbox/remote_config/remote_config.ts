import { type Backend, json } from '../backend.ts';
import { addressesOf, environments } from '../environments.ts';
import { type Language, languages } from '../languages.ts';
import { questions } from './questions.ts';

const site = 'https://www.velkor.example';

/** Every value is a text; lists and objects travel as JSON inside it. */
const structured = (value: unknown) => JSON.stringify(value);

const inEachLanguage = <Entry>(entry: (lang: Language) => Entry) =>
  structured(languages.map((lang) => ({ lang, ...entry(lang) })));

const switchedOn = inEachLanguage(() => ({ message: '', disabled: false }));

const documentIds = ['internalRegulations', 'tariffs', 'privacyPolicy', 'riskDisclosure'];

const addresses = environments.flatMap((environment) => {
  const { api, login, notifications, market, guestToken } = addressesOf(environment);
  return [
    [`${environment}BaseUrl`, api],
    [`${environment}ProxyUrl`, login],
    [`${environment}GuestToken`, guestToken],
    [`${environment}WebsocketUrl`, notifications],
    // In the key for "dev" alone, "Socket" begins with a capital letter.
    [environment === 'dev' ? 'devWebSocketMarketUrl' : `${environment}WebsocketMarketUrl`, market],
  ];
});

const values: Readonly<Record<string, string>> = {
  defaultEnvironment: 'prod',
  ...Object.fromEntries(addresses),

  sessionTimeOutDuration: '600',
  testAppDisabled: 'false',
  prodAppDisabled: 'false',
  testMinimalVersion: '1.0.0',
  prodMinimalVersion: '1.0.0',
  testCurrentVersion: '1.0.0',
  prodCurrentVersion: '1.0.0',
  googleStoreUrl: `${site}/android`,
  market: 'GTN',
  banner: structured({
    title: 'Invest from 100 dollars',
    description: 'Ready-made portfolios for any goal',
    show: true,
  }),

  urgentMessage: inEachLanguage(() => ({ content: '', button: '', show: false })),
  accountDisable: switchedOn,
  iisAccountDisable: switchedOn,
  uosDisable: switchedOn,

  supportNumber: '+374 60 700 100',
  contactNumber: '+374 60 700 100',
  supportEmail: 'support@velkor.example',
  supportSite: new URL(site).host,
  informationDisclosure: `${site}/disclosure`,
  documents: structured(
    documentIds.flatMap((id) => languages.map((lang) => ({ id, lang, url: `${site}/documents/${lang}/${id}.pdf` }))),
  ),
  ...Object.fromEntries(
    Object.entries(questions).map(([section, of]) => [section, inEachLanguage((lang) => ({ content: of[lang] }))]),
  ),
};

export const remoteConfig: Backend = {
  'GET /values': () => json(values),
};
