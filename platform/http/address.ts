import type { Id } from '../numbers';

type QueryValue = string | Id | boolean | null | undefined | readonly (string | Id | boolean)[];
/** Goes out in the order in which it was written. */
export type Query = Readonly<Record<string, QueryValue>>;

/** Encodes an argument, except for characters that a path segment may hold, such as `@` and `:`. */
function segment(argument: string | Id): string {
  return encodeURIComponent(String(argument)).replace(/%(?:24|26|2B|2C|3A|3B|3D|40)/g, decodeURIComponent);
}

/**
 * Composes a path. Every argument stays one segment, whatever it holds:
 *
 *     path`/cloud/orders/${orderId}/cancel`
 */
export function path(parts: TemplateStringsArray, ...given: readonly (string | Id)[]): string {
  return parts.reduce((composed, part, index) => composed + segment(given[index - 1] as string | Id) + part);
}

const isWhole = (requestPath: string) => /^https?:/.test(requestPath);

/** Refuses a path with an argument that is empty, "." or "..", since it would lead to another endpoint. */
export function checkPath(requestPath: string): void {
  if (requestPath === '/' || isWhole(requestPath)) return;
  const [, stray] = /^[^?]*?\/(\.{0,2})(?:[/?]|$)/.exec(requestPath) ?? [];
  if (stray !== undefined) throw new TypeError(`"${stray}" cannot be part of an address`);
}

function formEncode(text: string): string {
  const encoded = encodeURIComponent(text).replace(/%20/g, '+');
  return encoded.replace(/[!'()*]/g, (character) => `%${character.charCodeAt(0).toString(16).toUpperCase()}`);
}

function encodeQuery(query: Query): string {
  const pairs = Object.entries(query).flatMap(([key, value]) => {
    const name = formEncode(key);
    if (value === null || value === undefined) return [name];
    return (Array.isArray(value) ? value : [value]).map((item) => `${name}=${formEncode(String(item))}`);
  });
  return pairs.join('&');
}

/** Leaves out the parameters that have no value. */
export function present(query: Query): Query {
  return Object.fromEntries(Object.entries(query).filter(([, value]) => value !== null && value !== undefined));
}

/** A path that is a whole address is used without `baseUrl`. */
export function composeUrl(baseUrl: string, requestPath: string, query: Query): string {
  const address = isWhole(requestPath) ? requestPath : (baseUrl + requestPath).replace(/([^:])\/{2,}/g, '$1/');
  const encoded = encodeQuery(query);
  if (encoded === '') return address;
  return `${address}${address.includes('?') ? '&' : '?'}${encoded}`;
}

/** Whether an address is that of a page, or of one below it, whatever its query holds. */
export function liesBelow(address: string, page: string): boolean {
  const [{ origin, pathname }, above] = [new URL(address), new URL(page)];
  return origin === above.origin && `${pathname}/`.startsWith(`${above.pathname.replace(/\/$/, '')}/`);
}
