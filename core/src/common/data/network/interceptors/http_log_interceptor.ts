import { LogPoolManager, type NetOptions } from '~/core/src/common/data/network/log_pool_manager';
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
  // Elsewhere a code names a country or an error.
  ['/sign/multiple', 'code'],
  ['/email-confirmation', 'code'],
  ['/email-verify', 'code'],
  ['/actions/register', 'code'],
  ['/actions/sign', 'code'],
  ['/reviewDocuments/sign', 'code'],
];

function secretsAt(path: string): IsSecret {
  const names = secretsByPath.filter(([part]) => path.includes(part)).map(([, name]) => name);
  return (name) => isSecretName(name) || names.includes(plainName(name));
}

function contentTypeOf({ headers }: HttpRequest): string {
  return Object.entries(headers).find(([name]) => name.toLowerCase() === 'content-type')?.[1] ?? 'null';
}

/** Adds every exchange to the pool, without what later interceptors change in the request. */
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
      // An answer that is a bare text is, nearly always, the token that signs something.
      data: request.answerAs === 'text' && typeof data === 'string' ? '***' : redact(data, secretsAt(request.path)),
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
