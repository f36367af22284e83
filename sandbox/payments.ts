import qrcode from 'qrcode-generator';
import { type Backend, bodyOf, formOf, json, type SandboxAnswer } from './backend.ts';
import { htmlPage, leadTo } from './html_page.ts';
import { text, textIn } from './languages.ts';
import { itemBy } from './lookup.ts';
import type { Account } from './world/accounts.ts';
import type { Client } from './world/client.ts';
import { topUp } from './world/money.ts';
import { money } from './world/notices.ts';
import type { World } from './world/world.ts';

/** Where the payment page leads back to (`cardReturnUrl` in the app's settings). */
const RETURN_URL = 'https://app.velkor.example/payment?success=true';

const ARRIVES_AFTER = 4000;

interface Payment {
  readonly client: Client;
  readonly account: Account;
  readonly amount: number;
  readonly currency: string;
}

/** Top-ups that clients have ordered, but not paid yet. */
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

  /** Undefined once it is paid. */
  find(order: number): Payment | undefined {
    return this.waiting.get(order);
  }

  pay(order: number): void {
    const payment = this.waiting.get(order);
    this.waiting.delete(order);
    if (payment === undefined) return;
    const { amount, currency } = payment;
    // While the broker is slow (`Lag`), the payment may hold a copy of the client: a top-up to that would be lost.
    const client = itemBy(this.world.clients, 'userId', payment.client.userId);
    const account = itemBy(client.accounts, 'accountId', payment.account.accountId);
    this.world.later(ARRIVES_AFTER, () => topUp(this.world, client, account, amount, currency));
  }
}

interface WalletRequest {
  readonly EDP_REC_ACCOUNT: string;
  readonly EDP_BILL_NO: string;
  readonly EDP_AMOUNT: string;
  readonly EDP_DESCRIPTION: string;
}

/** The wallet. The app asks it for the data of a payment, and then opens the wallet's own app with them. */
export const wallet = (payments: Payments): Backend => ({
  'POST /api/MerchantPayment/GetPayment': (request) => {
    const { EDP_BILL_NO, EDP_REC_ACCOUNT, EDP_AMOUNT, EDP_DESCRIPTION } = bodyOf<WalletRequest>(request);
    // The wallet's app does not exist, so the money arrives without it.
    payments.pay(Number(EDP_BILL_NO));
    const code = qrcode(0, 'M');
    code.addData(`tambloapp://payment?title=${EDP_BILL_NO}&amount=${EDP_AMOUNT}`);
    code.make();
    const Result = {
      EDP_REC_ACCOUNT: Number(EDP_REC_ACCOUNT),
      EDP_REC_NAME: 'Velkor Invest',
      EDP_DESCRIPTION,
      EDP_BILL_NO,
      EDP_AMOUNT: Number(EDP_AMOUNT),
      EDP_QR: code.createDataURL(8, 0),
    };
    return json({ Result, OpCode: 0, OpDesc: 'OK' });
  },
});

function cardPage({ client, amount, currency }: Payment, order: string, isWrong = false): SandboxAnswer {
  const say = (ru: string, en: string, hy: string) => textIn(client.culture, text(ru, en, hy));
  return htmlPage(
    `${money(amount, currency)}`,
    `<p>${say('На ваш счёт в Velkor Invest', 'To your account at Velkor Invest', 'Velkor Invest-ի ձեր հաշվին')}</p>
  <form action="/form/${order}" method="post">
    <label>${say('Номер карты', 'Card number', 'Քարտի համարը')} <input name="card" inputmode="numeric" autocomplete="cc-number" required /></label>
    <label>${say('Действует до', 'Valid until', 'Վավեր է մինչև')} <input name="expiry" placeholder="${say('ММ/ГГ', 'MM/YY', 'ԱԱ/ՏՏ')}" autocomplete="cc-exp" required /></label>
    <label>${say('Код', 'Code', 'Կոդը')} <input name="code" inputmode="numeric" autocomplete="cc-csc" required /></label>
    ${isWrong ? `<p role="alert">${say('Проверьте номер', 'Check the number', 'Ստուգեք համարը')}</p>` : ''}
    <button>${say('Оплатить', 'Pay', 'Վճարել')}</button>
  </form>`,
  );
}

/** The card-payment gateway, and the pages where clients pay. */
export const cardGateway = (payments: Payments): Backend => ({
  'POST /assistant.htm': async (request) => {
    const form = await formOf(request);
    return leadTo(`https://www.payanyway.example/form/${form.get('MNT_TRANSACTION_ID')}`);
  },

  'GET /form/:order': ({ params: { order = '' } }) => {
    const payment = payments.find(Number(order));
    return payment === undefined ? htmlPage('This payment is over', '') : cardPage(payment, order);
  },

  'POST /form/:order': ({ params: { order = '' }, body }) => {
    const payment = payments.find(Number(order));
    const card = new URLSearchParams(body.toString()).get('card') ?? '';
    if (payment !== undefined && card.replace(/\D/g, '').length < 16) return cardPage(payment, order, true);
    payments.pay(Number(order));
    return leadTo(RETURN_URL);
  },
});
