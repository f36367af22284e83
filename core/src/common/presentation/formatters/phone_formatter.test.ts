import { beforeAll, expect, it } from 'vitest';
import type { Country } from '~/core/src/common/data/models/country/country';
import { CountryLocalDataSource } from '~/core/src/components/countries/data/source/countries_source';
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
  ['AM', '+374|', '+374+7 (912) 345-67-89|', '+7 912 345 67 89|', 'RU'],
  ['AM', '+374|', '+37489123456789|', '+7 912 345 67 89|', 'RU'],
  ['RU', '+7|', '+79123456789|', '+7 912 345 67 89|', 'RU'],
  ['AM', '+374 77|', '+374 77123456789|', '+374 77 123456|', 'AM'],
  ['AM', '+374|', '+37444123456|', '+374 44 123456|', 'AM'],
  ['RU', '+7|', '+79601234567|', '+7 960 123 45 67|', 'RU'],
])('%s: %s typed to %s reads %s and belongs to %s', (code, old, typed, shown, found) => {
  const formatter = formatterOf(code);
  const { text, caret } = formatter.formatEditUpdate(edit(old), edit(typed));
  expect(`${text.slice(0, caret)}|${text.slice(caret)}`).toBe(shown);
  expect(formatter.resolvedCountry?.code ?? '').toBe(found);
});

it('knows the region of complete numbers alone', () => {
  const { validRegion } = PhoneFormatter.prototype;
  expect(['+7 912 345-67-8', '+7 912 345-67-89', '0037477123456', '+', ''].map(validRegion)).toEqual([
    null,
    'RU',
    'AM',
    null,
    null,
  ]);
  expect(formatterOf('AM').placeholder).toBe('+000 00 000000');
});
