import { CoreL10n, type Language } from '~/core/generated/l10n';
import { currencySign } from '~/core/src/extensions/num_extension';
import { formatDecimal } from '~/platform/formats';
import { withoutNoise } from '~/platform/numbers';
import { atEnd, changeOf, formatWhole, type InputFormatter, type TextEdit } from './input_formatter';

const SEVERAL_GROUPS = /^\d{1,3}([.,])\d{3}(\1\d{3})+\1?$/;

/** The full stop of a word in front of an amount: "Руб. 1500" would read as .15. */
const WORD_STOP = /\p{L}[.,](?=.*\d)/gu;

/** The full stop behind an amount, as in "1 500,00 руб.": no decimal sign, unless it ends whole thousands (1,234.). */
const FULL_STOP = /(^0[.,]\d+|\d[.,](?!\d{3}[.,])\d+)[.,]+$/;

/** With its groups of thousands: 1 234,50, 1,234.50 and 1234.5. */
const NUMBER = /\d{1,3}(?:[\s.,'’]\d{3})+(?!\d)(?:[.,]\d+)?|\d+(?:[.,]\d+)?/g;

const amountIn = (text: string) => text.replace(/[^\d.,]/g, '');
const withoutSigns = (text: string) => text.replace(/[.,]/g, '');

/** Digits with the decimal sign as typed. Where both signs occur, the last one is it: 1,234.5 and 1.234,5. */
export function readAmount(text: string): string {
  const amount = amountIn(text.replace(WORD_STOP, '')).replace(FULL_STOP, '$1');
  if (amount.includes('.') && amount.includes(',')) {
    const decimalAt = Math.max(amount.lastIndexOf('.'), amount.lastIndexOf(','));
    return withoutSigns(amount.slice(0, decimalAt)) + amount.slice(decimalAt);
  }
  return SEVERAL_GROUPS.test(amount) ? withoutSigns(amount) : amount;
}

/** Digits alone may be typed: some keyboards have a key for "00". */
export function isPasted(old: TextEdit, typed: TextEdit): boolean {
  const { inserted } = changeOf(old, typed);
  return inserted.length > 1 && /\D/.test(inserted);
}

/** Whether an edit leaves open which number is meant, as pasting "1500 AMD (3.85 USD)" does. */
export function hasSeveralNumbers(old: TextEdit, typed: TextEdit): boolean {
  return isPasted(old, typed) && (typed.text.match(NUMBER) ?? []).length > 1;
}

/** Where only a blank or the currency's sign was deleted, they would come back: deletes the digit next to them. */
function withDigit(old: TextEdit, { text, caret }: TextEdit): TextEdit {
  const { removed, inserted } = changeOf(old, { text, caret });
  if (removed === '' || inserted !== '' || amountIn(removed) !== '') return { text, caret };
  const [before, after] = [text.slice(0, caret), text.slice(caret)];
  if (old.isDeletingForward) return { text: before + after.replace(/^[\d.,]/, ''), caret };
  const shorter = before.replace(/[\d.,][^\d.,]*$/, '');
  return { text: shorter + after, caret: shorter.length };
}

/** Where the caret stands behind n characters of the amount, the blanks between its groups not counted. */
function caretBehind(count: number, text: string): number {
  let caret = 0;
  for (let left = count; left > 0 && caret < text.length; caret++) if (/[\d.,]/.test(text.charAt(caret))) left--;
  return caret;
}

interface CurrencyInputOptions {
  /** A code, or a sign that stands for itself. */
  currency: string;
  locale?: Language;
  maxDecimals?: number;
}

/** Writes an amount as "1 234,56 ₽" while it is typed. */
export class CurrencyInputFormatter implements InputFormatter {
  private readonly sign: string;
  private readonly locale: Language;
  private readonly maxDecimals: number;

  constructor({ currency, locale = CoreL10n.locale, maxDecimals = 2 }: CurrencyInputOptions) {
    const sign = currencySign(currency);
    this.sign = sign === 'Dram' ? '֏' : sign;
    this.locale = locale;
    this.maxDecimals = maxDecimals;
  }

  /** The amount in a field's text; null where there is none. */
  static parseAmount(text: string): number | null {
    const amount = readAmount(text).replaceAll(',', '.');
    return /\d/.test(amount) && !Number.isNaN(Number(amount)) ? Number(amount) : null;
  }

  static decimalDigitsForCurrency(code: string | null): number {
    return code?.toUpperCase() === 'AMD' ? 1 : 2;
  }

  formatValue(amount: number): string {
    // `String` writes smaller ones with an exponent.
    return formatWhole(this, amount < 1e-6 ? '0' : String(withoutNoise(amount)));
  }

  formatEditUpdate(old: TextEdit, edit: TextEdit): TextEdit {
    const typed = withDigit(old, edit);
    // A second decimal sign, struck by mistake, would shift the amount by powers of ten.
    if (/^[.,]$/.test(changeOf(old, typed).inserted) && /[.,].*[.,]/.test(typed.text)) return old;
    if (hasSeveralNumbers(old, typed)) return old;

    const amount = readAmount(typed.text);
    if (amount === '') return atEnd('');
    const [digits = '', decimals = ''] = amount.split(/[.,]/);
    const decimalSign = /[.,]/.exec(amount)?.[0] ?? '';
    const whole = this.group(digits);
    const number = whole + decimalSign + decimals.slice(0, this.maxDecimals);

    const typedBefore = amountIn(typed.text.slice(0, typed.caret)).length;
    const droppedZeros = digits.length - whole.replace(/\D/g, '').length;
    return { text: `${number} ${this.sign}`, caret: caretBehind(typedBefore - droppedZeros, number) };
  }

  private group(digits: string): string {
    if (digits === '' || BigInt.asIntN(64, BigInt(digits)) !== BigInt(digits)) return digits;
    return formatDecimal(String(BigInt(digits)), this.locale).replace(/[.,]/g, ' ');
  }
}
