import { dateTime, id, integer, text } from '~/platform/fields';
import { record } from '~/platform/record';

/** A session of the user on the trading cloud. */
export class SessionModel extends record('SessionModel', {
  sessionId: id('sessionId'),
  userId: id('userId'),
  userLogin: text('userLogin'),
  hwid: text('hwid'),
  computer: text('computer'),
  mode: text('mode'),
  status: text('status'),
  statusId: integer('statusId'),
  timestamp: dateTime('timestamp'),
}) {}

export class SessionRequest extends record('SessionRequest', {
  userId: id('userId').required(),
  mode: text('mode').required(),
  status: text('status').required(),
}) {}
