/** A value that knows when it equals another one, and hashes accordingly. */
interface Comparable {
  equals(other: unknown): boolean;
  hash(): number;
}

function isComparable(value: object): value is Comparable {
  return typeof (value as Partial<Comparable>).equals === 'function';
}

function isPlainObject(value: object): value is Record<string, unknown> {
  const prototype = Object.getPrototypeOf(value);
  return prototype === Object.prototype || prototype === null;
}

/**
 * Equality by value: numbers numerically, lists and maps by their content, records by their own rule,
 * everything else (functions, state holders, elements) by identity.
 */
export function equals(a: unknown, b: unknown): boolean {
  if (a === b) return true;
  if (typeof a !== 'object' || typeof b !== 'object' || a === null || b === null) {
    return Number.isNaN(a) && Number.isNaN(b);
  }
  if (isComparable(a)) return a.equals(b);
  if (Array.isArray(a)) {
    return Array.isArray(b) && a.length === b.length && a.every((item, index) => equals(item, b[index]));
  }
  if (a instanceof Map) {
    return (
      b instanceof Map && a.size === b.size && [...a].every(([key, item]) => b.has(key) && equals(item, b.get(key)))
    );
  }
  if (a instanceof Set) {
    return b instanceof Set && a.size === b.size && [...a].every((item) => b.has(item));
  }
  if (!isPlainObject(a) || !isPlainObject(b)) return false;
  const keys = Object.keys(a);
  return keys.length === Object.keys(b).length && keys.every((key) => Object.hasOwn(b, key) && equals(a[key], b[key]));
}

function hashText(text: string): number {
  let hash = 0;
  for (let index = 0; index < text.length; index++) hash = (hash * 31 + text.charCodeAt(index)) | 0;
  return hash;
}

export function combineHashes(hashes: Iterable<number>): number {
  let combined = 17;
  for (const hash of hashes) combined = (combined * 31 + hash) | 0;
  return combined;
}

/** Equal values have equal hashes. What is compared by identity hashes to a constant. */
export function hashOf(value: unknown): number {
  if (typeof value === 'number') return hashText(String(value === 0 ? 0 : value));
  if (typeof value !== 'object' || value === null) return typeof value === 'function' ? 1 : hashText(String(value));
  if (isComparable(value)) return value.hash();
  if (Array.isArray(value)) return combineHashes(value.map(hashOf));
  const entries =
    value instanceof Map ? [...value] : value instanceof Set || !isPlainObject(value) ? [] : Object.entries(value);
  // A sum, since two equal maps may hold their keys in another order.
  return entries.reduce((sum, [key, item]) => (sum + combineHashes([hashOf(key), hashOf(item)])) | 0, entries.length);
}
