import { boolean, id, text } from '~/platform/fields';
import { record } from '~/platform/record';

/** A file that the cabinet keeps for the client. */
export class ClientFileResponse extends record('ClientFileResponse', {
  clientFileId: id('clientFileId'),
  isDeleted: boolean('isDeleted'),
  updatedAt: text('updatedAt'),
  signed: boolean('signed'),
  fileTypeId: text('fileTypeId'),
  clientId: id('clientId'),
  fileName: text('fileName'),
  /** Base64. */
  data: text('data'),
  extension: text('extension'),
  description: text('description'),
  documentDate: text('documentDate'),
}) {}
