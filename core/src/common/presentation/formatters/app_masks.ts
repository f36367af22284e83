import { CustomPhoneNumberFormatter } from './custom_phone_number_formatter';
import { allowOnly, atEnd, changeOf, type InputFormatter } from './input_formatter';

const numbersOnly = allowOnly(/\d/);

/** The digits of a code. In a message with other numbers, too, the code is the one with as many digits. */
export function codeIn(text: string, length: number): string {
  const numbers = text.match(/\d+/g) ?? [];
  return numbers.find((number) => number.length === length) ?? numbers.join('');
}

/**
 * Lets so many digits through. A `maxLength` would count the blanks of a pasted text, and cut its last digits. A pasted
 * text with enough digits replaces what was there.
 */
function digits(length: number): InputFormatter {
  return {
    formatEditUpdate(old, typed) {
      const all = numbersOnly.formatEditUpdate(old, typed);
      if (all.text.length <= length) return all;
      const code = codeIn(changeOf(old, typed).inserted, length);
      return code.length < length ? old : atEnd(code.slice(0, length));
    },
  };
}

/** The formatters that many fields share. They remember nothing between edits. */
export const AppMasks = {
  phoneFormatter: new CustomPhoneNumberFormatter(),
  numbersOnly,
  noBlanks: allowOnly(/\S/),
  digits,
};
