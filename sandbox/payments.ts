import { type Backend, bodyOf, json } from './backend.ts';
import type { Account } from './world/accounts.ts';
import type { Client } from './world/client.ts';
import { topUp } from './world/money.ts';
import type { World } from './world/world.ts';

/** A client cannot really pay here, so the money simply arrives. */
const ARRIVES_AFTER = 4000;

interface Payment {
  readonly client: Client;
  readonly account: Account;
  readonly amount: number;
  readonly currency: string;
}

/** Top-ups that were ordered, until the money arrives. */
export class Payments {
  private readonly waiting = new Map<number, Payment>();
  private readonly world: World;

  constructor(world: World) {
    this.world = world;
  }

  open(client: Client, account: Account, amount: number, currency: string): number {
    const order = this.world.nextId();
    this.waiting.set(order, { client, account, amount, currency });
    return order;
  }

  pay(order: number): void {
    const payment = this.waiting.get(order);
    this.waiting.delete(order);
    if (payment === undefined) return;
    const { client, account, amount, currency } = payment;
    this.world.later(ARRIVES_AFTER, () => topUp(this.world, client, account, amount, currency));
  }
}

interface WalletRequest {
  readonly EDP_REC_ACCOUNT: string;
  readonly EDP_BILL_NO: string;
  readonly EDP_AMOUNT: string;
  readonly EDP_DESCRIPTION: string;
}

/** The wallet, which is asked for the data of a payment and then opened with them. */
export const wallet = (payments: Payments): Backend => ({
  'POST /api/MerchantPayment/GetPayment': (request) => {
    const { EDP_BILL_NO, EDP_REC_ACCOUNT, EDP_AMOUNT, EDP_DESCRIPTION } = bodyOf<WalletRequest>(request);
    payments.pay(Number(EDP_BILL_NO));
    const Result = {
      EDP_REC_ACCOUNT: Number(EDP_REC_ACCOUNT),
      EDP_REC_NAME: 'Velkor Invest',
      EDP_DESCRIPTION,
      EDP_BILL_NO,
      EDP_AMOUNT: Number(EDP_AMOUNT),
    };
    return json({ Result, OpCode: 0, OpDesc: 'OK' });
  },
});

/** The card-payment gateway, which leads on to its payment page. */
export const cardGateway: Backend = {
  'POST /assistant.htm': () => ({
    status: 302,
    headers: { location: 'https://www.payanyway.example/pay' },
    body: Buffer.alloc(0),
  }),
};
