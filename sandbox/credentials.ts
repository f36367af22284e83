import { createHmac } from 'node:crypto';
import type { SandboxRequest } from './backend.ts';
import type { Client } from './world/client.ts';
import type { World } from './world/world.ts';

/** In seconds. */
const ACCESS_LASTS = 15 * 60;
const REFRESH_LASTS = 30 * 24 * 60 * 60;

/** The key is the same in every run, so that a phone stays signed in when the sandbox restarts. */
function signature(text: string): string {
  return createHmac('sha256', 'sandbox').update(text).digest('base64url');
}

const encode = (value: object) => Buffer.from(JSON.stringify(value)).toString('base64url');

/** The client's code in the cabinet. */
export const clientCodeOf = ({ clientId }: Client) => `V${clientId}`;

export function apiKeyOf({ userId }: Client): string {
  return signature(`api key of ${userId}`);
}

/** The client whose API key a request to the home broker carries. */
export function clientByApiKey(world: World, key: string | undefined): Client | null {
  return world.clients.find((client) => apiKeyOf(client) === key) ?? null;
}

function token(client: Client, use: 'access' | 'refresh', seconds: number): string {
  const issued = Math.floor(Date.now() / 1000);
  const content = `${encode({ alg: 'HS256', typ: 'JWT' })}.${encode({
    sub: String(client.userId),
    ent: use,
    clientid: String(client.clientId),
    ...(client.clientId !== null && { clientcode: clientCodeOf(client) }),
    agreements: client.agreements.map(({ number }) => number).join(' '),
    portfolios: client.accounts.map(({ code }) => code).join(' '),
    exp: issued + seconds,
    iat: issued,
    iss: 'sandbox',
    aud: 'SingleSignOn',
  })}`;
  return `${content}.${signature(content)}`;
}

export function issueTokens(client: Client) {
  return {
    jwt: token(client, 'access', ACCESS_LASTS),
    refreshToken: token(client, 'refresh', REFRESH_LASTS),
    refreshExpiresAt: new Date(Date.now() + REFRESH_LASTS * 1000).toISOString(),
  };
}

/** Null for a token that was not issued here, was issued for something else, or has expired. */
export function clientByToken(world: World, text: string | undefined, use: 'access' | 'refresh'): Client | null {
  const [head, payload = '', signed] = (text ?? '').split('.');
  if (signature(`${head}.${payload}`) !== signed) return null;
  const claims = JSON.parse(Buffer.from(payload, 'base64url').toString()) as { sub: string; ent: string; exp: number };
  if (claims.ent !== use || claims.exp * 1000 <= Date.now()) return null;
  return world.clients.find(({ userId }) => String(userId) === claims.sub) ?? null;
}

/** The client whose bearer token a request carries. */
export function clientByBearer(world: World, { headers }: SandboxRequest): Client | null {
  return clientByToken(world, headers.authorization?.replace(/^Bearer /, ''), 'access');
}
