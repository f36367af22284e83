import type { InputFormatter, TextEdit } from './input_formatter';

/** Lets a price through with as many decimals as the instrument has. The decimal sign stays as it was typed. */
export class PriceInputFormatter implements InputFormatter {
  constructor(private readonly decimals: number) {}

  formatEditUpdate(_old: TextEdit, { text, caret }: TextEdit): TextEdit {
    return { text: this.priceIn(text), caret: this.priceIn(text.slice(0, caret)).length };
  }

  private priceIn(text: string): string {
    let price = '';
    for (const sign of text) {
      const decimals = /[.,](.*)/.exec(price)?.[1];
      const isKept = /\d/.test(sign)
        ? decimals === undefined || decimals.length < this.decimals
        : /[.,]/.test(sign) && decimals === undefined && this.decimals > 0;
      if (isKept) price += sign;
    }
    return price;
  }
}
