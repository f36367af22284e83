import { bodyOf, empty, json, type RoutesFor, type SandboxRequest } from '../backend.ts';
import { clientByToken, issueTokens } from '../credentials.ts';
import { itemBy } from '../lookup.ts';
import { Refusal } from '../refusal.ts';
import type { Client, Connection, Session } from '../world/client.ts';
import { daysAgo, now } from '../world/dates.ts';
import type { World } from '../world/world.ts';

/** The connector of the partner broker. */
const CONNECTOR = 2;
const CONNECTED_AFTER = 1500;

function writeSession(client: Client, { sessionId, at }: Session) {
  return {
    sessionId,
    userId: client.userId,
    userLogin: `+${client.phone}`,
    hwid: null,
    computer: null,
    mode: 'Automatic',
    status: 'Connected',
    statusId: 1,
    timestamp: at,
  };
}

/** Hands out new tokens each time, as the broker renews them on its side. */
export function writeConnection(client: Client, connection: Connection) {
  const { jwt, refreshToken } = issueTokens(client);
  return {
    connectionId: connection.connectionId,
    sessionId: connection.sessionId,
    connectorId: CONNECTOR,
    userId: client.userId,
    userLogin: `+${client.phone}`,
    connectorCode: 'BRISOL',
    active: true,
    account: null,
    host: null,
    port: null,
    login: refreshToken,
    password: jwt,
    connectionString: connection.connectionString,
    readOnly: false,
    creationDate: connection.createdAt,
    updateDate: now(),
    status: 1,
    lastMessage: null,
    expiryDate: daysAgo(-30),
    uptime: null,
  };
}

interface ConnectionRequest {
  readonly sessionId: number;
  /** The access token of the client's cabinet. */
  readonly password: string;
  readonly connectionString: string;
}

export function connectionRoutes(world: World): RoutesFor<Client> {
  const readRequest = (request: SandboxRequest, client: Client) => {
    const { sessionId = 0, password, connectionString = '' } = bodyOf<ConnectionRequest>(request);
    const owner = clientByToken(world, password, 'access');
    const isOther = owner !== client;
    if (owner === null || (isOther && owner.connections.length > 0)) throw new Refusal(3001, 'Sign in again');
    if (owner.accounts.length === 0) throw new Refusal(3002, 'There are no accounts to connect');
    // The client may have another phone number at the partner broker: what is known and held there moves to this client.
    if (isOther) {
      const { clientId, firstName, lastName, identity, checks, requisites } = owner;
      Object.assign(client, { clientId, firstName, lastName, identity, checks, requisites });
      client.agreements.push(...owner.agreements.splice(0));
      client.accounts.push(...owner.accounts.splice(0));
    }
    return { sessionId, connectionString };
  };

  /** The accounts appear once the connection stands. */
  const connect = (client: Client, connection: Connection) =>
    world.later(CONNECTED_AFTER, () => {
      if (!client.connections.includes(connection)) client.connections.push(connection);
      world.announce(client, 'ConnectionConnected', 'connection', connection);
      for (const account of client.accounts) world.announce(client, 'AccountCreated', 'account', account);
    });

  return {
    'GET /cloud/sessions': (_request, client) => json(client.sessions.map((session) => writeSession(client, session))),

    'POST /cloud/sessions': (_request, client) => {
      const session = { sessionId: world.nextId(), at: now() };
      client.sessions.push(session);
      return json(writeSession(client, session));
    },

    'GET /cloud/connections': (_request, client) =>
      json(client.connections.map((connection) => writeConnection(client, connection))),

    'POST /cloud/connections': (request, client) => {
      const connection = { ...readRequest(request, client), connectionId: world.nextId(), createdAt: now() };
      connect(client, connection);
      return json(writeConnection(client, connection));
    },

    'PUT /cloud/connections/:id': (request, client) => {
      const connection = itemBy(client.connections, 'connectionId', request.params.id);
      connection.connectionString = readRequest(request, client).connectionString;
      connect(client, connection);
      return empty();
    },

    'POST /cloud/commands': (_request, client) => {
      world.later(CONNECTED_AFTER, () => world.announce(client, 'UserUpdated', 'user', client));
      return empty();
    },
  };
}
