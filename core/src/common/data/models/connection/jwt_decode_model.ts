import { integer, readObject, text } from '~/platform/fields';
import type { JsonObject } from '~/platform/json';
import { record } from '~/platform/record';

const PAYLOAD = /^[^.]*\.([\w-]+)={0,2}\.[^.]*$/;

/** All claims of a token, whatever they hold. */
export function claimsOf(token: string): JsonObject {
  const payload = PAYLOAD.exec(token)?.[1] ?? '';
  try {
    const bytes = atob(payload.replaceAll('-', '+').replaceAll('_', '/'));
    const utf8 = Uint8Array.from(bytes, (byte) => byte.charCodeAt(0));
    return readObject(JSON.parse(new TextDecoder('utf-8', { fatal: true }).decode(utf8)));
  } catch {
    // Without the cause, which may quote the token.
    throw new TypeError('not a JSON web token');
  }
}

/** The claims in the partner broker's access token. */
export class JwtDecodeModel extends record('JwtDecodeModel', {
  sub: text('sub'),
  ent: text('ent'),
  ein: text('ein'),
  clientid: text('clientid'),
  /** The numbers of the client's agreements, separated by single spaces. */
  agreements: text('agreements'),
  portfolios: text('portfolios'),
  exp: integer('exp'),
  iat: integer('iat'),
  iss: text('iss'),
  aud: text('aud'),
}) {
  static fromToken(token: string): JwtDecodeModel {
    return JwtDecodeModel.fromJson(claimsOf(token));
  }
}
