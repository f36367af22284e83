import type { Country } from '~/core/src/common/data/models/country/country';
import { XString } from '~/core/src/extensions/string_extension';
import { atEnd, changeOf, type InputFormatter, type TextEdit } from './input_formatter';
import { maskOf, regionByCallingCode, regionOfNumber, withoutTrunkPrefix, writeNumber } from './phone_regions';

/** Puts behind the others what was typed into a country's bare code, or in front of it: a tap there moves the caret. */
function behindCode(old: TextEdit, typed: TextEdit, code: string): TextEdit {
  const { removed, inserted } = changeOf(old, typed);
  const isBare = ['+', code].includes(old.text);
  // A number that was pasted where no code is left may do without one.
  const hasNoCode = old.text === '+' || (isBare && `+${removed}`.endsWith(code));
  if (hasNoCode && inserted.length > 1) return atEnd(inserted);
  const isInFront = old.caret === 0 && /^\d$/.test(inserted);
  return removed === '' && inserted !== '' && (isBare || isInFront) ? atEnd(old.text + inserted) : typed;
}

/** Drops the country's code in front of a number that is dialled as abroad, with 00 and a code of its own. */
function withOneCode(typed: TextEdit, code: string): TextEdit {
  const rest = typed.text.startsWith(code) ? typed.text.slice(code.length) : '';
  return /^ 00\d$/.test(rest) ? atEnd(rest) : typed;
}

/** Makes a number begin with its plus sign, in place of other text, of "00", or of the 8 of Russian numbers. */
function withPlus(edit: TextEdit): TextEdit {
  const plus = edit.text.lastIndexOf('+');
  if (plus > 0) return atEnd(edit.text.slice(plus));
  const digits = XString.extractDigits(edit.text);
  if (digits.startsWith('00') && regionByCallingCode(digits.slice(2)) !== null) return atEnd(`+${digits.slice(2)}`);
  // Inside Russia numbers begin with 8 in place of 7. No country's code begins with 89.
  const russian = digits.replace(/^8(?=\d{10}$)/, '7');
  const canBeDialled = plus < 0 || digits.startsWith('89');
  const isRussian = canBeDialled && regionOfNumber(digits) === null && regionOfNumber(russian) !== null;
  return isRussian ? atEnd(`+${russian}`) : edit;
}

/** How many digits the numbers of a country usually have, with its calling code. */
const lengthIn = (region: string | null): number => XString.extractDigits(maskOf(region ?? '') ?? '').length;

/** Whether the digits can be one number, or the beginning of one, and not two in a row. */
function isOneNumber(digits: string): boolean {
  return digits.length <= lengthIn(regionByCallingCode(digits)) || regionOfNumber(digits) !== null;
}

/** The whole text, or what was pasted into it: a complete number takes the place of what the field held. */
function numberIn(text: TextEdit, inserted: string): TextEdit {
  const whole = withPlus(text);
  if (isOneNumber(XString.extractDigits(whole.text))) return whole;
  const pasted = withPlus(atEnd(inserted));
  return regionOfNumber(XString.extractDigits(pasted.text)) === null ? whole : pasted;
}

/** Lays the text's digits into a mask, up to the last one. */
function fill(mask: string, digits: string): string {
  let text = '';
  let used = 0;
  for (const sign of mask) {
    if (used === digits.length) break;
    text += sign === '0' ? digits[used++] : sign;
  }
  return text;
}

const digitEnds = (text: string): number[] => [...text.matchAll(/\d/g)].map(({ index }) => index + 1);

/** Keeps the caret behind the same digits, and as far behind them as the next digit lets it. */
function caretIn(filled: string, { text, caret }: TextEdit): number {
  const ends = digitEnds(filled);
  const before = digitEnds(text.slice(0, caret));
  const count = before.length;
  if (ends.length < count) return filled.length;
  const lowest = ends[count - 1] ?? 0;
  const highest = (ends[count] ?? filled.length + 1) - 1;
  return Math.min(Math.max(caret + lowest - (before.at(-1) ?? 0), lowest), highest);
}

/** The region by which the digits are written: the country's, unless they begin with another code than its own. */
function regionOf(country: Country | null, digits: string): string {
  const isOwn = country !== null && (country.dialCode.startsWith(digits) || digits.startsWith(country.dialCode));
  return isOwn ? country.code : (regionByCallingCode(digits) ?? '');
}

/** Writes a phone number as its country does while it is typed, and finds out which country that is. */
export class PhoneFormatter implements InputFormatter {
  countries: readonly Country[] = [];
  resolvedCountry: Country | null = null;

