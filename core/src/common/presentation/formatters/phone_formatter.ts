import type { Country } from '~/core/src/common/data/models/country/country';
import { XString } from '~/core/src/extensions/string_extension';
import { atEnd, type InputFormatter, insertedText, type TextEdit } from './input_formatter';
import { maskOf, regionByCallingCode, regionOfNumber } from './phone_regions';

/** Begins a number that was typed or pasted with something in front of it, or with 00, with its plus sign. */
function withPlus(edit: TextEdit): TextEdit {
  const plus = edit.text.lastIndexOf('+');
  if (plus > 0) return atEnd(edit.text.slice(plus));
  const digits = XString.extractDigits(edit.text);
  const isInternational = digits.startsWith('00') && regionByCallingCode(digits.slice(2)) !== null;
  return isInternational ? atEnd(`+${digits.slice(2)}`) : edit;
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
    const edit = withPlus(this.pastedNumber(old.text, typed.text) ?? typed);
    const digits = XString.extractDigits(edit.text);
    const country = this.countryOfNumber(digits) ?? this.detect(digits);
    // Until it is known who has a number that begins with 1, it is written like all of them.
    const mask = maskOf(country?.code ?? (digits.startsWith('1') ? 'US' : ''));
    const filled = mask === null ? `+${digits}` : fill(mask, digits);

    const isTooLong = XString.extractDigits(filled).length < digits.length;
    const isGrowing = XString.extractDigits(old.text).length < digits.length;
    if (isTooLong && isGrowing && XString.extractDigits(insertedText(old.text, edit.text)).length === 1) return old;

    this.resolvedCountry = country;
    return filled === '' ? atEnd('+') : { text: filled, caret: caretIn(filled, edit) };
  }

  /** The region of a complete number. */
  validRegion(text: string): string | null {
    return regionOfNumber(XString.extractDigits(withPlus(atEnd(text)).text));
  }

  countryForRegion(region: string | null): Country | null {
    return this.countries.find(({ code }) => code === region) ?? null;
  }

  private countryOfNumber(digits: string): Country | null {
    return this.countryForRegion(regionOfNumber(digits));
  }

  /** A complete number that was pasted takes the place of what the field held. */
  private pastedNumber(old: string, typed: string): TextEdit | null {
    const inserted = insertedText(old, typed);
    const digits = XString.extractDigits(withPlus(atEnd(inserted)).text);
    if (XString.extractDigits(inserted).length < 2) return null;
    // Inside Russia numbers begin with 8 in place of 7.
    const russian = digits.replace(/^8(?=\d{10}$)/, '7');
    if (russian !== digits && !this.isComplete(digits) && this.isComplete(russian)) return atEnd(russian);
    // 44 123456 is a number of Guernsey; behind +374 it is the rest of an Armenian one.
    const isRest = regionOfNumber(XString.extractDigits(typed)) !== null;
    return inserted !== typed && !isRest && this.isComplete(digits) ? atEnd(inserted) : null;
  }

  private isComplete(digits: string): boolean {
    return this.countries.some((country) => country.isComplete(digits));
  }

  /** The country that the first digits speak of. The current one stays as long as they may be its own. */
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
