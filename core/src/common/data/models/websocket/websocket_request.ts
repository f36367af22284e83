import { boolean, Field, list, text } from '~/platform/fields';
import { record } from '~/platform/record';

/** What a live stream is asked for. */
export class WebsocketRequest extends record('WebsocketRequest', {
  /** "subscribe" or "unsubscribe". */
  event: text('event').required(),
  channels: list('channels', text()).required(),
  result: boolean('result').required(),
  symbols: list('symbols', text()),
  /** Added when the request is sent. */
  apiKey: new Field<string | null>('apiKey', String, undefined, () => '***'),
}) {}
