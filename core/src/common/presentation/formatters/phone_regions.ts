import parsePhoneNumber, { type CountryCode, getExampleNumber, type PhoneNumber } from 'libphonenumber-js/core';
import metadata from 'libphonenumber-js/min/metadata';
import examples from 'libphonenumber-js/mobile/examples';

const regionsByCallingCode: Readonly<Record<string, readonly string[]>> = metadata.country_calling_codes;

const parse = (digits: string): PhoneNumber | undefined => parsePhoneNumber(`+${digits}`, metadata);

/** As it is written abroad, with the hyphens of its country, which the library leaves out: "+7 912 345-67-89". */
function write(number: PhoneNumber): string {
  const end = /\d+(-\d+)+$/.exec(number.formatNational())?.[0] ?? '';
  return number.formatInternational().replace(end.replaceAll('-', ' '), end);
}

/** How a country writes its numbers, with a zero for each digit: "+000 00 000000". Null for one without phones. */
export function maskOf(country: string): string | null {
  const example = getExampleNumber(country as CountryCode, examples, metadata);
  return example === undefined ? null : write(example).replace(/\d/g, '0');
}

/** A whole number of any length that its country has; null for anything else. */
export function writeNumber(digits: string): string | null {
  const number = parse(digits);
  return number?.isPossible() ? write(number) : null;
}

/** The country whose calling code the digits begin with; the main one where several share the code. */
export function regionByCallingCode(digits: string): string | null {
  const callingCode = [1, 2, 3].map((length) => digits.slice(0, length)).find((code) => code in regionsByCallingCode);
  return regionsByCallingCode[callingCode ?? '']?.[0] ?? null;
}

/** The country that has given out this number. */
export function regionOfNumber(digits: string): string | null {
  const number = parse(digits);
  return number?.isValid() ? (number.country ?? null) : null;
}

/** Leaves out the digit that is dialled at home alone, as in +49 (0)170 1234567. */
export function withoutTrunkPrefix(digits: string): string {
  const number = parse(digits);
  return number?.isValid() ? number.number.slice(1) : digits;
}
