import { boolean, list, text } from '~/platform/fields';
import { record } from '~/platform/record';

export class RegisterLoginResponse extends record('RegisterLoginResponse', {
  passwordAccepted: boolean('passwordAccepted'),
  /** What is wrong with the password. */
  warning: text('warning'),
  /** How to make a stronger one. */
  suggestions: list('suggestions', text()).or([]),
}) {}
