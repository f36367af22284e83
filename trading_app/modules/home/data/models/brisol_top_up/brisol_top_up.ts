import { boolean, integer, list, real, text, untyped } from '~/platform/fields';
import { record } from '~/platform/record';

/** A way to pay money in, as the partner broker offers it. */
export class BrisolPaymentMethodModel extends record('BrisolPaymentMethodModel', {
  code: text('code'),
  title: text('title'),
  description: untyped('description'),
  /** A fraction: 0.01 is one percent. */
  comission: real('comission'),
  minAmount: integer('minAmount'),
  maxAmount: integer('maxAmount'),
  hidden: boolean('hidden'),
}) {}

/** What a prepared top-up holds. */
export class DataTopUpModel extends record('DataTopUpModel', {
  paymentMethods: list('paymentMethods', BrisolPaymentMethodModel).or([]),
}) {}
