import { text } from '~/platform/fields';
import { record } from '~/platform/record';

/** Any message of a live stream, for flows that only wait for one of a certain channel. */
export class WebsocketModel extends record('WebsocketModel', { channel: text('channel') }) {}
