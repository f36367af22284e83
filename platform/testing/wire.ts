import { HttpClient, HttpFailure, type HttpRequest } from '~/platform/http/client';
import { type Transport, TransportError, type TransportProblem, type WireRequest } from '~/platform/http/transport';
import { encodeJson } from '~/platform/json';

/** A form as its entries, everything else as it stands. */
async function bodyText({ headers, body }: WireRequest): Promise<string> {
  if (body === null) return '';
  const type = headers['Content-Type'] ?? '';
  if (!type.startsWith('multipart/')) return ` ${new TextDecoder().decode(body)}`;
  const form = await new Response(body, { headers: { 'content-type': type } }).formData();
  return [...form].map(([name, value]) => ` ${name}=${value instanceof File ? value.name : value}`).join('');
}

/** Takes the place of the network: it keeps what is sent, and answers as the test says. */
export class FakeWire {
  readonly sent: WireRequest[] = [];

  /** What answers carry beside their type. */
  headers: Readonly<Record<string, string>> = {};

  /** One for each request, as in '200 {"id":1}', or the problem that it ends in. The last one repeats. */
  answers: readonly (string | TransportProblem)[];

  constructor(...answers: readonly (string | TransportProblem)[]) {
    this.answers = answers;
  }

  readonly transport: Transport = async (request) => {
    const answer = this.answers[Math.min(this.sent.length, this.answers.length - 1)] ?? '204 ';
    this.sent.push(request);
    const status = Number.parseInt(answer, 10);
    if (Number.isNaN(status)) throw new TransportError(answer as TransportProblem, answer);
    const body = new TextEncoder().encode(answer.slice(4));
    return { status, headers: { 'content-type': 'application/json; charset=utf-8', ...this.headers }, body };
  };

  /** What was sent, as in 'POST https://api.example/orders {"lots":1}'. */
  lines(): Promise<string[]> {
    return Promise.all(this.sent.map(async (request) => `${request.method} ${request.url}${await bodyText(request)}`));
  }
}

/** "nothing", "bytes", "answer", "X", "X[]" or "page of X" for records; a text as it is, all else as JSON. */
function kindOf(result: unknown): string {
  if (result === undefined) return 'nothing';
  if (typeof result === 'string') return result;
  if (result instanceof Uint8Array) return 'bytes';
  if (Array.isArray(result)) return `${kindOf(result[0])}[]`;
  if (typeof result !== 'object' || result === null) return JSON.stringify(result);
  if (result.constructor !== Object) return result.constructor.name;
  if ('items' in result && Array.isArray(result.items)) return `page of ${kindOf(result.items[0])}`;
  return 'data' in result && 'headers' in result ? 'answer' : JSON.stringify(result);
}

type ServiceKind<Api> = new (http: HttpClient) => Api;

/** An API service that works like the app's own, but over the given wire. */
export function serviceOver<Api>({ transport }: FakeWire, Service: ServiceKind<Api>): Api {
  return new Service(new HttpClient({ baseUrl: 'https://api.example', transport }));
}

/** Calls one operation of an API service: what it sent, and the kind of what it made of the answer. */
export async function operate<Api>(
  Service: ServiceKind<Api>,
  json: string,
  call: (api: Api) => Promise<unknown>,
): Promise<{ requests: string[]; result: string }> {
  const wire = new FakeWire(`200 ${json}`);
  const result = await call(serviceOver(wire, Service));
  const requests = (await wire.lines()).map((line) => line.replace('https://api.example', ''));
  return { requests, result: kindOf(result) };
}

const request = { path: '/' } as HttpRequest;

/** What a call ends in when the backend refuses. */
export function refusal(data: unknown, status = 400): HttpFailure {
  const body = new TextEncoder().encode(encodeJson(data));
  return new HttpFailure('badResponse', 'refused', request, { request, status, headers: {}, body, data });
}
