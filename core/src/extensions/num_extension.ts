import type { Language } from '~/core/generated/l10n';
import { formatDecimal, formatShort } from '~/platform/formats';
import { realText, roundTo, withoutNoise } from '~/platform/numbers';

/** Whether a number counts or measures: a whole real shows its fraction ("5.0%"), an integer has none ("5%"). */
type NumberKind = 'real' | 'integer';

const currencySigns: Readonly<Record<string, string>> = {
  RUB: '₽',
  USD: '$',
  EUR: '€',
  AMD: 'Dram',
  CNY: '¥',
  JPY: '¥',
  HKD: '$',
  GBP: '£',
  KZT: '₸',
  TRY: 'TL',
  AED: 'dh',
  UZS: 'soʼm',
};

/** The sign of a currency, or its code where it has none. Empty where the currency isn't known. */
export function currencySign(code: string | null): string {
  return code === null ? '' : (currencySigns[code] ?? code);
}

/** How many decimals a price has: `least`, or as many as two significant digits need, so that 0.0004 is no "0.00". */
export function priceDecimals(price: number, least: number): number {
  const [digits = '', exponent] = price.toExponential(1).split('e');
  return Math.max(least, (digits.endsWith('0') ? 0 : 1) - Number(exponent));
}

export interface MoneyFormat {
  /** Without one the amount has no sign. */
  readonly currency?: string | null;
  /** The number of decimals; as many as the number has when not told. */
  readonly fixed?: number;
  /** Keeps decimals that are all zero. */
  readonly keepDecimals?: boolean;
  /** Russian when not told, whatever the language of the interface. */
  readonly locale?: Language;
  /** Stands where the language puts it, instead of the currency's sign at the end. */
  readonly symbol?: string;
}

/** How many decimals a number has: 4.2e-7 has eight. */
function decimalsOf(value: number): number {
  const [digits = '', exponent = 0] = String(value).split('e');
  return Math.max((digits.split('.')[1] ?? '').length - Number(exponent), 0);
}

function plainText(value: number, kind: NumberKind): string {
  const exact = withoutNoise(value);
  return kind === 'integer' ? String(exact) : realText(exact);
}

/** Decimals with digits and grouping but without an exponent, however large or small the value. */
function groupedText(value: number, decimals: number, locale: Language): string {
  return formatDecimal(value.toFixed(decimals), locale);
}

function withSymbol(amount: string, symbol: string, locale: Language): string {
  // "$5", but "5 Dram".
  const isInFront = locale === 'en' && !/[a-z]$/i.test(symbol);
  if (!isInFront) return `${amount}\u00a0${symbol}`.trim();
  return amount.startsWith('-') ? `-${symbol}${amount.slice(1)}` : symbol + amount;
}

/** How amounts, prices and percentages read. */
export const XNum = {
  moneyFormat(amount: number, format: MoneyFormat = {}): string {
    const value = withoutNoise(amount);
    const { currency = null, fixed, keepDecimals = false, locale = 'ru', symbol } = format;
    const decimals = fixed ?? (keepDecimals ? 2 : decimalsOf(value));
    let text = withSymbol(groupedText(value, decimals, locale), symbol ?? '', locale);
    if (!keepDecimals) text = text.replace(/[.,]00?$/, '');
    return symbol === undefined ? `${text} ${currencySign(currency)}`.trimEnd() : text;
  },

  /** With three digits at most: "$1.2B". Without a sign where there is no currency. */
  shortMoneyFormat(value: number, currency: string | null, locale: Language): string {
    return withSymbol(formatShort(value, locale), currencySign(currency), locale);
  },

  percentFormatLocalized(value: number, locale: Language): string {
    return `${formatDecimal(String(roundTo(value, 2)), locale)}%`;
  },

  positivePercent(value: number, kind: NumberKind = 'real'): string {
    // Adding zero turns -0 into 0.
    const text = plainText(value + 0, kind);
    return `${text.startsWith('-') ? '' : '+'}${text} %`;
  },

  withPercent(value: number, kind: NumberKind = 'real'): string {
    return `${plainText(value, kind)}%`;
  },

  plusMinus(value: number, kind: NumberKind = 'real'): string {
    return `${value > 0 ? '+ ' : ''}${plainText(value, kind)}`;
  },

  /** Two decimals at most. */
  roundIntDouble(value: number): number {
    return roundTo(value, 2);
  },

  stripTrailingZero(value: number): string {
    return String(value);
  },

  formatToPercent(value: number): string {
    return `${(value * 100).toPrecision(3)}%`;
  },
};
