import { id, secretText } from '~/platform/fields';
import { record } from '~/platform/record';

/** Answers the registration of a client who has chosen a password. */
export class CreatePasswordResponse extends record('CreatePasswordResponse', {
  userId: id('userId'),
  apiKey: secretText('apiKey'),
}) {}
