/** What a stand-in sees of a request, and what it answers. */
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

type Handler = (request: SandboxRequest) => SandboxAnswer | Promise<SandboxAnswer>;

/** Paths with their method, as in `{ 'GET /cloud/orders/:id': … }`. */
export type Backend = Readonly<Record<string, Handler>>;

export function json(data: unknown, { status = 200, headers = {} } = {}): SandboxAnswer {
  const body = Buffer.from(JSON.stringify(data));
  return { status, headers: { 'content-type': 'application/json', ...headers }, body };
}

export function empty(status = 204): SandboxAnswer {
  return { status, headers: {}, body: Buffer.alloc(0) };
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

export async function answer(backend: Backend, request: Omit<SandboxRequest, 'params'>): Promise<SandboxAnswer> {
  for (const [route, handler] of Object.entries(backend)) {
    const [method, pattern = ''] = route.split(' ');
    const params = method === request.method ? matchPath(pattern, request.url.pathname) : null;
    if (params !== null) return handler({ ...request, params });
  }
  return json({ message: `No such endpoint: ${request.method} ${request.url.pathname}` }, { status: 404 });
}
