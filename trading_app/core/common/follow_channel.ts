import { WebsocketRequest } from '~/core/src/common/data/models/websocket/websocket_request';
import { WebsocketService } from '~/core/src/common/data/network/services/websocket_service';
import type { RecordKind } from '~/platform/fields';

/** Calls `onMessage` for each message in channels of the broker's stream, until the service is disconnected. */
export function followChannel<R>(
  channel: string | readonly string[],
  kind: RecordKind<R>,
  onMessage: (message: R) => unknown,
  { result = true } = {},
): WebsocketService<R> {
  const service = new WebsocketService({ callback: (json) => kind.fromJson(json) as R, showLogs: true });
  service.getStream().subscribe(onMessage);
  service.addEvent(new WebsocketRequest({ event: 'subscribe', channels: [channel].flat(), result }));
  void service.connectWS();
  return service;
}
