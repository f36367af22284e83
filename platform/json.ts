/**
 * JSON that keeps 64-bit integers: one that a number would round arrives as a bigint, and a bigint is written
 * with all its digits. The platform's own parser does the work; it is several times faster than one in script.
 */

export type JsonObject = Readonly<Record<string, unknown>>;

const LONG_DIGITS = /\d{16}/;
/** Finds each quote, not whole texts: one that holds a document would exhaust the stack of the regular expression. */
const QUOTE_OR_LONG_INTEGER = /\\.|"|(?<![\d.eE+-])-?[1-9]\d{15,}(?![\d.eE])/g;
const MARK = '\u0000integer:';
const MARKED = /"\\u0000integer:(-?\d+)"/g;

function markLongIntegers(source: string): string {
  let isInText = false;
  return source.replace(QUOTE_OR_LONG_INTEGER, (token) => {
    if (token === '"') isInText = !isInText;
    const isLong = token.length > 15 && !isInText && !Number.isSafeInteger(Number(token));
    return isLong ? JSON.stringify(MARK + token) : token;
  });
}

/** Keeps the text out of the error: errors are logged and reported, and the text may hold secrets. */
function parse(source: string, reviver?: (key: string, value: unknown) => unknown): unknown {
  try {
    return JSON.parse(source, reviver);
  } catch {
    throw new SyntaxError('malformed JSON');
  }
}

export function decodeJson(source: string): unknown {
  if (!LONG_DIGITS.test(source)) return parse(source);
  return parse(markLongIntegers(source), (_key, value) =>
    typeof value === 'string' && value.startsWith(MARK) ? BigInt(value.slice(MARK.length)) : value,
  );
}

export function encodeJson(value: unknown, { indent = 0 } = {}): string {
  let hasBigints = false;
  const markBigints = (_key: string, item: unknown) => {
    if (typeof item !== 'bigint') return item;
    hasBigints = true;
    return MARK + item;
  };
  const json = JSON.stringify(value, markBigints, indent);
  return hasBigints ? json.replace(MARKED, '$1') : json;
}
