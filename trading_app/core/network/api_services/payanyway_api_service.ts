import { ApiService } from '~/core/src/common/data/network/api_service';
import type { HttpAnswer } from '~/platform/http/client';

const fields = [
  'MNT_ID',
  'MNT_TRANSACTION_ID',
  'MNT_AMOUNT',
  'MNT_CURRENCY_CODE',
  'MNT_SUBSCRIBER_ID',
  'MNT_TEST_MODE',
  'MNT_SUCCESS_URL',
  'MNT_FAIL_URL',
  'MNT_RETURN_URL',
  'MNT_SIGNATURE',
  'paymentSystem.limitIds',
  'paymentSystem.unitId',
  'javascriptEnabled',
  'followup',
] as const;

/** The card-payment gateway. */
export class PayanywayApiService extends ApiService {
  /** The answer's "location" is the page where the client pays. */
  topUpPay(form: Readonly<Record<(typeof fields)[number], string>>): Promise<HttpAnswer> {
    const body = new FormData();
    for (const field of fields) body.set(field, form[field]);
    return this.send({ method: 'POST', path: '/assistant.htm', body });
  }
}
