import { boolean, integer, text, untyped } from '~/platform/fields';
import { record } from '~/platform/record';

/** Whether the code for a signature was sent. */
export class EdoCodeModel extends record('EdoCodeModel', {
  repeatTime: integer('repeatTime'),
  /** Goes back with the code. */
  sessionId: text('sessionId'),
  success: boolean('success'),
  errorMessage: untyped('errorMessage'),
}) {}
