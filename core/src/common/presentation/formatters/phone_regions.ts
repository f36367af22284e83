import parsePhoneNumber, { type CountryCode, getExampleNumber } from 'libphonenumber-js/core';
import metadata from 'libphonenumber-js/min/metadata';
import examples from 'libphonenumber-js/mobile/examples';

const regionsByCallingCode: Readonly<Record<string, readonly string[]>> = metadata.country_calling_codes;

/** How a country writes its numbers, with a zero for each digit: "+000 00 000000". Null for one without phones. */
export function maskOf(country: string): string | null {
  const example = getExampleNumber(country as CountryCode, examples, metadata);
  return example?.formatInternational().replace(/\d/g, '0') ?? null;
}

/** The country whose calling code the digits begin with; the main one where several share the code. */
export function regionByCallingCode(digits: string): string | null {
  const callingCode = [1, 2, 3].map((length) => digits.slice(0, length)).find((code) => code in regionsByCallingCode);
  return regionsByCallingCode[callingCode ?? '']?.[0] ?? null;
}

/** The country of a complete number. */
export function regionOfNumber(digits: string): string | null {
  const number = parsePhoneNumber(`+${digits}`, metadata);
  return number?.isValid() ? (number.country ?? null) : null;
}
