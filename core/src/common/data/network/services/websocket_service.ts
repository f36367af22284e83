import { concat, defer, type Observable, Subject } from 'rxjs';
import type { BrokerEnv } from '~/core/src/common/config/enums/broker_env';
import { SecureTransportPolicy } from '~/core/src/common/config/secure_transport_policy';
import { WebsocketRequest } from '~/core/src/common/data/models/websocket/websocket_request';
import { CoreRemoteConfig } from '~/core/src/common/data/remote_config/core_remote_config';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { CoreSecureStorage } from '~/core/src/common/data/storage/core_secure_storage';
import { developerLog } from '~/platform/developer_log';
import { decodeJson, encodeJson } from '~/platform/json';
import { longReturns } from '~/platform/lifecycle';
import { sl } from '~/platform/locator';
import { openSocket } from '~/platform/socket';
import { WebsocketLogStore } from './websocket_log_store';

const RECONNECT_DELAY = 3000;

type WebSocketUrlType = 'notification' | 'market';

const addressKeys: Readonly<Record<WebSocketUrlType, Readonly<Record<BrokerEnv, string>>>> = {
  notification: {
    dev: 'devWebsocketUrl',
    test: 'testWebsocketUrl',
    stage: 'stageWebsocketUrl',
    prod: 'prodWebsocketUrl',
  },
  market: {
    dev: 'devWebSocketMarketUrl',
    test: 'testWebsocketMarketUrl',
    stage: 'stageWebsocketMarketUrl',
    prod: 'prodWebsocketMarketUrl',
  },
};

interface WebsocketOptions<T> {
  /** Reads a decoded message; without it messages arrive as decoded JSON. */
  readonly callback?: (json: unknown) => T;
  /** Shows every message to the developer. */
  readonly showLogs?: boolean;
  readonly type?: WebSocketUrlType;
}

const gaps = new Subject<void>();
/** Emits when notifications arrive again after a dropped connection. Those sent meanwhile were missed. */
export const notificationGaps: Observable<void> = gaps;

/** Completes when the socket can be used. A failure is taken from "close", which follows "error" and has a code. */
function opened(socket: WebSocket): Promise<void> {
  return new Promise((resolve, reject) => {
    socket.onopen = () => resolve();
    socket.onclose = ({ code }) => reject(new Error(`closed with ${code}`));
  });
}

/**
 * One live connection and its last subscription, which both come back after a drop. Each state holder has its own;
 * it is used once: to resume after `disconnect`, make a new one.
 */
export class WebsocketService<T = unknown> {
  /** A connection is wanted. */
  isStarted = false;
  /** It was disconnected, for good. */
  isDisposed = false;

  private readonly storage = sl(CoreAppStorage);
  private readonly secureStorage = sl(CoreSecureStorage);
  private readonly remoteConfig = sl(CoreRemoteConfig);

  /** Messages that came before anyone listened; null once someone does. */
  private early: T[] | null = [];
  private readonly messages = new Subject<T>();
  private readonly failures = new Subject<unknown>();

  /** What went wrong with each message that could not be read; the stream goes on without it. */
  readonly errors: Observable<unknown> = this.failures;

  /** The latest attempt to connect; null until the next one begins. */
  private attempt: Promise<void> | null = null;
  private socket: WebSocket | null = null;
  /** The socket that the latest attempt waits for. */
  private opening: WebSocket | null = null;
  /** Grows with each attempt to connect, and with `disconnect`. Events of an earlier attempt's socket are stale. */
  private generation = 0;
  private reconnectTimer: ReturnType<typeof setTimeout> | undefined;
  /** Messages may have been missed since the last connection. */
  private hasGap = false;
  private apiKey: string | null = null;
  private channels: readonly string[] = [];
  private lastRequest: WebsocketRequest | null = null;
  /** A connection that has died while the phone slept may never close by itself. */
  private readonly returns = longReturns.subscribe((mayBeCut) => {
    if (!this.isStarted || !mayBeCut) return;
    this.hasGap = true;
    this.attempt = this.connect();
  });

  constructor(private readonly options: WebsocketOptions<T> = {}) {}

  /** The messages, those that came before there was a listener first. It ends with `disconnect`. */
  getStream(): Observable<T> {
    return defer(() => {
      const early = this.early ?? [];
      this.early = null;
      return concat(early, this.messages);
    });
  }

