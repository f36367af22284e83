import { Field, list, real } from '~/platform/fields';

const DECIMAL = /^[+-]?\d+(\.\d+)?(e[+-]?\d+)?$/i;

function readDecimal(text: string): number {
  if (!DECIMAL.test(text.trim())) throw new TypeError(`Invalid double: "${text}"`);
  return Number(text);
}

/** Numbers come as numbers or as texts; anything else is skipped. */
function readPercents(item: unknown): readonly number[] {
  if (typeof item === 'string') return [readDecimal(item)];
  return typeof item === 'number' || typeof item === 'bigint' ? [Number(item)] : [];
}

function readEquityPct(taskResult: unknown): readonly number[] | null {
  const { equityPct } = taskResult as { equityPct?: unknown };
  return Array.isArray(equityPct) ? equityPct.flatMap(readPercents) : null;
}

/** The equity curve in percent, out of the result of the task that computed it. */
export const equityPctOf = (key: string) =>
  new Field<readonly number[] | null>(key, readEquityPct, (equityPct) => ({ equityPct }), list(null, real()).show);
