import { type CountryCode, getExampleNumber } from 'libphonenumber-js/core';
import metadata from 'libphonenumber-js/min/metadata';
import examples from 'libphonenumber-js/mobile/examples';
import { beforeAll, expect, it } from 'vitest';
import type { Country } from '~/core/src/common/data/models/country/country';
import { CountryLocalDataSource } from '~/core/src/components/countries/data/source/countries_source';
import { atEnd } from './input_formatter';
import { PhoneFormatter } from './phone_formatter';

let countries: readonly Country[];
beforeAll(async () => {
  countries = await new CountryLocalDataSource().getCountriesList();
});

function formatterOf(code: string): PhoneFormatter {
  const formatter = new PhoneFormatter();
  formatter.countries = countries;
  formatter.resolvedCountry = formatter.countryForRegion(code);
  return formatter;
}

const edit = (marked: string) => ({ text: marked.replace('|', ''), caret: marked.indexOf('|') });

it.each([
  // Typing and deleting.
  ['AM', '+374|', '+3747|', '+374 7|', 'AM'],
  ['AM', '+374 77 12|3456', '+374 77 129|3456', '+374 77 12|3456', 'AM'],
  ['AM', '+374 77 1|2345', '+374 77 19|2345', '+374 77 19|2345', 'AM'],
  ['RU', '+7 912 |345', '+7 912|345', '+7 912| 345', 'RU'],
  ['AM', '+3|', '|', '+|', 'AM'],
  ['AM', '|+374', '7|+374', '+374 7|', 'AM'],
  ['AM', '|+374 77 12', '3|+374 77 12', '+374 77 123|', 'AM'],
  ['AM', '+3|74', '+37|74', '+374 7|', 'AM'],
  ['AM', '+|374', '+9|374', '+374 9|', 'AM'],
  ['AM', '+3|74', '+3+|74', '+|', 'AM'],
  ['AM', '+37|4', '+37077 12-34-56|4', '+374 77 123456|', 'AM'],
  ['DE', '+|9', '+3|9', '+3|9', 'IT'],
  ['AM', '|+', '3|+', '+3|', 'AM'],
  // The country follows the digits.
  ['AM', '+|', '+7|', '+7|', 'RU'],
  ['AM', '+3|', '+37|', '+37|', 'AM'],
  ['KZ', '+7|', '+79|', '+7 9|', 'KZ'],
  ['RU', '+7 701 234 56 7|', '+7 701 234 56 78|', '+7 701 234 5678|', 'KZ'],
  ['US', '+1|', '+12|', '+1 2|', 'US'],
  ['US', '+1 24|', '+1 242|', '+1 242|', 'BS'],
  ['AM', '+|', '+12|', '+1 2|', ''],
  ['AM', '|', '00447|', '+44 7|', 'GB'],
  // Pasting.
  ['AM', '+374|', '+374+7 (912) 345-67-89|', '+7 912 345-67-89|', 'RU'],
  ['AM', '+374|', '+37489123456789|', '+7 912 345-67-89|', 'RU'],
  ['RU', '+7|', '+79123456789|', '+7 912 345-67-89|', 'RU'],
  ['AM', '+|374', '+79123456789|374', '+7 912 345-67-89|', 'RU'],
  ['RU', '+7|', '+916 123-45-67|', '+7 916 123-45-67|', 'RU'],
  ['AM', '+|', '+77 123456|', '+374 77 123456|', 'AM'],
  ['AM', '+374 77|', '+374 77123456789|', '+374 77 123456|', 'AM'],
  ['AM', '+374|', '+37444123456|', '+374 44 123456|', 'AM'],
  ['RU', '+7|', '+79601234567|', '+7 960 123-45-67|', 'RU'],
  // Filled in over the whole field.
  ['AM', '+374|', '+380 50 123 4567|', '+380 50 123 4567|', 'UA'],
  ['AM', '+374 50 051234|', '+374 50 051235|', '+374 50 051235|', 'AM'],
  ['RU', '+7 926 123-45-67|', '89261234567|', '+7 926 123-45-67|', 'RU'],
  ['AM', '+374 77 123456|', '+49 (0)170 1234567|', '+49 1701 234567|', 'DE'],
  ['AM', '+374|', '077 12-34-56|', '+374 77 123456|', 'AM'],
  ['DE', '+|', '0170 1234567|', '+49 1701 234567|', 'DE'],
  ['RU', '+7|', '912 345-67-89|', '+7 912 345-67-89|', 'RU'],
  ['RU', '+7|', '951 123-45-67|', '+7 951 123-45-67|', 'RU'],
  ['AM', '+374|', '98 207558|', '+374 98 207558|', 'AM'],
  ['DE', '+49|', '37477123456|', '+374 77 123456|', 'AM'],
  // Longer than the usual number of the country.
  ['AT', '+43 664 123456|', '+43 664 1234567|', '+43 664 1234567|', 'AT'],
  ['AM', '+374 77 123456|', '+374 77 1234567|', '+374 77 123456|', 'AM'],
  // As it is dialled inside Russia.
  ['AM', '+8916123456|', '+89161234567|', '+7 916 123-45-67|', 'RU'],
  // As it is dialled abroad.
  ['AM', '+374 00|', '+374 007|', '+7|', 'RU'],
  // With the country's code typed again.
  ['AM', '+374 37 477123|', '+374 37 4771234|', '+374374771234|', 'AM'],
  ['AM', '+3743747712345|', '+37437477123456|', '+374 77 123456|', 'AM'],
  ['UZ', '+998 99 812 34 56|', '+998 99 812 34 567|', '+9989981234567|', 'UZ'],
  ['IL', '+972 97250123456|', '+972 972501234567|', '+972 50 123 4567|', 'IL'],
  ['RU', '+7 791 212 3456|', '+7 791 212 34567|', '+7 912 123-45-67|', 'RU'],
  ['KZ', '+7 771 212 3456|', '+7 771 212 34567|', '+7 771 212 3456|', 'KZ'],
  // A country that the list does not know.
  ['RU', '+98 912 345 678|', '+98 912 345 6789|', '+98 912 345 6789|', 'RU'],
])('%s: %s typed to %s reads %s and belongs to %s', (code, old, typed, shown, found) => {
  const formatter = formatterOf(code);
  const { text, caret } = formatter.formatEditUpdate(edit(old), edit(typed));
  expect(`${text.slice(0, caret)}|${text.slice(caret)}`).toBe(shown);
  expect(formatter.resolvedCountry?.code ?? '').toBe(found);
});

it('takes the mobile numbers of all countries, typed one digit after the other', () => {
  const refused = countries.filter(({ code }) => {
    const number = getExampleNumber(code as CountryCode, examples, metadata)?.number;
    if (number === undefined) return false;
    const formatter = formatterOf('AM');
    const type = (old: string, digit: string) => formatter.formatEditUpdate(atEnd(old), atEnd(old + digit)).text;
    const text = [...number].reduce(type, '+');
    return text.replace(/[ -]/g, '') !== number || formatter.validRegion(text) === null;
  });
  expect(refused.map(({ code }) => code)).toEqual([]);
});

it('finds the region only once a number is complete', () => {
  const { validRegion } = PhoneFormatter.prototype;
  const texts = ['+7 912 345-67-8', '+7 912 345-67-89', '0037477123456', '+374 50 123456', '+', ''];
  expect(texts.map(validRegion)).toEqual([null, 'RU', 'AM', 'AM', null, null]);
  expect(formatterOf('AM').placeholder).toBe('+000 00 000000');
});
