import { boolean, id, list, readObject, text, untyped } from '~/platform/fields';
import { record } from '~/platform/record';

/** The message of the first error that the partner broker finds in a request, or else of its first remark. */
export function validationMessage(validations: readonly unknown[] | null): string | null {
  const entries = (validations ?? []).map(readObject);
  const message = entries.find(({ isError }) => isError === true)?.message ?? entries[0]?.message ?? null;
  return message === null ? null : text().read(message);
}

/** The answer to each step of an operation at the partner broker. */
export class PrepareModel extends record('PrepareModel', {
  title: text('title'),
  data: untyped('data'),
  validations: list('validations', untyped()),
  errorMessage: untyped('errorMessage'),
  success: boolean('success'),
  formErrors: untyped('formErrors'),
  operationId: id('operationId'),
}) {
  get getErrorMessage(): string | null {
    return this.errorMessage ? text().read(this.errorMessage) : validationMessage(this.validations);
  }
}
