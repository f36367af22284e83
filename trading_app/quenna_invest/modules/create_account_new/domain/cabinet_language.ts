/** For Armenian the cabinet uses the code of the country. */
export const cabinetLanguage = (locale: string): string => (locale === 'hy' ? 'am' : locale);
