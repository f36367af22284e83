import { Subject } from 'rxjs';
import type { WebsocketRequest } from '~/core/src/common/data/models/websocket/websocket_request';

/** All that were made, the latest last. */
export const services: WebsocketService[] = [];

export const notificationGaps = new Subject<void>();

/** Stands in for the service of the same name: the test says what the broker says. */
export class WebsocketService {
  readonly messages = new Subject<unknown>();
  readonly errors = new Subject<unknown>();
  readonly requests: WebsocketRequest[] = [];
  isOpen = false;
  isDisposed = false;

  constructor(private readonly options: { callback: (json: unknown) => unknown }) {
    services.push(this);
  }

  getStream = () => this.messages;
  addEvent = (request: WebsocketRequest) => void this.requests.push(request);

  async connectWS(): Promise<void> {
    this.isOpen = true;
  }

  disconnect(): void {
    this.isOpen = false;
    this.isDisposed = true;
    this.messages.complete();
  }

  push(...messages: readonly object[]): void {
    for (const message of messages) this.messages.next(this.options.callback(message));
  }
}

export function latestService(): WebsocketService {
  return services.at(-1) as WebsocketService;
}
