import { boolean, dateTime, id, list, one, text, untyped } from '~/platform/fields';
import { record } from '~/platform/record';

/** The result of an operation. */
export class OperationDataModel extends record('OperationDataModel', {
  /** The client passed the test. */
  success: boolean('success'),
  categoryName: text('categoryName'),
  investorType: text('investorType'),
}) {}

export class OperationDocumentModel extends record('OperationDocumentModel', {
  id: id('id'),
  title: text('title'),
  /** HTML. */
  body: text('body'),
  hash: text('hash'),
  operationId: id('operationId'),
  signedAt: untyped('signedAt'),
  signed: boolean('signed'),
  url: text('url'),
}) {}

/** An operation at the partner broker, with the documents to sign. */
export class OperationTestingModel extends record('OperationTestingModel', {
  id: id('id'),
  date: dateTime('date'),
  cid: text('cid'),
  name: text('name'),
  type: text('type'),
  data: one('data', OperationDataModel),
  sync: text('sync'),
  refuseReason: untyped('refuseReason'),
  agreementNumber: text('agreementNumber'),
  documents: list('documents', OperationDocumentModel),
  files: list('files', untyped()),
  expiredAt: dateTime('expiredAt'),
  signed: boolean('signed'),
  signedAt: untyped('signedAt'),
  status: text('status'),
}) {}
