import { id, text } from '~/platform/fields';
import { record } from '~/platform/record';

/** An author of strategies. */
export class AuthorModel extends record('AuthorModel', {
  userId: id('userId'),
  firstName: text('firstName'),
  lastName: text('lastName'),
  fullName: text('fullName'),
  avatar: text('avatar'),
  comments: text('comments'),
}) {}
