import { describe, expect, it } from 'vitest';
import { AppMasks } from './app_masks';
import { CurrencyInputFormatter } from './currency_input_formatter';
import { allowOnly, type InputFormatter, type TextEdit } from './input_formatter';
import { PriceInputFormatter } from './price_input_formatter';

/** Reads "12|3" as a text with its caret, and writes one. A blank that does not break reads as an ordinary one. */
const edit = (marked: string): TextEdit => ({ text: marked.replace('|', ''), caret: marked.indexOf('|') });
const marked = ({ text, caret }: TextEdit) => `${text.slice(0, caret)}|${text.slice(caret)}`.replaceAll('\u00a0', ' ');

function typing(formatter: InputFormatter) {
  return (old: string, typed: string) => marked(formatter.formatEditUpdate(edit(old), edit(typed)));
}

describe('an amount', () => {
  const inRussian = typing(new CurrencyInputFormatter({ currency: 'RUB', locale: 'ru' }));

  it.each([
    ['|', '1234567|', '1 234 567| ₽'],
    ['|', '12,345|', '12,34| ₽'],
    ['0| ₽', '0.| ₽', '0.| ₽'],
    ['|', ',|', ',| ₽'],
    ['1| ₽', '| ₽', '|'],
    ['0| ₽', '05| ₽', '5| ₽'],
    ['1| 234 ₽', '19| 234 ₽', '19| 234 ₽'],
    ['12| 345 ₽', '129| 345 ₽', '129| 345 ₽'],
    ['123| 456 ₽', '1239| 456 ₽', '1 239| 456 ₽'],
    ['1 |234 ₽', '1|234 ₽', '|234 ₽'],
    ['1 234 ₽|', '1 234 |', '123| ₽'],
    ['1 ₽|', '1 |', '|'],
    ['1 500 ₽|', '1500 ₽|', '1 500| ₽'],
    ['12,5| ₽', '12,5.| ₽', '12,5| ₽'],
    ['1| 234,5 ₽', '1,| 234,5 ₽', '1| 234,5 ₽'],
    ['12,|56 ₽', '12,7|56 ₽', '12,7|5 ₽'],
    ['|', '1,234,567.89|', '1 234 567.89| ₽'],
    ['|', '1.234.567,89|', '1 234 567,89| ₽'],
    ['|', '1,234,567|', '1 234 567| ₽'],
    ['|', '1 500,00 руб.|', '1 500,00| ₽'],
    ['|', '1 500 руб 50 коп|', '|'],
    ['100 000| ₽', '1500 RUB (15.85 USD)|', '100 000| ₽'],
    ['15 0|00 ₽', '15 0-|00 ₽', '15 0|00 ₽'],
    ['15 000| ₽', '15 00000| ₽', '1 500 000| ₽'],
    ['|', 'Total: 1,500.00.|', '1 500.00| ₽'],
    ['|', 'Total: 1,500.|', '1 500.| ₽'],
    ['|', 'Руб. 1500, |', '1 500,| ₽'],
    ['|', 'Руб. 1 500.00|', '1 500.00| ₽'],
    ['|', '1.500 руб., |', '1 500,| ₽'],
    ['|', '1.234.567 руб.|', '1 234 567| ₽'],
    ['5| ₽', '5 ₽.|', '5.| ₽'],
    ['|', '9223372036854775807|', '9 223 372 036 854 775 807| ₽'],
    ['|', '9223372036854775808|', '9223372036854775808| ₽'],
  ])('%s typed to %s reads %s', (old, typed, shown) => expect(inRussian(old, typed)).toBe(shown));

  it.each([
    ['1 |234 ₽', '1|234 ₽', '1|34 ₽'],
    ['1 234 |₽', '1 234|₽', '1 234| ₽'],
  ])('%s reads %s after the Delete key', (old, typed, shown) => {
    const formatter = new CurrencyInputFormatter({ currency: 'RUB', locale: 'ru' });
    expect(marked(formatter.formatEditUpdate({ ...edit(old), isDeletingForward: true }, edit(typed)))).toBe(shown);
  });

  it('carries the sign of its currency and as many decimals as it has', () => {
    const drams = { currency: 'AMD', maxDecimals: CurrencyInputFormatter.decimalDigitsForCurrency('amd') };
    expect(typing(new CurrencyInputFormatter({ ...drams, locale: 'hy' }))('|', '1500,25|')).toBe('1 500,2| ֏');
    const dollars = new CurrencyInputFormatter({ currency: 'USD', locale: 'en' });
    const written = [1500, 1e-7, 34776.469999999994].map((amount) => dollars.formatValue(amount));
    expect(written).toEqual(['1 500 $', '0 $', '34 776.47 $']);
  });

  it.each([
    ['1 234,56 ₽', 1234.56],
    ['1,234.56', 1234.56],
    ['1.234,56', 1234.56],
    ['5,', 5],
    ['1.2.3', null],
    [', ₽', null],
    ['', null],
  ])('%j means %s', (text, amount) => expect(CurrencyInputFormatter.parseAmount(text)).toBe(amount));
});