  /** The look of a number of the current country. */
  get placeholder(): string {
    return (this.resolvedCountry && maskOf(this.resolvedCountry.code)) ?? '';
  }

  /** Leaves everything as it was typed until it knows the countries. */
  formatEditUpdate(old: TextEdit, typed: TextEdit): TextEdit {
    if (this.countries.length === 0) return typed;
    const code = `+${this.resolvedCountry?.dialCode}`;
    const { inserted } = changeOf(old, typed);
    const edit = this.fromHome(numberIn(withOneCode(behindCode(old, typed, code), code), inserted));
    const digits = withoutTrunkPrefix(XString.extractDigits(edit.text));
    const withCodeOnce = this.withCodeOnce(digits, edit);
    if (withCodeOnce !== null) return withCodeOnce;
    const country = this.countryForRegion(regionOfNumber(digits)) ?? this.detect(digits);
    const mask = maskOf(regionOf(country, digits));
    const masked = mask === null ? `+${digits}` : fill(mask, digits);
    const isTooLong = XString.extractDigits(masked).length < digits.length;
    // The mask shows one length, but some countries have numbers of several.
    const longer = isTooLong ? writeNumber(digits) : null;
    const isGrowing = XString.extractDigits(old.text).length < digits.length;
    const isTyped = XString.extractDigits(inserted).length === 1;
    if (isTooLong && longer === null && isGrowing && isTyped) return old;
    const filled = longer ?? masked;

    this.resolvedCountry = country;
    return filled === '' ? atEnd('+') : { text: filled, caret: caretIn(filled, edit) };
  }

  /** The region of a number that has the right length, also where the region does not use such numbers yet. */
  validRegion(text: string): string | null {
    const { text: number } = withPlus(atEnd(text));
    const digits = XString.extractDigits(number);
    return regionOfNumber(digits) ?? (writeNumber(digits) && regionByCallingCode(digits));
  }

  countryForRegion(region: string | null): Country | null {
    return this.countries.find(({ code }) => code === region) ?? null;
  }

  /** A number that is too long because the country's code was typed although it was there; null for other numbers. */
  private withCodeOnce(digits: string, edit: TextEdit): TextEdit | null {
    const { code = '', dialCode = '' } = this.resolvedCountry ?? {};
    // Numbers of Kazakhstan begin with 77 themselves, and none with 779.
    const isRepeated = dialCode !== '' && digits.startsWith(dialCode === '7' ? '779' : dialCode + dialCode);
    const surplus = digits.length - lengthIn(code);
    if (!isRepeated || surplus <= 0 || surplus > dialCode.length || regionOfNumber(digits) !== null) return null;
    if (surplus === dialCode.length) return this.formatEditUpdate(atEnd(''), atEnd(`+${digits.slice(surplus)}`));
    // Until then it may be one digit too many: numbers of Uzbekistan can begin with its code.
    const text = writeNumber(digits) ?? `+${digits}`;
    return { text, caret: caretIn(text, edit) };
  }

  /** Adds the calling code to a number as it is dialled at home: phones fill in those, too. */
  private fromHome(edit: TextEdit): TextEdit {
    const digits = XString.extractDigits(edit.text);
    const whole = (this.resolvedCountry?.dialCode ?? '') + digits;
    // Russian mobile numbers such as 951 123-45-67 would be ones of Myanmar.
    const isRussian = /^79\d{9}$/.test(whole);
    // Iran has numbers as short as 98 207558, but in Armenia that is one of its own.
    const isFromAbroad =
      !isRussian && regionOfNumber(digits) !== null && digits.length >= lengthIn(regionByCallingCode(digits));
    const isFromHome = digits.startsWith('0') || !(edit.text.includes('+') || isFromAbroad);
    return isFromHome && regionOfNumber(whole) !== null ? atEnd(`+${whole}`) : edit;
  }

  /** The country whose calling code the digits begin with. The current one stays as long as they may be its own. */
  private detect(digits: string): Country | null {
    const current = this.resolvedCountry;
    if (digits === '' || current?.dialCode.startsWith(digits)) return current;
    if (digits.startsWith('1')) {
      const member = digits.length > 3 && this.countries.find(({ dialCode }) => dialCode === digits.slice(0, 4));
      return member || (current?.dialCode.startsWith('1') ? current : null);
    }
    const found = this.countryForRegion(regionByCallingCode(digits));
    return found === null || found.dialCode === current?.dialCode ? current : found;
  }
}
