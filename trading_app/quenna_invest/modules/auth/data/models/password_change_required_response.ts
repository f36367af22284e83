import { lenient } from '~/core/src/common/data/network/network_parser';
import { boolean, readObject } from '~/platform/fields';
import { record } from '~/platform/record';

const Answer = record('PasswordChangeRequiredResponse', {
  passwordChangeRequired: lenient(boolean('passwordChangeRequired')),
});

/** Whether a client has to change the password before signing in. */
export class PasswordChangeRequiredResponse extends Answer {
  /** The key comes in two spellings. */
  static override fromJson<R>(this: new (...given: never[]) => R, json: unknown): R {
    const object = readObject(json);
    const either = { passwordChangeRequired: object.PasswordChangeRequired, ...object };
    return Answer.fromJson.call(PasswordChangeRequiredResponse, either) as R;
  }
}
