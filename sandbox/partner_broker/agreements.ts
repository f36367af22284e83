import { json, type RoutesFor } from '../backend.ts';
import { type Text, textIn } from '../languages.ts';
import { itemBy } from '../lookup.ts';
import type { Agreement, Client, TransactionKind } from '../world/client.ts';

const titles: Partial<Readonly<Record<TransactionKind, Text>>> = {
  Deposit: { ru: 'Пополнение счёта', en: 'Top-up', hy: 'Հաշվի համալրում' },
  Withdrawal: { ru: 'Вывод денежных средств', en: 'Withdrawal', hy: 'Միջոցների դուրսբերում' },
};

const done = { ru: 'Исполнена', en: 'Completed', hy: 'Կատարված է' };
const signed = { ru: 'Договор подписан', en: 'Agreement signed', hy: 'Պայմանագիրը ստորագրված է' };

const agreementOf = (client: Client, number: string | undefined) => itemBy(client.agreements, 'number', number);

/** What was done under an agreement, the latest first. */
function operationsOf({ transactions, culture }: Client, { agreementId, number, openedAt }: Agreement) {
  const written = (type: string, id: string | number, date: string, title: Text) => ({
    id: String(id),
    type,
    status: 'done',
    statusName: textIn(culture, done),
    date,
    title: textIn(culture, title),
  });
  const moved = transactions.flatMap(({ account, kind, transactionId, at }) => {
    const title = titles[kind];
    return account.agreementId === agreementId && title ? [written(kind, transactionId, at, title)] : [];
  });
  return [...moved, written('Agreement', number, openedAt, signed)];
}

/** Where to transfer roubles to each account of an agreement. */
function requisitesOf({ accounts }: Client, { agreementId, number }: Agreement) {
  return accounts
    .filter((account) => account.agreementId === agreementId)
    .map(({ code, market }) => ({
      portfolio: code,
      market,
      exchange: null,
      requisites: {
        RUB: {
          recipient: 'ООО «БРИСОЛ +»',
          inn: '7709000017',
          kpp: '770901001',
          recipientBank: 'АО «Марвекс Банк», г. Москва',
          bic: '044525017',
          loroAccount: '30101810400000000017',
          settlementAccount: '30601810000000104483',
          paymentPurpose: `Пополнение счёта ${code} по договору ${number}, без НДС`,
        },
      },
    }));
}

export const agreementRoutes: RoutesFor<Client> = {
  'GET /client/v1.0/history/:number/operations': ({ url, params }, client) => {
    const limit = Number(url.searchParams.get('limit') ?? 100);
    return json(operationsOf(client, agreementOf(client, params.number)).slice(0, limit));
  },

  'GET /client/v2.0/agreements/:number/requisites': ({ params }, client) =>
    json(requisitesOf(client, agreementOf(client, params.number))),
};
