import { dateTime, text } from '~/platform/fields';
import { record } from '~/platform/record';

/** What a sign-on and every renewal of it return. */
export class Token extends record('Token', {
  /** The access token. */
  jwt: text('jwt'),
  refreshToken: text('refreshToken'),
  refreshExpiresAt: dateTime('refreshExpiresAt'),
}) {
  /** Does not even tell whether there are tokens. */
  override toString(): string {
    return `Token(jwt: ***REDACTED***, refreshToken: ***REDACTED***, refreshExpiresAt: ${this.refreshExpiresAt})`;
  }
}
