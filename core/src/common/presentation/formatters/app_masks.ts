import { CustomPhoneNumberFormatter } from './custom_phone_number_formatter';
import { allowOnly, atEnd, type InputFormatter, insertedText } from './input_formatter';

const numbersOnly = allowOnly(/\d/);

/**
 * Lets so many digits through. A `maxLength` would count the blanks of a pasted text, and cut its last digits. A pasted
 * text with enough digits replaces what was there.
 */
function digits(length: number): InputFormatter {
  return {
    formatEditUpdate(old, typed) {
      const all = numbersOnly.formatEditUpdate(old, typed);
      if (all.text.length <= length) return all;
      const { text } = numbersOnly.formatEditUpdate(old, atEnd(insertedText(old.text, typed.text)));
      return text.length < length ? old : atEnd(text.slice(0, length));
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
