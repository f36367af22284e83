import { boolean, text } from '~/platform/fields';
import { record } from '~/platform/record';

/** The form that the card-payment gateway wants for a top-up, signed by the partner broker. */
export class BrisolTopUpLink extends record('BrisolTopUpLink', {
  id: text('MNT_ID'),
  transactionId: text('MNT_TRANSACTION_ID'),
  amount: text('MNT_AMOUNT'),
  currencyCode: text('MNT_CURRENCY_CODE'),
  subscriberId: text('MNT_SUBSCRIBER_ID'),
  testMode: text('MNT_TEST_MODE'),
  successUrl: text('MNT_SUCCESS_URL'),
  failUrl: text('MNT_FAIL_URL'),
  returnUrl: text('MNT_RETURN_URL'),
  signature: text('MNT_SIGNATURE'),
  limitIds: text('paymentSystem.limitIds'),
  unitId: text('paymentSystem.unitId'),
  javascriptEnabled: boolean('javascriptEnabled'),
  followup: boolean('followup'),
}) {}
