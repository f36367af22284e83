import { integer, text, value } from '~/platform/fields';
import { record } from '~/platform/record';

/** A failed call as the screens see it. */
export class CustomHttpError extends record('CustomHttpError', {
  /** 401 when the login is no longer accepted. */
  status: integer('status'),
  /** The server's own, or 6 when no answer has come (`NO_INTERNET_CODE`). */
  code: integer('code'),
  /** The text to show. */
  message: text('message'),
  /** What the server itself says; empty where a refusal has only a code. */
  said: value(''),
}) {}
