import { list, one, secretText, text, textLike } from './fields';
import { decodeJson } from './json';
import { record } from './record';

/** Only `https`, since phones refuse unencrypted connections. */
const address = (key: string) =>
  textLike(key, /^https:\/\/[^\s/]\S*$/i, 'an address that begins with "https://", without blanks');

/** The app puts a path behind it, and many servers do not know one that begins with two slashes. */
const base = (key: string) =>
  textLike(
    key,
    /^https:\/\/(?!\/)\S*[^\s/]$/i,
    'an address that begins with "https://", without blanks or a slash at its end',
  );

const domain = textLike(null, /^[a-z\d-]+(\.[a-z\d-]+)+$/, 'a domain in small letters, as in "broker.example"');

/** An address for each of the partners' environments. */
class AddressPair extends record('AddressPair', {
  prod: base('prod').required(),
  dev: base('dev').required(),
}) {}

class KeyPair extends record('KeyPair', {
  prod: text('prod').required(),
  dev: text('dev').required(),
}) {}

class CaptchaSettings extends record('CaptchaSettings', {
  scriptUrl: address('scriptUrl').required(),
  /** Where its frames come from. */
  framesUrl: address('framesUrl').required(),
  /** The broker's public site, for which the keys are valid. */
  siteUrl: address('siteUrl').required(),
  siteKeys: one('siteKeys', KeyPair).required(),
}) {}

/** What texts tell users to visit, call or write to. */
class Contacts extends record('Contacts', {
  brokerSite: base('brokerSite').required(),
  brokerDocuments: base('brokerDocuments').required(),
  partnerBankSite: base('partnerBankSite').required(),
  /** Without "https://", as it is shown. */
  clientCabinet: text('clientCabinet').required(),
  supportPhone: text('supportPhone').required(),
  supportEmail: text('supportEmail').required(),
}) {}

/** Where clients chat with support, and the app's own account there, by which it announces them. */
class HelpdeskSettings extends record('HelpdeskSettings', {
  /** Without a path. */
  url: base('url').required(),
  userName: secretText('userName'),
  apiKey: secretText('apiKey'),
}) {}

/** What a deployment decides: read at run time, never built in. */
export class Settings extends record('Settings', {
  remoteConfigUrl: address('remoteConfigUrl').required(),
  /** Links to these hosts open the app. Nothing in this edition answers them. */
  appLinkHosts: list('appLinkHosts', text()).or([]),
  /** Backends, streams and documents in the remote configuration have to be on these domains or their subdomains. */
  trustedDomains: list('trustedDomains', domain).required(),
  /** The home broker's single sign-on, which is also the gateway to the partner broker. */
  orvaneUrls: one('orvaneUrls', AddressPair).required(),
  /** Where the sign-on leads back to; begins with "//". */
  orvaneCallbackUrl: textLike(
    'orvaneCallbackUrl',
    /^\/\/[^\s/]\S*$/,
    'an address that begins with "//", without blanks',
  ).required(),
  cabinUrls: one('cabinUrls', AddressPair).required(),
  /** The cabinet's web pages. */
  cabinetUrls: one('cabinetUrls', AddressPair).required(),
  /** The partner broker's web pages for its clients. */
  brisolCabinetUrls: one('brisolCabinetUrls', AddressPair).required(),
  /** The partner broker's page for signing in. */
  brisolLoginUrls: one('brisolLoginUrls', AddressPair).required(),
  /** Where that page leads back to, with a token in the address. */
  brisolReturnUrl: address('brisolReturnUrl').required(),
  /** The state's sign-on, which identifies clients of the partner broker. It leads back to the broker's web pages. */
  stateServicesUrl: address('stateServicesUrl').required(),
  /** The partner broker's documents, and its public site. */
  brisolDocumentsUrl: base('brisolDocumentsUrl').required(),
  brisolSiteUrl: base('brisolSiteUrl').required(),
  captcha: one('captcha', CaptchaSettings).required(),
  /** The service that checks for a live face. */
  faceServiceUrls: one('faceServiceUrls', AddressPair).required(),
  /** Where phones load the files of the kit that looks at faces. */
  faceKitUrl: textLike(
    'faceKitUrl',
    /^https:\/\/(?!www\.)[^\s/]\S*$/i,
    'an address that begins with "https://", without blanks, and without "www.", which the kit would strip',
  ).required(),
  /** The app's own pages on the web, such as the one for a forgotten password. */
  webAppUrls: one('webAppUrls', AddressPair).required(),
  /** Applied for every new client. */
  registrationPromoCode: text('registrationPromoCode').required(),
  contacts: one('contacts', Contacts).required(),
  payanywayUrl: address('payanywayUrl').required(),
  /** Where the payment pages for cards lead back to, with `success=true` when the client has paid. */
  cardReturnUrl: address('cardReturnUrl').required(),
  tambloUrl: address('tambloUrl').required(),
  /** The broker's own account at the wallet. */
  tambloAccount: text('tambloAccount').required(),
  /** Where clients get the wallet's app. */
  tambloStoreUrl: textLike('tambloStoreUrl', /^[a-z]+:\/\/\S+$/i, 'an address without blanks').required(),
  /** Ends with the version, as in "/v2". */
  kestorUrl: address('kestorUrl').required(),
  kestorApiKey: secretText('kestorApiKey'),
  /** The home broker's. Without it, or its account, there is no chat. */
  helpdesk: one('helpdesk', HelpdeskSettings),
  /** The partner broker's. */
  brisolHelpdesk: one('brisolHelpdesk', HelpdeskSettings),
  /** Where a browser hears push messages; phones have a service of their own for them. */
  pushStreamUrl: text('pushStreamUrl'),
  /** A page on which developers try links into other apps. */
  testPageUrl: address('testPageUrl').required(),
  /** Take reports as JSON; without them nothing is reported. */
  crashReportsUrl: address('crashReportsUrl'),
  analyticsUrl: address('analyticsUrl'),
}) {}

let loaded: Settings | null = null;

/** The settings of this run, from `loadSettings` on. */
export function settings(): Settings {
  if (loaded === null) throw new Error('no settings are loaded yet: await loadSettings first');
  return loaded;
}

export async function loadSettings(): Promise<void> {
  const response = await fetch('/settings.json', { cache: 'no-cache' });
  if (!response.ok) throw new Error(`settings.json cannot be read: ${response.status}`);
  readSettings(decodeJson(await response.text()));
}

/** Takes decoded settings; tests give those of `settings.example.json`. */
export function readSettings(json: unknown): void {
  loaded = Settings.fromJson(json);
}