  /**
   * Connects at once where there is no connection. Completes after that attempt, whether it succeeds or not; further ones
   * follow by themselves, unless no acceptable address is configured.
   */
  async connectWS(): Promise<void> {
    if (this.isDisposed) return;
    this.isStarted = true;
    this.attempt ??= this.connect();
    let awaited: Promise<void> | null = null;
    // A newer attempt may take the place of one that hangs.
    while (awaited !== this.attempt) {
      awaited = this.attempt;
      await awaited;
    }
  }

  /** Sends a request, or keeps a subscription until there is a connection. */
  addEvent(request: WebsocketRequest): void {
    if (this.isDisposed) return;
    this.lastRequest = request.event === 'unsubscribe' ? null : request;
    this.channels = request.channels;
    this.send(request);
  }

  disconnect(): void {
    if (this.isDisposed) return;
    this.isStarted = false;
    this.isDisposed = true;
    this.returns.unsubscribe();
    this.generation++;
    clearTimeout(this.reconnectTimer);
    this.send(new WebsocketRequest({ event: 'unsubscribe', channels: this.channels, result: false }));
    this.opening?.close();
    this.socket?.close();
    this.socket = null;
    this.trace('disconnect');
    this.messages.complete();
    this.failures.complete();
  }

  /** The empty text where no acceptable address is configured. */
  url(env: BrokerEnv): string {
    const configured = this.remoteConfig.getString(addressKeys[this.type][env]);
    return SecureTransportPolicy.requireWss(SecureTransportPolicy.upgradeToWss(configured)) ?? '';
  }

  private get type(): WebSocketUrlType {
    return this.options.type ?? 'notification';
  }

  private async connect(): Promise<void> {
    clearTimeout(this.reconnectTimer);
    // One that hangs, as on a network that the phone has left, would hold up all streams for minutes: meanwhile the
    // browser opens no other to the same server.
    this.opening?.close();
    const generation = ++this.generation;
    const isCurrent = () => generation === this.generation;
    try {
      const env = await this.storage.getBrokerEnv();
      this.apiKey = await this.secureStorage.getApiKey();
      if (!isCurrent()) return;
      const url = this.url(env);
      if (url === '') {
        developerLog('Rejected insecure or empty WebSocket URL', { name: 'WebSocket' });
        this.trace(`connect rejected env=${env}: empty or insecure url`);
        return;
      }
      this.trace(`connect env=${env} ${url}`);
      const socket = openSocket(url);
      this.opening = socket;
      await opened(socket);
      this.opening = null;
      this.trace('connected');
      // Not earlier: it may still have been alive, and the end of an order would be missed (race).
      this.socket?.close();
      this.socket = socket;
      socket.onmessage = ({ data }) => this.socket === socket && this.receive(data);
      socket.onclose = ({ code, wasClean }) => {
        if (!isCurrent()) return;
        this.trace(wasClean ? 'closed' : `error ${code}`);
        this.socket = null;
        this.reconnect();
      };
      if (this.lastRequest !== null) this.send(this.lastRequest);
      if (this.hasGap && this.type === 'notification') gaps.next();
      this.hasGap = false;
    } catch (error) {
      developerLog(`WebSocket connection failed: ${error}`, { name: 'WebSocket', error });
      this.trace(`connect error ${error}`);
      if (isCurrent()) this.reconnect();
    }
  }

  private reconnect(): void {
    this.hasGap = true;
    this.attempt = null;
    this.reconnectTimer = setTimeout(() => {
      this.attempt = this.connect();
    }, RECONNECT_DELAY);
  }

  private receive(data: unknown): void {
    const text = String(data);
    const masked = this.trace(`in ${text}`);
    if (this.options.showLogs) developerLog(masked, { name: 'ws log' });
    let message: T;
    try {
      const json = decodeJson(text);
      message = this.options.callback ? this.options.callback(json) : (json as T);
    } catch (error) {
      this.trace(`parse error ${error}`);
      this.failures.next(error);
      return;
    }
    if (this.early === null) this.messages.next(message);
    else this.early.push(message);
  }

  private send(request: WebsocketRequest): void {
    if (this.socket === null) return;
    if (this.apiKey === null) {
      this.trace('out skipped: no api key');
      return;
    }
    const message = encodeJson({ ...request.toJson(), apiKey: this.apiKey });
    this.trace(`out ${message}`);
    this.socket.send(message);
  }

  /** Answers with the text as it may be shown. */
  private trace(text: string): string {
    return WebsocketLogStore.instance.add(this.type, text);
  }
}
