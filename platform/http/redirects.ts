import { type Transport, TransportError, type WireAnswer, type WireRequest } from './transport';

const MOST_REDIRECTS = 5;
const REDIRECTS = new Set([301, 302, 303, 307, 308]);

/** What to ask next; null where the answer leads nowhere. */
function redirected(request: WireRequest, { status, headers }: WireAnswer): WireRequest | null {
  if (!REDIRECTS.has(status) || headers.location === undefined) return null;
  const url = new URL(headers.location, request.url);
  // Keys and tokens stand in headers of any name.
  const isSameHost = url.origin === new URL(request.url).origin;
  return { ...request, url: url.href, headers: isSameHost ? request.headers : {} };
}

/**
 * Sends a request, and goes on to where its answer leads. What is secret stays with the host that was asked. Only reads
 * are redirected: the page to which a gateway leads an order would answer 200, and the order would count as sent.
 */
export async function sendAndFollow(transport: Transport, request: WireRequest): Promise<WireAnswer> {
  let answer = await transport(request);
  let next = request.method === 'GET' ? redirected(request, answer) : null;
  for (let redirects = 0; next !== null; redirects++) {
    if (redirects === MOST_REDIRECTS) throw new TransportError('connectionError', 'Too many redirects');
    answer = await transport(next);
    next = redirected(next, answer);
  }
  return answer;
}