describe('the phone mask', () => {
  it.each([
    ['|', '7|', '+7 (|'],
    ['+7 (91|', '+7 (912|', '+7 (912) |'],
    ['+7 (912) |', '+7 (912)|', '+7 (91|'],
    ['+7 (912) 3|45', '+7 (912) 38|45', '+7 (912) 38|4-5'],
    ['+7 (912) |345', '+7 (912)|345', '+7 (91|3) 45'],
    ['+7 (912) 345-67-89|', '+7 (912) 345-67-890|', '+7 (912) 345-67-89|'],
    ['+7 (|', '+7 (79123456789|', '+7 (912) 345-67-89|'],
    ['+|', '|', '|'],
  ])('%s typed to %s reads %s', (old, typed, shown) => {
    expect(typing(AppMasks.phoneFormatter)(old, typed)).toBe(shown);
  });

  it('loses the digit behind the caret to the Delete key, also across a sign', () => {
    const old = { ...edit('+7 (912) |345'), isDeletingForward: true };
    expect(marked(AppMasks.phoneFormatter.formatEditUpdate(old, edit('+7 (912)|345')))).toBe('+7 (912) |45');
  });
});

it('drops what a field does not take, and keeps the caret in its place', () => {
  expect(typing(AppMasks.numbersOnly)('12|34', '12a5|34')).toBe('125|34');
  expect(typing(allowOnly(/[А-яЁё\s-]/))('|', 'Анна-Мария 2|')).toBe('Анна-Мария |');
  expect(typing(AppMasks.noBlanks)('|', 'AN 01\u00a02|')).toBe('AN012|');
});

it.each([
  ['|', 'Code: 123 456|', '123456|'],
  ['|', 'Support 24/7. Code: 123456|', '123456|'],
  ['99|', '99123456|', '123456|'],
  ['123456|', '123456654321|', '654321|'],
  ['12|3456', '129|3456', '12|3456'],
])('takes a code of six digits whole: %s typed to %s reads %s', (old, typed, shown) => {
  expect(typing(AppMasks.digits(6))(old, typed)).toBe(shown);
});

it.each([
  [2, '12|', '12,|', '12,|'],
  [2, '1.2|4', '1.23|4', '1.23|'],
  [2, '1.2|', '1.2,|', '1.2|'],
  [0, '1|', '1.|', '1|'],
  [0, '|', '1.5|', '1|'],
  [6, '|', '1.234,50|', '1234,50|'],
  [3, '|', '0,125 руб.|', '0,125|'],
  [2, '|', '52.10 (+1.2 %)|', '|'],
])('drops what does not belong to a price with %i decimals: %s typed to %s reads %s', (decimals, old, typed, shown) => {
  expect(typing(new PriceInputFormatter(decimals))(old, typed)).toBe(shown);
});
