import type { RecordKind } from '~/platform/fields';
import type { HttpAnswer, HttpClient, HttpRequest } from '~/platform/http/client';

export type Call = Partial<HttpRequest> & Pick<HttpRequest, 'path'>;

/**
 * The calls of one backend. Every operation names its request and how the answer is read; it catches nothing.
 */
export abstract class ApiService {
  constructor(protected readonly http: HttpClient) {}

  protected async record<R>(kind: RecordKind<R>, call: Call): Promise<R> {
    const { data } = await this.http.send(call);
    return kind.fromJson(data) as R;
  }

  /** Null where the backend has nothing. */
  protected async optionalRecord<R>(kind: RecordKind<R>, call: Call): Promise<R | null> {
    const { data } = await this.http.send(call);
    return data === null || data === '' ? null : (kind.fromJson(data) as R);
  }

  protected async records<R>(kind: RecordKind<R>, call: Call): Promise<readonly R[]> {
    return (await this.page(kind, call)).data;
  }

  /** The records with the answer that they came in, for `toPaginatedList`. */
  protected async page<R>(kind: RecordKind<R>, call: Call): Promise<HttpAnswer<readonly R[]>> {
    const answer = await this.http.send(call);
    return { ...answer, data: readRecords(kind, answer) };
  }

  protected async bytes(call: Call): Promise<Uint8Array<ArrayBuffer>> {
    const { data } = await this.http.send({ ...call, answerAs: 'bytes' });
    return data as Uint8Array<ArrayBuffer>;
  }

  protected async nothing(call: Call): Promise<void> {
    await this.http.send({ ...call, answerAs: 'ignored' });
  }
}

export function readRecords<R>(kind: RecordKind<R>, { data }: HttpAnswer): readonly R[] {
  if (!Array.isArray(data)) throw new TypeError(`expected a list of ${kind.name}`);
  return data.map((item) => kind.fromJson(item) as R);
}
