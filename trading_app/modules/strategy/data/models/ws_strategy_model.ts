import { dateTime, id, integer, one, text } from '~/platform/fields';
import { record } from '~/platform/record';

export class WsStrategyParameters extends record('WsStrategyParameters', { autofollow: text('autofollow') }) {}

/** What the broker does for the client: starts or ends the following of a strategy, or places an order. */
export class WsStrategyCommand extends record('WsStrategyCommand', {
  commandId: id('commandId'),
  accountId: id('accountId'),
  account: text('account'),
  userId: id('userId'),
  userLogin: text('userLogin'),
  strategyId: id('strategyId'),
  type: text('type'),
  typeId: integer('typeId'),
  parameters: one('parameters', WsStrategyParameters),
  /** Why it failed. */
  message: text('message'),
  /** "Progress", "Completed" or "Error". */
  status: text('status'),
  statusId: integer('statusId'),
  commandDate: dateTime('commandDate'),
  timestamp: dateTime('timestamp'),
}) {}

/** A message of the channel "CommandStatusChanged". */
export class WsStrategyModel extends record('WsStrategyModel', {
  command: one('command', WsStrategyCommand),
  channel: text('channel'),
}) {}
