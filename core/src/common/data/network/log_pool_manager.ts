import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import type { DateTime } from '~/platform/date_time';
import { SensitiveLogRedactor } from './sensitive_log_redactor';

const MOST_ENTRIES = 200;

interface ReqOptions {
  readonly id: number;
  readonly url: string;
  readonly method: string;
  readonly contentType: string;
  readonly requestTime: DateTime;
  readonly params: unknown;
  readonly data: unknown;
  readonly headers: unknown;
}

interface ResOptions {
  readonly id: number;
  readonly data: unknown;
  readonly statusCode: number;
  readonly responseTime: DateTime;
  /** Milliseconds since the request. */
  readonly duration: number;
  readonly headers: unknown;
}

interface ErrOptions {
  readonly id: number;
  readonly message: string;
}

/** One exchange. A failure may come with an answer. */
export interface NetOptions {
  readonly reqOptions: ReqOptions;
  resOptions: ResOptions | null;
  errOptions: ErrOptions | null;
}

/** What every `HttpLogInterceptor` has seen last, without secrets, for support. It stays in memory until sign-out. */
export class LogPoolManager {
  private static readonly instance = new LogPoolManager();

  static getInstance(): LogPoolManager {
    return LogPoolManager.instance;
  }

  /** By the request's id, oldest first. */
  readonly logMap = new Map<number, NetOptions>();

  constructor() {
    SessionEnd.stream.subscribe(() => this.clear());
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

/** A request without an answer counts as failed until it has one. */
export function hasFailed({ resOptions, errOptions }: NetOptions): boolean {
  return errOptions !== null || resOptions === null;
}

/** An exchange to be read in the app, without private data. */
export function describeExchange({ reqOptions, resOptions, errOptions }: NetOptions): unknown {
  const url = SensitiveLogRedactor.redactUrl(reqOptions.url);
  return SensitiveLogRedactor.redactValue({
    request: { ...reqOptions, url, requestTime: reqOptions.requestTime.toIso() },
    ...(resOptions && { response: { ...resOptions, responseTime: resOptions.responseTime.toIso() } }),
    ...(errOptions && { error: errOptions }),
  });
}
