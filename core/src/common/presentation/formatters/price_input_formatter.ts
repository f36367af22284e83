import { hasSeveralNumbers, isPasted, readAmount } from './currency_input_formatter';
import { atEnd, type InputFormatter, type TextEdit } from './input_formatter';

/** Lets a price through with as many decimals as the instrument has. The decimal sign stays as it was typed. */
export class PriceInputFormatter implements InputFormatter {
  constructor(private readonly decimals: number) {}

  formatEditUpdate(old: TextEdit, typed: TextEdit): TextEdit {
    if (hasSeveralNumbers(old, typed)) return old;
    const { text, caret } = typed;
    // Only what is pasted has signs between its thousands: 1.234,50.
    if (isPasted(old, typed)) return atEnd(this.priceIn(readAmount(text)));
    return { text: this.priceIn(text), caret: this.priceIn(text.slice(0, caret)).length };
  }

  private priceIn(text: string): string {
    const [, whole = '', decimalSign = '', rest = ''] = /^([^.,]*)([.,]?)(.*)$/s.exec(text) ?? [];
    const digits = (part: string) => part.replace(/\D/g, '');
    return digits(whole) + (this.decimals > 0 ? decimalSign : '') + digits(rest).slice(0, this.decimals);
  }
}
