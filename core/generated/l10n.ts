import { Subject } from 'rxjs';
import type { Language } from '~/platform/formats';
import { useLatest } from '~/platform/use_latest';
import type { Messages } from './intl/messages_ru';

export type { Language, Messages };

const tables: Readonly<Record<Language, () => Promise<{ messages: Messages }>>> = {
  ru: () => import('./intl/messages_ru'),
  en: () => import('./intl/messages_en'),
  hy: () => import('./intl/messages_hy'),
};

const supportedLocales = Object.keys(tables) as readonly Language[];

/** The language of a locale's name: ru_RU, ru-ru and RU are all Russian. */
function languageOf(locale: string): Language | undefined {
  const language = locale.split(/[-_]/, 1)[0]?.toLowerCase();
  return supportedLocales.find((supported) => supported === language);
}

let messages: Messages | null = null;
let language: Language = 'en';
let latestLoad = 0;
const changes = new Subject<void>();

/** The texts that users see, in the language loaded last. Components read them through `useMessages`. */
export const CoreL10n = {
  supportedLocales,

  isSupported: (locale: string): boolean => languageOf(locale) !== undefined,

  get current(): Messages {
    if (messages === null) throw new Error('no language is loaded yet: await CoreL10n.load first');
    return messages;
  },

  /** What dates and numbers are formatted for; English until a language is loaded. */
  get locale(): Language {
    return language;
  },

  /** Switches to the locale's language, or to Russian where there is no table for it. */
  async load(locale: string): Promise<void> {
    const load = ++latestLoad;
    const loaded = languageOf(locale) ?? 'ru';
    const table = await tables[loaded]();
    // Another language may have been chosen while this one was on its way.
    if (load !== latestLoad) return;
    messages = table.messages;
    language = loaded;
    changes.next();
  },

  /** Renders all components with texts again, since dates read differently on another day. */
  renew(): void {
    // Components render only for another object. Not a copy, which would call the getters that read the settings.
    messages = Object.create(CoreL10n.current) as Messages;
    changes.next();
  },
};

/** The texts of the current language; the component renders again when it changes. */
export function useMessages(): Messages {
  return useLatest(changes, () => CoreL10n.current);
}
