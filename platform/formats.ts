import type { DateTime } from './date_time';
import { padded } from './numbers';

export type Language = 'ru' | 'en' | 'hy';

interface LanguageFormats {
  /** With a day, as in "5 марта"; `monthNames` stand alone, as in "март". */
  readonly months: readonly string[];
  readonly monthNames: readonly string[];
  readonly shortMonths: readonly string[];
  /** From Monday. */
  readonly shortWeekdays: readonly string[];
  readonly decimalSign: string;
  readonly groupSign: string;
  /** Behind a short number: thousands, millions, billions, trillions. */
  readonly largeUnits: readonly string[];
}

const NO_BREAK = '\u00a0';
const names = (joined: string) => joined.split(' ');

const englishMonths = names('January February March April May June July August September October November December');

/** In place of `Intl`, which silently takes another language where a phone's browser lacks one. */
export const formats: Readonly<Record<Language, LanguageFormats>> = {
  ru: {
    months: names('января февраля марта апреля мая июня июля августа сентября октября ноября декабря'),
    monthNames: names('январь февраль март апрель май июнь июль август сентябрь октябрь ноябрь декабрь'),
    shortMonths: names('янв. февр. мар. апр. мая июн. июл. авг. сент. окт. нояб. дек.'),
    shortWeekdays: names('пн вт ср чт пт сб вс'),
    decimalSign: ',',
    groupSign: NO_BREAK,
    largeUnits: names('тыс. млн млрд трлн').map((unit) => NO_BREAK + unit),
  },
  en: {
    months: englishMonths,
    monthNames: englishMonths,
    shortMonths: names('Jan Feb Mar Apr May Jun Jul Aug Sep Oct Nov Dec'),
    shortWeekdays: names('Mon Tue Wed Thu Fri Sat Sun'),
    decimalSign: '.',
    groupSign: ',',
    largeUnits: names('K M B T'),
  },
  hy: {
    months: names(
      'հունվարի փետրվարի մարտի ապրիլի մայիսի հունիսի հուլիսի օգոստոսի սեպտեմբերի հոկտեմբերի նոյեմբերի դեկտեմբերի',
    ),
    monthNames: names('հունվար փետրվար մարտ ապրիլ մայիս հունիս հուլիս օգոստոս սեպտեմբեր հոկտեմբեր նոյեմբեր դեկտեմբեր'),
    shortMonths: names('հնվ փտվ մրտ ապր մյս հնս հլս օգս սեպ հոկ նոյ դեկ'),
    shortWeekdays: names('երկ երք չրք հնգ ուր շբթ կիր'),
    decimalSign: ',',
    groupSign: NO_BREAK,
    largeUnits: names('հզր մլն մլրդ տրլն').map((unit) => NO_BREAK + unit),
  },
};

const fields: Readonly<Record<string, (date: DateTime, names: LanguageFormats) => string | undefined>> = {
  d: ({ day }) => `${day}`,
  dd: ({ day }) => padded(day),
  M: ({ month }) => `${month}`,
  MM: ({ month }) => padded(month),
  MMM: ({ month }, { shortMonths }) => shortMonths[month - 1],
  MMMM: ({ month }, { months }) => months[month - 1],
  LLLL: ({ month }, { monthNames }) => monthNames[month - 1],
  y: ({ year }) => `${year}`,
  yyyy: ({ year }) => padded(year, 4),
  EEE: ({ weekday }, { shortWeekdays }) => shortWeekdays[weekday - 1],
  HH: ({ hour }) => padded(hour),
  mm: ({ minute }) => padded(minute),
  ss: ({ second }) => padded(second),
};

/** Writes a date by a pattern: "d MMMM yyyy", "HH:mm", "LLLL" for a month that stands alone. */
export function formatDate(date: DateTime, pattern: string, language: Language): string {
  return pattern.replace(/([A-Za-z])\1*/g, (field) => {
    const written = fields[field]?.(date, formats[language]);
    if (written === undefined) throw new Error(`"${field}" is no part of a date pattern`);
    return written;
  });
}

/** Puts the language's signs into a plain decimal text: "1234567.50" → "1 234 567,50". */
export function formatDecimal(plain: string, language: Language): string {
  const { groupSign, decimalSign } = formats[language];
  const [whole = '', fraction] = plain.split('.');
  const grouped = whole.replace(/\B(?=(\d{3})+$)/g, groupSign);
  return fraction === undefined ? grouped : grouped + decimalSign + fraction;
}

/** Shortens a number to three digits and a unit: 1234567 → "1.23M". */
export function formatShort(value: number, language: Language): string {
  const { largeUnits } = formats[language];
  // Rounded first: 999,999 is a million.
  const [digits, exponent] = value.toExponential(2).split('e');
  const power = Math.min(Math.max(Math.floor(Number(exponent) / 3), 0), largeUnits.length);
  const short = Number(`${digits}e${Number(exponent) - 3 * power}`);
  return formatDecimal(String(short), language) + (largeUnits[power - 1] ?? '');
}
