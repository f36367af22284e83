import { bodyOf, type RoutesFor } from '../backend.ts';
import { itemBy } from '../lookup.ts';
import type { Agreement, Client } from '../world/client.ts';
import { openAnother } from '../world/new_accounts.ts';
import type { World } from '../world/world.ts';
import { judged, type OperationBook } from './operation_book.ts';
import type { OperationKind, UnsignedOperation } from './operation_kind.ts';

const application = (sign: () => void): UnsignedOperation => ({
  name: {
    ru: 'Открытие индивидуального инвестиционного счёта',
    en: 'Opening of an individual investment account',
    hy: 'Անհատական ներդրումային հաշվի բացում',
  },
  data: { success: true },
  documents: [
    {
      title: { ru: 'Заявление о присоединении', en: 'Application', hy: 'Միանալու դիմում' },
      body: {
        ru: '<p>Прошу открыть мне счёт <b>ИИС-3</b>.</p>',
        en: '<p>Please open an account of the type <b>IIS-3</b> for me.</p>',
        hy: '<p>Խնդրում եմ բացել ինձ համար <b>ԱՆՀ-3</b> հաշիվ։</p>',
      },
    },
  ],
  sign,
});

const nothing = () => {};

/** Asks whether a client may open an individual investment account. Everyone may. */
export const iisAgreement: OperationKind<object> = { prepare: nothing, execute: () => application(nothing) };

/** The steps to an individual investment account. */
export function iisRoutes(world: World, book: OperationBook): RoutesFor<Client> {
  const apply = (client: Client, number: string | undefined, sign: (agreement: Agreement) => void) => {
    const agreement = itemBy(client.agreements, 'number', number);
    const unsigned = application(() => sign(agreement));
    const operationType = 'iis_agreement';
    return judged(world, () => ({
      operationId: book.add({ client, agreementNumber: agreement.number, operationType, unsigned }),
    }));
  };
  return {
    'PUT /client/v1.0/agreements/:number/actions/create-iis': ({ params }, client) =>
      apply(client, params.number, nothing),

    'PUT /client/v1.0/agreements/:number/actions/create-iis-operation': ({ params }, client) =>
      apply(client, params.number, ({ agreementId }) =>
        openAnother(world, client, { agreementId, market: 'MOEX', currency: 'RUB', iis: true }),
      ),

    'PUT /client/v1.0/agreements/:number/actions/sign-iis': (request, client) => {
      const { code, operationId } = bodyOf<{ code: string; operationId: number }>(request);
      return judged(world, () => book.sign(client, operationId, code));
    },
  };
}
