/** The cabinet calls Armenian by its country. */
export const cabinetLanguage = (locale: string): string => (locale === 'hy' ? 'am' : locale);
