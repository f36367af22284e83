import { type Transport, TransportError, type WireAnswer, type WireRequest } from './transport';

const MOST_REDIRECTS = 5;
const REDIRECTS = new Set([301, 302, 303, 307, 308]);

/** The request that follows a redirect; null where the answer is none. */
function redirected(request: WireRequest, { status, headers }: WireAnswer): WireRequest | null {
  if (!REDIRECTS.has(status) || headers.location === undefined) return null;
  const url = new URL(headers.location, request.url);
  // Another host gets no headers: any of them may hold a key or a token.
  const isSameHost = url.origin === new URL(request.url).origin;
  return { ...request, url: url.href, headers: isSameHost ? request.headers : {} };
}

/**
 * Sends a request, and follows redirects only for a GET. A gateway may redirect an order to a page that answers 200,
 * and the order would count as placed.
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
