import { type Transport, TransportError, type WireAnswer, type WireRequest } from './transport';

const MOST_REDIRECTS = 5;
const REDIRECTS = new Set([301, 302, 303, 307, 308]);

/** What to ask next; null where the answer leads nowhere, or the body would go to a host that it is not meant for. */
function redirected(request: WireRequest, { status, headers }: WireAnswer): WireRequest | null {
  if (!REDIRECTS.has(status) || headers.location === undefined) return null;
  const url = new URL(headers.location, request.url);
  const turnsIntoGet = status === 303 || (status < 303 && request.method === 'POST');
  const next = { ...request, url: url.href, ...(turnsIntoGet && { method: 'GET', body: null }) };
  if (url.origin === new URL(request.url).origin) return next;
  // Keys and tokens stand in headers of any name.
  return next.body === null ? { ...next, headers: {} } : null;
}

/** Sends a request, and goes on to where its answer leads. What is secret stays with the host that was asked. */
export async function sendAndFollow(transport: Transport, request: WireRequest): Promise<WireAnswer> {
  let answer = await transport(request);
  let next = redirected(request, answer);
  for (let redirects = 0; next !== null; redirects++) {
    if (redirects === MOST_REDIRECTS) throw new TransportError('connectionError', 'Too many redirects');
    answer = await transport(next);
    next = redirected(next, answer);
  }
  return answer;
}
