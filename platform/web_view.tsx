import { registerPlugin } from '@capacitor/core';
import { useEffect, useEffectEvent, useRef } from 'react';
import { decodeJson } from './json';
import { openOutside } from './open_outside';

/** On the phone `platform/android/WebViewPlugin.java`. Capacitor has a "WebView" of its own. */
export interface WebViewPlugin {
  open(given: {
    id: string;
    url: string;
    html?: string | undefined;
    script?: string | undefined;
    usesCamera: boolean;
  }): Promise<void>;
  /** Goes on to an address that the page asked for. */
  follow(given: { id: string; url: string }): Promise<void>;
  /** In pixels of the app's page. */
  place(given: Place & { id: string }): Promise<void>;
  close(given: { id: string }): Promise<void>;
  /** As in the header of a request. */
  cookies(given: { url: string }): Promise<{ cookies?: string }>;
  forget(): Promise<void>;
  addListener(name: 'event', listener: (event: WebViewEvent) => void): Promise<{ remove(): Promise<void> }>;
}

interface Place {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
  readonly isShown: boolean;
}

export interface WebViewEvent {
  readonly id: string;
  readonly kind: 'asked' | 'started' | 'failed' | 'called' | 'offered' | 'logged';
  /** The address, what the page's script says, an `OfferedFile` as JSON, or a line of the console. */
  readonly text: string;
}

/** A file that a page offers for download. */
export interface OfferedFile {
  readonly url: string;
  readonly type: string;
  /** As the phone would save it. */
  readonly name: string;
}

const plugin = registerPlugin<WebViewPlugin>('OutsidePages', {
  web: async () => (await import('./browser_web_view')).browserWebView,
});

/** The cookies that pages have stored for an address, as in the header of a request. Empty without any. */
export async function cookiesFor(url: string): Promise<string> {
  return (await plugin.cookies({ url })).cookies ?? '';
}

/** Forgets what pages have stored on the phone, such as who signed in there. */
export function forgetPages(): Promise<void> {
  return plugin.forget();
}

let opened = 0;

/**
 * Where the phone shows the web view. It lies above the app's own page, so it has to be hidden while something there,
 * such as a sheet, covers its middle. The shield against early taps does not hide a web view that is shown. But a
 * hidden one waits until the shield has gone, since the app's page may still be moving.
 */
function placeOf(element: Element, wasShown: boolean): Place {
  const { x, y, width, height } = element.getBoundingClientRect();
  const over = document.elementsFromPoint(x + width / 2, y + height / 2);
  const top = over.find((layer) => !(wasShown && layer.hasAttribute('data-shield')));
  return { x, y, width, height, isShown: element.contains(top ?? null) };
}

interface WebViewProps {
  url: string;
  /** The page itself, where the app brings it along. It then counts as coming from `url`. */
  html?: string;
  /** Runs in every page once it has loaded. */
  script?: string;
  /** Whether the page may film. */
  usesCamera?: boolean;
  /** Asked before every further page. False keeps the present one. */
  mayOpen?: (address: string) => boolean;
  onStarted?: (address: string) => void;
  /** A page did not load. */
  onFailed?: () => void;
  onOffered?: (file: OfferedFile) => void;
  /** What pages write to their console, as in "[ERROR] It failed". It may hold secrets. */
  onLogged?: (line: string) => void;
  /** What pages may call, as in `app.call(JSON.stringify(['onSuccess', token]))`. */
  handlers?: Readonly<Record<string, (...given: unknown[]) => void>>;
}

/** Shows pages from elsewhere in the room that its parent gives it. */
export function WebView({
  url,
  html,
  script,
  usesCamera = false,
  mayOpen,
  onStarted,
  onFailed,
  onOffered,
  onLogged,
  handlers = {},
}: WebViewProps) {
  const room = useRef<HTMLDivElement>(null);
  const react = useEffectEvent(({ id, kind, text }: WebViewEvent) => {
    if (kind === 'started') onStarted?.(text);
    if (kind === 'failed') onFailed?.();
    if (kind === 'offered') onOffered?.(JSON.parse(text) as OfferedFile);
    if (kind === 'logged') onLogged?.(text);
    if (kind === 'called') {
      const [name, ...given] = decodeJson(text) as [string, ...unknown[]];
      handlers[name]?.(...given);
    }
    if (kind === 'asked' && (mayOpen?.(text) ?? true)) {
      // `tel:` and `mailto:` open in other apps.
      void (/^https?:/i.test(text) ? plugin.follow({ id, url: text }) : openOutside(text));
    }
  });

  useEffect(() => {
    const element = room.current as HTMLDivElement;
    const id = `web-view-${++opened}`;
    element.id = id;

    let placed: Place | null = null;
    let frame = 0;
    const follow = () => {
      const place = placeOf(element, placed?.isShown ?? false);
      if (JSON.stringify(place) !== JSON.stringify(placed)) void plugin.place({ id, ...place });
      placed = place;
      frame = requestAnimationFrame(follow);
    };
    const open = async () => {
      const listener = await plugin.addListener('event', (event) => event.id === id && react(event));
      await plugin.open({ id, url, html, script, usesCamera });
      follow();
      return listener;
    };

    const opening = open();
    return () => {
      void opening.then((listener) => {
        cancelAnimationFrame(frame);
        void listener.remove();
        void plugin.close({ id });
      });
    };
  }, [url, html, script, usesCamera]);

  return <div ref={room} style={{ width: '100%', height: '100%' }} />;
}
