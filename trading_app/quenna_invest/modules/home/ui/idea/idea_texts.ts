import type { SignalModel } from '~/core/src/common/data/models/signal/signal_model';

/** "XNAS:QVTA" → "QVTA" */
export function ticker({ symbol }: SignalModel): string {
  const [whole = '', code = whole] = symbol?.split(':') ?? [];
  return code;
}

/** What the idea earns when its target is reached: "+12%". */
export function targetReturn({ type, price, takeProfit }: SignalModel): string {
  if (!price) return '0%';
  const growth = (((takeProfit ?? 0) - price) / price) * 100;
  const percent = type === 'sell' || type === 'short' ? -growth : growth;
  return `${percent > 0 ? '+' : ''}${percent.toFixed(0)}%`;
}

/** As readers count letters: an emoji is one. */
export function firstLetter(text: string | null): string {
  const [first] = new Intl.Segmenter().segment(text ?? '');
  return first?.segment ?? '•';
}
