import { integer, text } from '~/platform/fields';
import { record } from '~/platform/record';

const PAYLOAD = /^[^.]*\.([\w-]+)={0,2}\.[^.]*$/;

function decodePayload(token: string): unknown {
  const payload = PAYLOAD.exec(token)?.[1] ?? '';
  try {
    const bytes = atob(payload.replaceAll('-', '+').replaceAll('_', '/'));
    const utf8 = Uint8Array.from(bytes, (byte) => byte.charCodeAt(0));
    return JSON.parse(new TextDecoder('utf-8', { fatal: true }).decode(utf8));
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
  /** What the cabinet calls the client. */
  clientcode: text('clientcode'),
  /** The numbers of the client's agreements, separated by single spaces. */
  agreements: text('agreements'),
  portfolios: text('portfolios'),
  exp: integer('exp'),
  iat: integer('iat'),
  iss: text('iss'),
  aud: text('aud'),
}) {
  static fromToken(token: string): JwtDecodeModel {
    return JwtDecodeModel.fromJson(decodePayload(token));
  }
}
