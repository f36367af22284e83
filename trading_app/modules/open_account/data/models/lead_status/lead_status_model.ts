import { enumOf, integer, text, untyped } from '~/platform/fields';
import { record } from '~/platform/record';
import { wireEnum } from '~/platform/wire_enum';

export const LeadStatus = wireEnum('LeadStatus', {
  newAcc: 'new',
  registered: 'registered',
  accepted: 'accepted',
  verified: 'verified',
  checked: 'checked',
  edoSigned: 'edoSigned',
  documentSigned: 'documentSigned',
  finished: 'finished',
  fail: 'fail',
  info: 'info',
  /** Stands also for every status that the partner broker adds later. */
  unknown: 'unknown',
});
export type LeadStatus = keyof typeof LeadStatus.members;

/** How far the opening of an account at the partner broker has come. */
export class LeadStatusModel extends record('LeadStatusModel', {
  status: enumOf('status', { ...LeadStatus, fromWire: (value) => LeadStatus.fromWire(value) ?? 'unknown' }),
  direction: untyped('direction'),
  uosType: integer('uosType'),
  parameters: untyped('parameters'),
  login: text('login'),
}) {}
