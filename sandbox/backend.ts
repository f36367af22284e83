import { Refusal } from './refusal.ts';
import { refusalText } from './refusal_texts.ts';

/** A request as a stand-in gets it. */
export interface SandboxRequest {
  readonly method: string;
  readonly url: URL;
  /** Names in lower case. */
  readonly headers: Readonly<Record<string, string>>;
  readonly body: Buffer;
  /** The values of the path's `:names`. */
  readonly params: Readonly<Record<string, string>>;
}

export interface SandboxAnswer {
  readonly status: number;
  readonly headers: Readonly<Record<string, string>>;
  readonly body: Buffer;
}

type Answer = SandboxAnswer | Promise<SandboxAnswer>;

/** Paths with their method, as in `{ 'GET /cloud/orders/:id': … }`. The first that fits answers. */
export type Backend = Readonly<Record<string, (request: SandboxRequest) => Answer>>;

/** Routes whose handlers are also told who asks, such as a client who has signed in. */
export type RoutesFor<Who> = Readonly<Record<string, (request: SandboxRequest, who: Who) => Answer>>;

export function json(data: unknown, { status = 200, headers = {} } = {}): SandboxAnswer {
  const body = Buffer.from(JSON.stringify(data));
  return { status, headers: { 'content-type': 'application/json', ...headers }, body };
}

export function empty(status = 204): SandboxAnswer {
  return { status, headers: {}, body: Buffer.alloc(0) };
}

export function bodyOf<Shape>({ body }: SandboxRequest): Partial<Shape> {
  return body.length === 0 ? {} : (JSON.parse(body.toString()) as Partial<Shape>);
}

/** A body that holds a form, with its files. */
export function formOf({ headers, body }: SandboxRequest): Promise<FormData> {
  return new Response(new Uint8Array(body), { headers: { 'content-type': headers['content-type'] ?? '' } }).formData();
}

/** Answers with status 401 to everyone whom `recognise` does not know. */
export function guarded<Who>(recognise: (request: SandboxRequest) => Who | null, routes: RoutesFor<Who>): Backend {
  const guard = (handler: RoutesFor<Who>[string]) => (request: SandboxRequest) => {
    const who = recognise(request);
    if (who === null) throw new Refusal(401, 'Sign in first', { status: 401 });
    return handler(request, who);
  };
  return Object.fromEntries(Object.entries(routes).map(([route, handler]) => [route, guard(handler)]));
}

function matchPath(pattern: string, path: string): Record<string, string> | null {
  const wanted = pattern.split('/');
  const given = path.split('/');
  if (wanted.length !== given.length) return null;
  const params: Record<string, string> = {};
  for (const [index, part] of wanted.entries()) {
    const actual = given[index] as string;
    if (part.startsWith(':')) params[part.slice(1)] = decodeURIComponent(actual);
    else if (part !== actual) return null;
  }
  return params;
}

async function route(backend: Backend, request: Omit<SandboxRequest, 'params'>): Promise<SandboxAnswer> {
  for (const [name, handler] of Object.entries(backend)) {
    const [method, pattern = ''] = name.split(' ');
    const params = method === request.method ? matchPath(pattern, request.url.pathname) : null;
    if (params !== null) return handler({ ...request, params });
  }
  throw new Refusal(404, `No such endpoint: ${request.method} ${request.url.pathname}`, { status: 404 });
}

/** Turns a `Refusal` into an answer with its text in the language of `listener`. */
export async function answer(
  backend: Backend,
  request: Omit<SandboxRequest, 'params'>,
  listener: { readonly culture: string },
): Promise<SandboxAnswer> {
  try {
    return await route(backend, request);
  } catch (problem) {
    if (!(problem instanceof Refusal)) throw problem;
    const { status, code, type: responseType } = problem;
    const message = refusalText(listener.culture, problem.message);
    return json({ status, code, message, responseType }, { status });
  }
}
