import { object, text } from '~/platform/fields';
import { record } from '~/platform/record';

/** Asks the partner broker for an operation. */
export class PrepareTestingRequest extends record('PrepareRequest', {
  agreementNumber: text('agreementNumber'),
  /** Depends on the type of operation. */
  data: object('data'),
  operationType: text('operationType').required(),
}) {
  /** Leaves out what is absent. */
  override toJson(): Record<string, unknown> {
    return Object.fromEntries(Object.entries(super.toJson()).filter(([, value]) => value !== null));
  }
}
