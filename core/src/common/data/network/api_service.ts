import { SessionEnd } from '~/core/src/common/data/storage/session_end';
import { type Field, list, type RecordKind, type Written } from '~/platform/fields';
import { type HttpAnswer, type HttpCall, type HttpClient, HttpFailure } from '~/platform/http/client';
import { PaginatedHttpResponseX, type PaginatedList } from './pagination';

/** Whether an HTML page came with a good status, as from a firewall or a proxy in the backend's place. */
function isPage({ status, headers, body }: HttpAnswer): boolean {
  const isHtml = status < 300 && /^text\/html/i.test(headers['content-type'] ?? '');
  return isHtml && /^\s*</.test(new TextDecoder().decode(body));
}

/**
 * The calls of one backend. Every operation names its request and how the answer is read; it catches nothing.
 */
export abstract class ApiService {
  constructor(private readonly http: HttpClient) {}

  /**
   * All calls pass here. Refuses a stale answer, which comes after its client has signed out, and an HTML page:
   * "Request rejected" would count as a success or as a token, or open as a report.
   */
  protected async send(call: HttpCall): Promise<HttpAnswer> {
    const answer = await SessionEnd.guard(this.http.send(call));
    if (isPage(answer)) throw new HttpFailure('badResponse', 'A page came for an answer', answer.request, answer);
    return answer;
  }

  protected async record<R>(kind: RecordKind<R>, call: HttpCall): Promise<R> {
    const { data } = await this.send(call);
    return kind.fromJson(data) as R;
  }

  /** Null where the backend has nothing. */
  protected async optionalRecord<R>(kind: RecordKind<R>, call: HttpCall): Promise<R | null> {
    const { data } = await this.send(call);
    return data === null || data === '' ? null : (kind.fromJson(data) as R);
  }

  protected async records<R extends Written>(kind: RecordKind<R>, call: HttpCall): Promise<readonly R[]> {
    const { data } = await this.send(call);
    return list(null, kind).required().read(data);
  }

  /** `page` and `pageSize` are those that the call asks for, each backend by names of its own. */
  protected async page<R extends Written>(
    kind: RecordKind<R>,
    call: HttpCall,
    { page, pageSize }: { page: number; pageSize: number },
  ): Promise<PaginatedList<R>> {
    const answer = await this.send(call);
    const data = list(null, kind).required().read(answer.data);
    return PaginatedHttpResponseX.toPaginatedList({ ...answer, data }, page, pageSize);
  }

  /** For an answer that is no record: `boolean().required()` reads a bare truth value. */
  protected async value<T>(field: Field<T, boolean>, call: HttpCall): Promise<T> {
    const { data } = await this.send(call);
    return field.read(data);
  }

  protected async bytes(call: HttpCall): Promise<Uint8Array<ArrayBuffer>> {
    const { data } = await this.send({ ...call, answerAs: 'bytes' });
    return data as Uint8Array<ArrayBuffer>;
  }

  protected async nothing(call: HttpCall): Promise<void> {
    await this.send({ ...call, answerAs: 'ignored' });
  }
}
