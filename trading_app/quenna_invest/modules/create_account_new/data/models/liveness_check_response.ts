import { boolean, integer, text } from '~/platform/fields';
import { record } from '~/platform/record';

export class LivenessCheckResponse extends record('LivenessCheckResponse', {
  livenessCheckSuccess: boolean('livenessCheckSuccess'),
  code: integer('code'),
  message: text('message'),
  /** The face is that of the passport. */
  matchSuccess: boolean('matchSuccess'),
  matchInfoMsg: text('matchInfoMsg'),
}) {}
