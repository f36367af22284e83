import { Observable } from 'rxjs';
import { WebsocketRequest } from '~/core/src/common/data/models/websocket/websocket_request';
import { WebsocketService } from '~/core/src/common/data/network/services/websocket_service';
import type { RecordKind } from '~/platform/fields';

/** Calls `onMessage` for each message in channels of the broker's stream, until the service is disconnected. */
export function followChannel<R>(
  channels: readonly string[],
  kind: RecordKind<R>,
  onMessage: (message: R) => unknown,
  { result = true } = {},
): WebsocketService<R> {
  const service = new WebsocketService({ callback: (json) => kind.fromJson(json) as R, showLogs: true });
  service.getStream().subscribe(onMessage);
  service.addEvent(new WebsocketRequest({ event: 'subscribe', channels, result }));
  void service.connectWS();
  return service;
}

/** The same as a stream. Each subscription to it has a connection of its own. */
export function newsIn<R>(
  channels: readonly string[],
  kind: RecordKind<R>,
  options?: { result: boolean },
): Observable<R> {
  return new Observable((listener) => {
    const service = followChannel(channels, kind, (message) => listener.next(message), options);
    return () => service.disconnect();
  });
}
