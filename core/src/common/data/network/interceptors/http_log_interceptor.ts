import {
  type IsSecret,
  isSecretName,
  plainName,
  redact,
  redactUrl,
} from '~/core/src/common/data/network/log_redaction';
import { DateTime } from '~/platform/date_time';
import { composeUrl } from '~/platform/http/address';
import type { HttpAnswer, HttpFailure, HttpRequest, Interceptor } from '~/platform/http/client';

const MOST_ENTRIES = 200;

export interface ReqOptions {
  readonly id: number;
  readonly url: string;
  readonly method: string;
  readonly contentType: string;
  readonly requestTime: DateTime;
  readonly params: unknown;
  readonly data: unknown;
  readonly headers: unknown;
}

export interface ResOptions {
  readonly id: number;
  readonly data: unknown;
  readonly statusCode: number;
  readonly responseTime: DateTime;
  /** Milliseconds since the request. */
  readonly duration: number;
  readonly headers: unknown;
}

export interface ErrOptions {
  readonly id: number;
  readonly message: string;
}

/** One exchange. A failure may come with an answer. */
export interface NetOptions {
  readonly reqOptions: ReqOptions;
  resOptions: ResOptions | null;
  errOptions: ErrOptions | null;
}

/** The latest exchanges of all clients, without their secrets, for support. They stay in memory. */
export class LogPoolManager {
  private static readonly instance = new LogPoolManager();

  static getInstance(): LogPoolManager {
    return LogPoolManager.instance;
  }

  /** By the request's id, oldest first. */
  readonly logMap = new Map<number, NetOptions>();

  /** A request without an answer counts as failed until it has one. */
  static hasFailed({ resOptions, errOptions }: NetOptions): boolean {
    return errOptions !== null || resOptions === null;
  }

  onRequest(reqOptions: ReqOptions): void {
    const [oldest] = this.logMap.keys();
    if (oldest !== undefined && this.logMap.size >= MOST_ENTRIES) this.logMap.delete(oldest);
    this.logMap.set(reqOptions.id, { reqOptions, resOptions: null, errOptions: null });
  }

  clear(): void {
    this.logMap.clear();
  }
}

const ids = new WeakMap<HttpRequest, number>();
let lastId = 0;

/** Names that hold a secret at some addresses only. */
const secretsByPath: readonly (readonly [part: string, name: string])[] = [
  ['/cloud/connections', 'login'],
  // Scans, selfies and contracts.
  ['/files', 'data'],
  ['/liveness-check', 'data'],
  ['/document', 'data'],
  ['/application-agreement', 'data'],
  ['/opening-application', 'data'],
];

function secretsAt(path: string): IsSecret {
  const names = secretsByPath.filter(([part]) => path.includes(part)).map(([, name]) => name);
  return (name) => isSecretName(name) || names.includes(plainName(name));
}

function contentTypeOf({ headers }: HttpRequest): string {
  return Object.entries(headers).find(([name]) => name.toLowerCase() === 'content-type')?.[1] ?? 'null';
}

/** Tells the pool of every exchange, and changes none. What it sees depends on its place among the interceptors. */
export class HttpLogInterceptor implements Interceptor {
  constructor(private readonly pool: LogPoolManager = LogPoolManager.getInstance()) {}

  onRequest(request: HttpRequest): void {
    const id = ++lastId;
    ids.set(request, id);
    const { baseUrl, path, query, method, headers, body } = request;
    const isSecret = secretsAt(path);
    this.pool.onRequest({
      id,
      url: redactUrl(composeUrl(baseUrl, path, query), isSecret),
      method,
      contentType: contentTypeOf(request),
      requestTime: DateTime.now(),
      params: redact(query, isSecret),
      data: redact(body, isSecret),
      headers: redact(headers, isSecret),
    });
  }

  onAnswer({ request, status, headers, data }: HttpAnswer): void {
    const entry = this.entryOf(request);
    if (entry === undefined) return;
    const responseTime = DateTime.now();
    entry.resOptions = {
      id: entry.reqOptions.id,
      // The answer to signing is a token and nothing else.
      data: request.path.includes('/Profiling/sign') ? '***' : redact(data, secretsAt(request.path)),
      statusCode: status,
      responseTime,
      duration: responseTime.millisecondsSinceEpoch - entry.reqOptions.requestTime.millisecondsSinceEpoch,
      headers: redact(headers),
    };
  }

  onError({ kind, message, request, answer }: HttpFailure): void {
    const entry = this.entryOf(request);
    if (entry === undefined) return;
    const status = answer === null ? '' : `status ${answer.status}`;
    entry.errOptions = { id: entry.reqOptions.id, message: [kind, message, status].filter(Boolean).join(': ') };
    if (answer !== null) this.onAnswer(answer);
  }

  /** Undefined once newer requests have taken its place. */
  private entryOf(request: HttpRequest): NetOptions | undefined {
    return this.pool.logMap.get(ids.get(request) ?? 0);
  }
}
