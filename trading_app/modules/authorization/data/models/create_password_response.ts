import { id, secretText } from '~/platform/fields';
import { record } from '~/platform/record';

/** The client whom a new password has created, or given back their account. */
export class CreatePasswordResponse extends record('CreatePasswordResponse', {
  userId: id('userId'),
  apiKey: secretText('apiKey'),
}) {}
