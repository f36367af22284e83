import { answer, type Backend, json, type SandboxAnswer, type SandboxRequest } from './backend.ts';
import { remoteConfig } from './remote_config/remote_config.ts';
import { echo, type Stream } from './streams.ts';
import { type Trouble, Troubles } from './trouble.ts';

/** The stand-ins for everything outside the phone, by host name. Its state lives as long as the process. */
export class Sandbox {
  private readonly troubles = new Troubles();
  private readonly backends: Readonly<Record<string, Backend>> = {
    'config.velkor.example': remoteConfig,
    'sandbox.velkor.example': {
      'GET /health': () => json({ status: 'ok' }),
      'POST /trouble': ({ body }) => {
        this.troubles.ask(JSON.parse(body.toString()) as Trouble);
        return json(null);
      },
    },
  };

  private readonly streams: Readonly<Record<string, Stream>> = {
    'wss://sandbox.velkor.example/echo': echo,
  };

  /** Null when no backend has the host. */
  async send(request: Omit<SandboxRequest, 'params'>): Promise<SandboxAnswer | null> {
    const backend = this.backends[request.url.host];
    if (backend === undefined) return null;
    const { origin, pathname } = request.url;
    return this.troubles.strike(`${request.method} ${origin}${pathname}`, () => answer(backend, request));
  }

  /** Undefined when there is no such stream. */
  streamAt(url: string): Stream | undefined {
    return this.streams[url];
  }
}
