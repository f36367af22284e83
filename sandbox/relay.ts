import type { IncomingMessage, ServerResponse } from 'node:http';
import type { Duplex } from 'node:stream';
import type { Plugin, PreviewServer, ViteDevServer } from 'vite';
import { WebSocketServer } from 'ws';
import { escaped, htmlPage } from './html_page.ts';
import { text, textIn } from './languages.ts';
import { Sandbox } from './sandbox.ts';
import { DroppedConnection } from './trouble.ts';

async function readBody(request: IncomingMessage): Promise<Buffer> {
  const chunks: Buffer[] = [];
  for await (const chunk of request) chunks.push(chunk as Buffer);
  return Buffer.concat(chunks);
}

/**
 * Carries a page's request on to the backend that it names: a line of JSON (method, url, headers), then the body.
 * Answers at once with an empty line, then with a line of JSON (status, headers) and the body. Where no backend has
 * the host, that line holds a `problem` instead.
 */
async function relay(sandbox: Sandbox, request: IncomingMessage, response: ServerResponse): Promise<void> {
  const envelope = await readBody(request);
  const headEnd = envelope.indexOf('\n');
  const { method, url, headers } = JSON.parse(envelope.subarray(0, headEnd).toString()) as {
    method: string;
    url: string;
    headers: Record<string, string>;
  };
  response.writeHead(200, { 'content-type': 'application/octet-stream', 'cache-control': 'no-store' });
  response.write('\n');
  const answer = await sandbox.send({
    method,
    url: new URL(url),
    headers: Object.fromEntries(Object.entries(headers).map(([name, value]) => [name.toLowerCase(), value])),
    body: envelope.subarray(headEnd + 1),
  });
  if (answer === null) {
    response.end(`${JSON.stringify({ problem: 'connectionError', message: `Unknown host in ${url}` })}\n`);
    return;
  }
  const head = { status: answer.status, headers: { date: new Date().toUTCString(), ...answer.headers } };
  response.write(`${JSON.stringify(head)}\n`);
  response.end(answer.body);
}

/** Lets the app's own server, in development and in preview, stand in for all its backends. */
export function sandboxPlugin(): Plugin {
  const sandbox = new Sandbox();
  const sockets = new WebSocketServer({ noServer: true });
  const serve = ({ middlewares, httpServer }: Pick<ViteDevServer | PreviewServer, 'middlewares' | 'httpServer'>) => {
    middlewares.use('/relay', (request, response) => {
      relay(sandbox, request, response).catch((problem) => {
        if (!(problem instanceof DroppedConnection)) console.error(problem);
        response.destroy();
      });
    });
    // Stands in for the pages that the app leaves to the phone's browser.
    middlewares.use('/outside', ({ url = '', headers: { 'accept-language': language = '' } }, response) => {
      const address = new URL(url, 'http://localhost').searchParams.get('address') ?? '';
      const { status, headers, body } = htmlPage(
        textIn(language, text('Вне приложения', 'Outside the app', 'Հավելվածից դուրս')),
        `<p>${textIn(language, text('На телефоне здесь откроется', 'On a phone, this opens here:', 'Հեռախոսում այստեղ կբացվի՝'))} ${escaped(address)}</p>`,
      );
      response.writeHead(status, headers).end(body);
    });
    httpServer?.on('upgrade', (request: IncomingMessage, socket: Duplex, head: Buffer) => {
      const { pathname, searchParams } = new URL(request.url ?? '', 'http://localhost');
      if (pathname !== '/relay') return;
      const stream = sandbox.streamAt(searchParams.get('url') ?? '');
      if (stream === undefined) socket.destroy();
      else sockets.handleUpgrade(request, socket, head, stream);
    });
  };
  return {
    name: 'sandbox',
    configureServer: serve,
    configurePreviewServer: serve,
  };
}
