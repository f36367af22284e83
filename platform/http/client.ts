import type { Written } from '../fields';
import { decodeJson, encodeJson } from '../json';
import { checkPath, composeUrl, type Query } from './address';
import { sendAndFollow } from './redirects';
import { platformTransport, type Transport, TransportError, type TransportProblem, type WireAnswer } from './transport';

export type FailureKind =
  | TransportProblem
  | 'sendTimeout'
  | 'badResponse'
  | 'cancel'
  /** Nothing was sent, since the address has no host. */
  | 'noAddress'
  | 'unknown';

/** A request on its way through the interceptors, which may change it. */
export interface HttpRequest {
  method: 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';
  baseUrl: string;
  path: string;
  query: Query;
  /** A header without a value is not sent. */
  headers: Record<string, string | null>;
  /**
   * A `FormData` goes out as multipart, a text as it is, anything else as JSON; null sends nothing. Interceptors see
   * the JSON of a record.
   */
  body: unknown;
  /** With 'ignored', a success does not fail because its body cannot be read. */
  answerAs: 'json' | 'text' | 'bytes' | 'ignored';
  /** In milliseconds. */
  receiveTimeout: number;
  /** Flags for the interceptors; never sent. */
  extra: Readonly<Record<string, unknown>>;
}

export interface HttpAnswer<T = unknown> {
  readonly request: HttpRequest;
  readonly status: number;
  /** Names in lower case. */
  readonly headers: Readonly<Record<string, string>>;
  /** As it came. */
  readonly body: Uint8Array<ArrayBuffer>;
  readonly data: T;
}

/** Whether a gateway has answered for the server behind it, as in "error code: 524". A server's own 503 comes as JSON. */
export function isOfGateway({ status, data }: HttpAnswer): boolean {
  const isText = typeof data === 'string' && data !== '';
  return [502, 504].includes(status) || status >= 520 || (status === 503 && isText);
}

export class HttpFailure extends Error {
  override readonly name = 'HttpFailure';

  constructor(
    readonly kind: FailureKind,
    message: string,
    readonly request: HttpRequest,
    /** The answer that arrived, with its decoded body. */
    readonly answer: HttpAnswer | null = null,
    options?: ErrorOptions,
  ) {
    super(message, options);
  }

  /** The answer was lost: the server may have done what it was asked, and a retry could do it twice. */
  get isUnanswered(): boolean {
    // A success fails only if its body was cut off, or is a firewall's page. A gateway has lost the server's answer.
    const isLost = this.answer !== null && (this.answer.status < 300 || isOfGateway(this.answer));
    return ['receiveTimeout', 'connectionLost', 'tooLarge'].includes(this.kind) || isLost;
  }
}

/** Steps for every request of a client. Those for answers and errors, too, run in the order of the client's list. */
export interface Interceptor {
  onRequest?(request: HttpRequest): void | Promise<void>;
  onAnswer?(answer: HttpAnswer): void | Promise<void>;
  /** Returns nothing to pass the failure on, or an answer to end the call well, or throws another failure. */
  // biome-ignore lint/suspicious/noConfusingVoidType: most steps only look
  onError?(failure: HttpFailure): HttpAnswer | void | Promise<HttpAnswer | void>;
}

export interface ClientOptions {
  readonly baseUrl?: string;
  /** In milliseconds. */
  readonly connectTimeout?: number;
  readonly receiveTimeout?: number;
  readonly followRedirects?: boolean;
  readonly isSuccess?: (status: number) => boolean;
  readonly interceptors?: readonly Interceptor[];
  readonly transport?: Transport;
}

/** The default time-out, in milliseconds. Without one, a lost answer leaves the client waiting for ever. */
const PATIENCE = 15_000;

export type HttpCall = Partial<HttpRequest> & Pick<HttpRequest, 'path'>;

function isJson(contentType = ''): boolean {
  const type = (contentType.split(';')[0] ?? '').trim().toLowerCase();
  return type === 'application/json' || type === 'text/json' || type.endsWith('+json');
}

/** Undefined where it is malformed JSON. */
function decodeBody({ headers, body }: WireAnswer, answerAs: HttpRequest['answerAs']): unknown {
  if (answerAs === 'bytes') return body;
  const text = new TextDecoder().decode(body);
  if (answerAs === 'text' || !isJson(headers['content-type'])) return text;
  if (text === '') return null;
  try {
    return decodeJson(text);
  } catch {
    return undefined;
  }
}

