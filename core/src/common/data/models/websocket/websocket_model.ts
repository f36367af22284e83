import { text } from '~/platform/fields';
import { record } from '~/platform/record';

/** All that tells one message of a live stream from another, for flows that only wait for one. */
export class WebsocketModel extends record('WebsocketModel', { channel: text('channel') }) {}
