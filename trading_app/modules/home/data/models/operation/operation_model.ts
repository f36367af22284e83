import { dateTime, list, object, text, untyped } from '~/platform/fields';
import { record } from '~/platform/record';

/** An entry in the partner broker's history of a client's operations. */
export class OperationModel extends record('OperationModel', {
  status: text('status'),
  /** For the client to read. */
  statusName: text('statusName'),
  icon: text('icon'),
  data: object('data'),
  documents: list('documents', untyped()),
  files: list('files', untyped()),
  refuseReason: untyped('refuseReason'),
  type: text('type'),
  id: text('id'),
  date: dateTime('date'),
  title: text('title'),
  subType: text('subType'),
}) {}