function isRecord(body: unknown): body is Written {
  return typeof body === 'object' && body !== null && 'toJson' in body;
}

/** Also set without a body: Android would otherwise send the type of a form. */
function typeOfBody({ method = 'GET', body }: HttpCall): Record<string, string> {
  if (method === 'GET') return {};
  return { 'Content-Type': body instanceof FormData ? 'multipart/form-data' : 'application/json' };
}

async function encodeBody(body: unknown): Promise<{ bytes: Uint8Array<ArrayBuffer> | null; multipartType?: string }> {
  if (body === null) return { bytes: null };
  if (!(body instanceof FormData)) {
    return { bytes: new TextEncoder().encode(typeof body === 'string' ? body : encodeJson(body)) };
  }
  const multipart = new Response(body);
  const multipartType = multipart.headers.get('content-type') as string;
  return { bytes: new Uint8Array(await multipart.arrayBuffer()), multipartType };
}

export class HttpClient {
  constructor(private readonly options: ClientOptions = {}) {}

  async send(call: HttpCall): Promise<HttpAnswer> {
    // Outside the `try`: a caller's mistake is thrown as it is, not as an `HttpFailure`.
    checkPath(call.path);
    const interceptors = this.options.interceptors ?? [];
    const request: HttpRequest = {
      method: 'GET',
      baseUrl: this.options.baseUrl ?? '',
      query: {},
      answerAs: 'json',
      receiveTimeout: this.options.receiveTimeout ?? PATIENCE,
      extra: {},
      ...call,
      headers: { ...typeOfBody(call), ...call.headers },
      body: isRecord(call.body) ? call.body.toJson() : (call.body ?? null),
    };
    try {
      for (const interceptor of interceptors) await interceptor.onRequest?.(request);
      const answer = await this.exchange(request);
      for (const interceptor of interceptors) await interceptor.onAnswer?.(answer);
      return answer;
    } catch (error) {
      let failure = toFailure(error, request);
      for (const interceptor of interceptors) {
        try {
          const answer = await interceptor.onError?.(failure);
          if (answer !== undefined) return answer;
        } catch (next) {
          failure = toFailure(next, request);
        }
      }
      throw failure;
    }
  }

  private async exchange(request: HttpRequest): Promise<HttpAnswer> {
    const { connectTimeout = PATIENCE, followRedirects = true } = this.options;
    const { method, receiveTimeout } = request;
    const url = composeUrl(request.baseUrl, request.path, request.query);
    if (!/^https?:\/\/./.test(url)) throw new HttpFailure('noAddress', 'The address has no host', request);
    const { bytes, multipartType } = await encodeBody(request.body);
    const headers = Object.fromEntries(
      Object.entries({ ...request.headers, ...(multipartType && { 'Content-Type': multipartType }) }).filter(
        (header): header is [string, string] => header[1] !== null,
      ),
    );
    const transport = this.options.transport ?? platformTransport;
    const sent = { method, url, headers, body: bytes, connectTimeout, receiveTimeout };
    const wire = await (followRedirects ? sendAndFollow(transport, sent) : transport(sent));
    const { isSuccess = (status) => status >= 200 && status < 300 } = this.options;
    const isGood = isSuccess(wire.status);
    // A refusal gives its reason in JSON, also where a text was asked for.
    const data = decodeBody(wire, !isGood && request.answerAs === 'text' ? 'json' : request.answerAs);
    const answer = { request, ...wire, data: data ?? null };
    const isReadable = data !== undefined || request.answerAs === 'ignored';
    if (isGood && isReadable) return answer;
    const problem = isReadable ? `The server answered ${wire.status}` : 'The server answered with malformed JSON';
    throw new HttpFailure('badResponse', problem, request, answer);
  }
}

function toFailure(error: unknown, request: HttpRequest): HttpFailure {
  if (error instanceof HttpFailure) return error;
  const kind = error instanceof TransportError ? error.problem : 'unknown';
  const message = error instanceof Error ? error.message : String(error);
  return new HttpFailure(kind, message, request, null, { cause: error });
}
