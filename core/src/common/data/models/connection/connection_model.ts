import { lenientInteger } from '~/core/src/common/data/network/network_parser';
import { serverClock } from '~/core/src/common/data/network/server_clock';
import { boolean, dateTime, id, secretText, text, untyped } from '~/platform/fields';
import type { Id } from '~/platform/numbers';
import { record } from '~/platform/record';

/** The number by which the trading cloud knows the partner broker. */
const BRISOL = 2;

/** What binds a session on the trading cloud to an account at the broker. */
export class ConnectionModel extends record('ConnectionModel', {
  connectionId: id('connectionId'),
  sessionId: id('sessionId'),
  connectorId: id('connectorId'),
  userId: id('userId'),
  userLogin: text('userLogin'),
  connectorCode: text('connectorCode'),
  active: boolean('active'),
  account: text('account'),
  host: text('host'),
  port: text('port'),
  login: secretText('login'),
  password: secretText('password'),
  connectionString: text('connectionString'),
  readOnly: boolean('readOnly'),
  creationDate: dateTime('creationDate'),
  updateDate: dateTime('updateDate'),
  status: lenientInteger('status'),
  lastMessage: untyped('lastMessage'),
  expiryDate: dateTime('expiryDate'),
  uptime: text('uptime'),
}) {
  get isBrisol(): boolean {
    return this.connectorId === BRISOL;
  }

  /** Whether the client's accounts can be used over it. */
  get isUsable(): boolean {
    return this.isBrisol && this.expiryDate !== null && this.expiryDate > serverClock.now();
  }
}

interface Binding {
  /** The broker's refresh token. */
  readonly login: string;
  /** The broker's access token. */
  readonly password: string;
  readonly sessionId: Id;
}

export class ConnectionRequest extends record('ConnectionRequest', {
  connectorId: id('connectorId').required(),
  sessionId: id('sessionId').required(),
  login: secretText('login').required(),
  password: secretText('password').required(),
  active: boolean('active').required(),
  connectionString: text('connectionString').required(),
}) {
  static prod(binding: Binding): ConnectionRequest {
    return new ConnectionRequest({ ...binding, connectorId: BRISOL, active: true, connectionString: 'ALL_AGREEMENTS' });
  }

  static dev(binding: Binding): ConnectionRequest {
    return ConnectionRequest.prod(binding).copyWith({ connectionString: 'SANDBOX;ALL_AGREEMENTS' });
  }
}
