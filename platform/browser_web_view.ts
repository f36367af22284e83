import { WebPlugin } from '@capacitor/core';
import emptyPage from './browser_frame.htm?url';
import { type HttpAnswer, HttpClient } from './http/client';
import type { OfferedFile, WebViewEvent, WebViewPlugin } from './web_view';

/** Every status counts as a success: a server's error page is shown like any other. */
const http = new HttpClient({ followRedirects: false, isSuccess: () => true });

/** Is added to every page, and reports what a phone's web view notices by itself. */
const observer = `<script>
  {
    const tell = (message) => parent.postMessage(message, '*');
    window.app = { call: (text) => tell({ kind: 'called', text }) };
    for (const [method, level] of Object.entries({ log: 'LOG', warn: 'WARNING', error: 'ERROR' })) {
      const write = console[method];
      console[method] = (...given) => {
        write(...given);
        tell({ kind: 'logged', text: '[' + level + '] ' + given.join(' ') });
      };
    }
    addEventListener('error', ({ message }) => tell({ kind: 'logged', text: '[ERROR] ' + message }));
    addEventListener('click', (event) => {
      const link = event.target.closest('a[href]');
      if (link === null || event.defaultPrevented) return;
      event.preventDefault();
      tell({ kind: 'asked', text: link.href });
    });
    addEventListener('submit', (event) => {
      event.preventDefault();
      tell({ kind: 'sent', text: event.target.action, form: String(new URLSearchParams(new FormData(event.target))) });
    });
  }
</script>`;

/** Puts external scripts into the page, whose frame cannot fetch them. One that does not load is left out. */
async function withScripts(html: string): Promise<string> {
  let page = html;
  for (const [tag, url = ''] of html.matchAll(/<script src="(https:[^"]+)"><\/script>/g)) {
    const answer = await http.send({ path: url, answerAs: 'text' }).catch(() => null);
    page = page.replace(tag, () => `<script>${answer?.data ?? ''}</script>`);
  }
  return page;
}

interface Said {
  readonly kind: 'called' | 'asked' | 'sent' | 'logged';
  readonly text: string;
  readonly form?: string;
}

interface OpenView {
  readonly frame: HTMLIFrameElement;
  readonly script: string | undefined;
  readonly listen: (event: MessageEvent<Said>) => void;
}

/**
 * Fetches pages through the app's own server, like all requests, and shows them in frames that can reach neither the
 * app nor what it stores.
 */
class BrowserWebView extends WebPlugin implements WebViewPlugin {
  private readonly views = new Map<string, OpenView>();
  /** The latest cookie of every origin. */
  private readonly stored = new Map<string, string>();

  async open({ id, url, html, script }: Parameters<WebViewPlugin['open']>[0]): Promise<void> {
    const frame = document.createElement('iframe');
    frame.setAttribute('sandbox', 'allow-scripts allow-forms');
    frame.title = new URL(url).hostname;
    const background = html === undefined ? 'white' : 'none';
    frame.style.cssText = `display: block; width: 100%; height: 100%; border: 0; background: ${background}`;
    const listen = ({ source, data }: MessageEvent<Said>) => {
      if (source !== frame.contentWindow) return;
      if (data.kind === 'sent') void this.load(id, data.text, data.form);
      else this.tell({ id, kind: data.kind, text: data.text });
    };
    addEventListener('message', listen);
    document.getElementById(id)?.append(frame);
    this.views.set(id, { frame, script, listen });
    void (html === undefined ? this.load(id, url) : this.show(id, url, html));
  }

  follow({ id, url }: { id: string; url: string }): Promise<void> {
    return this.load(id, url);
  }

  /** Has nothing to do: the frame is inside the element that it is shown in. */
  async place(): Promise<void> {}

  async close({ id }: { id: string }): Promise<void> {
    const view = this.views.get(id);
    if (view === undefined) return;
    removeEventListener('message', view.listen);
    view.frame.remove();
    this.views.delete(id);
  }

  async cookies({ url }: { url: string }) {
    return { cookies: this.stored.get(new URL(url).origin) ?? '' };
  }

  /** There is nothing else to forget: sandboxed frames cannot store anything. */
  async forget(): Promise<void> {
    this.stored.clear();
  }

  private tell(event: WebViewEvent): void {
    this.notifyListeners('event', event);
  }

  private async load(id: string, url: string, form?: string): Promise<void> {
    this.tell({ id, kind: 'started', text: url });
    try {
      const { status, headers, data } = await this.fetch(url, form);
      const next = status >= 300 && status < 400 && headers.location;
      if (next) this.tell({ id, kind: 'asked', text: new URL(next, url).href });
      else if (headers['content-disposition']?.startsWith('attachment')) this.offer(id, url, headers['content-type']);
      else await this.show(id, url, data as string);
    } catch {
      this.tell({ id, kind: 'failed', text: url });
    }
  }

  private async fetch(url: string, form?: string): Promise<HttpAnswer> {
    const { origin } = new URL(url);
    const answer = await http.send({
      ...(form !== undefined && { method: 'POST', body: form }),
      path: url,
      headers: { 'Content-Type': 'application/x-www-form-urlencoded', Cookie: this.stored.get(origin) ?? null },
      answerAs: 'text',
    });
    const [cookie] = answer.headers['set-cookie']?.split(';') ?? [];
    if (cookie !== undefined) this.stored.set(origin, cookie);
    return answer;
  }

  private offer(id: string, url: string, type = ''): void {
    const file: OfferedFile = { url, type, name: '' };
    this.tell({ id, kind: 'offered', text: JSON.stringify(file) });
  }

  private async show(id: string, url: string, html: string): Promise<void> {
    const view = this.views.get(id);
    if (view === undefined) return;
    const base = document.createElement('base');
    base.href = url;
    const script =
      view.script === undefined ? '' : `<script>addEventListener('load', () => { ${view.script} })</script>`;
    const page = `<!doctype html>${base.outerHTML}${observer}${await withScripts(html)}${script}`;
    view.frame.onload = () => {
      view.frame.onload = null;
      view.frame.contentWindow?.postMessage(page, '*');
    };
    view.frame.src = emptyPage;
  }
}

/** One instance for all calls: Capacitor asks for the plugin again for each call made before it has loaded. */
export const browserWebView = new BrowserWebView();
