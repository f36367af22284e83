import { bodyOf, json, type RoutesFor } from '../backend.ts';
import { itemBy } from '../lookup.ts';
import type { Payments } from '../payments.ts';
import { Refusal } from '../refusal.ts';
import type { Client } from '../world/client.ts';
import type { OperationKind } from './operation_kind.ts';

const LEAST = 100;
const MOST = 600_000;

interface TopUpRequest {
  readonly paymentMethod: string;
  readonly account: string;
  readonly amount: string;
}

const paymentMethods = [
  { code: 'sbp', title: 'СБП', description: null, comission: 0.004, minAmount: LEAST, maxAmount: MOST, hidden: false },
  { code: 'card', title: 'Card', description: null, comission: 0.02, minAmount: LEAST, maxAmount: MOST, hidden: false },
];

/** A top-up that clients pay on the page of the card gateway. */
export const moneyInput = (payments: Payments): OperationKind<TopUpRequest> => ({
  prepare: () => ({ paymentMethods }),

  execute(_world, client, { account: code, amount = '' }) {
    if (!isAccepted(amount)) throw new Refusal(6002, 'The amount is not valid');
    const account = itemBy(client.accounts, 'code', code);
    const order = payments.open(client, account, Number(amount), account.currency);
    const leadTo = (end: string) => `https://app.velkor.example/payment?success=${end}`;
    return {
      name: { ru: 'Пополнение счёта', en: 'Top-up', hy: 'Հաշվի համալրում' },
      data: { success: true },
      documents: [],
      sign() {},
      paymentForm: {
        MNT_ID: '10448',
        MNT_TRANSACTION_ID: String(order),
        MNT_AMOUNT: `${amount}.00`,
        MNT_CURRENCY_CODE: account.currency,
        MNT_SUBSCRIBER_ID: String(client.clientId),
        MNT_TEST_MODE: '0',
        MNT_SUCCESS_URL: leadTo('true'),
        MNT_FAIL_URL: leadTo('false'),
        MNT_RETURN_URL: leadTo('false'),
        MNT_SIGNATURE: `signature of ${order}`,
        'paymentSystem.limitIds': '12299232',
        'paymentSystem.unitId': '12299232',
        javascriptEnabled: true,
        followup: true,
      },
    };
  },
});

const isAccepted = (amount: string) => Number(amount) >= LEAST && Number(amount) <= MOST;

export const moneyInputRoutes: RoutesFor<Client> = {
  'PUT /client/v1.0/validation/check-money-input': (request, client) => {
    const { agreementNumber, account, amount = '' } = bodyOf<TopUpRequest & { agreementNumber: string }>(request);
    itemBy(client.agreements, 'number', agreementNumber);
    itemBy(client.accounts, 'code', account);
    return json({ success: isAccepted(amount) });
  },
};
