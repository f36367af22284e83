const languages = ['ru', 'en', 'hy'];

export const KestorLang = {
  /** The language to ask the research provider for: the app's, or else the phone's, or else English. */
  resolve(languageCode: string | null): string {
    const code = languageCode?.toLowerCase() ?? '';
    if (code === 'all' || languages.includes(code)) return code;
    const { language } = new Intl.Locale(navigator.language);
    return languages.includes(language) ? language : 'en';
  },
};
