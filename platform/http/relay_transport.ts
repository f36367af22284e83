import { TransportError, type TransportProblem, type WireAnswer, type WireRequest } from './transport';

/**
 * A browser's page may neither read every header nor call every host, but the app's own server may: it takes
 * `POST /relay` with a line of JSON (method, url, headers) and the body behind it, and answers with an empty line
 * as soon as it is connected, a line of JSON (status, headers) and the answer's body, all untouched. If there
 * is no answer, the line of JSON holds a `problem` instead.
 */

const LINE_END = 10;

type Head = Pick<WireAnswer, 'status' | 'headers'> | { readonly problem: TransportProblem; readonly message: string };

function envelope({ method, url, headers, body }: WireRequest): Blob {
  return new Blob([`${JSON.stringify({ method, url, headers })}\n`, ...(body === null ? [] : [body])]);
}

function join(chunks: readonly Uint8Array[]): Uint8Array<ArrayBuffer> {
  const joined = new Uint8Array(chunks.reduce((length, chunk) => length + chunk.length, 0));
  let offset = 0;
  for (const chunk of chunks) {
    joined.set(chunk, offset);
    offset += chunk.length;
  }
  return joined;
}

export async function relayTransport(request: WireRequest): Promise<WireAnswer> {
  const aborter = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isConnected = false;
  const wait = (problem: 'connectionTimeout' | 'receiveTimeout', limit: number | null) => {
    clearTimeout(timer);
    if (limit === null) return;
    const end = () => aborter.abort(new TransportError(problem, `No answer within ${limit} ms`));
    timer = setTimeout(end, limit);
  };

  try {
    wait('connectionTimeout', request.connectTimeout);
    const response = await fetch('/relay', { method: 'POST', body: envelope(request), signal: aborter.signal });
    if (!response.ok || response.body === null) throw new Error(`The relay answered ${response.status}`);
    isConnected = true;
    const reader = response.body.getReader();
    const chunks: Uint8Array[] = [];
    for (let next = await reader.read(); !next.done; next = await reader.read()) {
      chunks.push(next.value);
      wait('receiveTimeout', request.receiveTimeout);
    }
    const bytes = join(chunks);
    const headEnd = bytes.indexOf(LINE_END, 1);
    const head = JSON.parse(new TextDecoder().decode(bytes.subarray(1, headEnd))) as Head;
    if ('problem' in head) throw new TransportError(head.problem, head.message);
    return { ...head, body: bytes.slice(headEnd + 1) };
  } catch (error) {
    const reason = aborter.signal.aborted ? aborter.signal.reason : error;
    if (reason instanceof TransportError) throw reason;
    if (isConnected) throw new TransportError('connectionLost', 'The answer broke off', { cause: reason });
    throw new TransportError('connectionError', 'The server cannot be reached', { cause: reason });
  } finally {
    clearTimeout(timer);
  }
}
