import { XString } from '~/core/src/extensions/string_extension';
import { changeOf, type InputFormatter, type TextEdit } from './input_formatter';

const MASK = '+# (###) ###-##-##';
const LONGEST = MASK.replace(/[^#]/g, '').length;

/** Lays digits into the mask, with the signs that lead up to the next one. */
function mask(digits: string): string {
  let text = '';
  let used = 0;
  for (const sign of digits === '' ? '' : MASK) {
    if (sign === '#' && used === digits.length) break;
    text += sign === '#' ? digits[used++] : sign;
  }
  return text;
}

/** Writes a number of eleven digits as +7 (912) 345-67-89 while it is typed. */
export class CustomPhoneNumberFormatter implements InputFormatter {
  maskText(text: string): string {
    return mask(XString.extractDigits(text));
  }

  formatEditUpdate(old: TextEdit, typed: TextEdit): TextEdit {
    const { inserted } = changeOf(old, typed);
    const pasted = XString.extractDigits(inserted);
    if (pasted.length >= LONGEST) return { text: mask(pasted), caret: MASK.length };

    let before = XString.extractDigits(typed.text.slice(0, typed.caret));
    let after = XString.extractDigits(typed.text.slice(typed.caret));
    const held = XString.extractDigits(old.text);
    if (held.length === LONGEST && before.length + after.length > LONGEST) return old;
    // When a sign of the mask is deleted, the digit next to it goes: the sign alone would only come back.
    if (inserted === '' && before + after === held) {
      if (old.isDeletingForward) after = after.slice(1);
      else before = before.slice(0, -1);
    }
    return { text: mask(before + after), caret: mask(before).length };
  }
}
