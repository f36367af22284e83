import { bodyOf, empty, formOf, json, type RoutesFor } from '../backend.ts';
import { textIn } from '../languages.ts';
import { itemBy } from '../lookup.ts';
import type { Payments } from '../payments.ts';
import { Refusal } from '../refusal.ts';
import type { Client } from '../world/client.ts';
import { now } from '../world/dates.ts';
import type { World } from '../world/world.ts';
import { categorization } from './categorization.ts';
import { fullCoverageOff } from './full_coverage.ts';
import { iisAgreement } from './iis.ts';
import { investmentProfile } from './investment_profile.ts';
import { moneyInput } from './money_input.ts';
import { judged, type OperationBook } from './operation_book.ts';
import type { OperationKind } from './operation_kind.ts';

interface Request {
  readonly agreementNumber: string;
  readonly operationType: string;
  readonly data: object;
}

// biome-ignore lint/suspicious/noExplicitAny: each kind knows what its data holds
type Kinds = Readonly<Record<string, OperationKind<any>>>;

/** What clients ask of the partner broker: prepared, created, read with its documents, and signed by an SMS code. */
export function operationRoutes(world: World, payments: Payments, book: OperationBook): RoutesFor<Client> {
  const kinds: Kinds = {
    categorization,
    iis_agreement: iisAgreement,
    investment_profile: investmentProfile,
    money_input: moneyInput(payments),
    service_warranty100_off: fullCoverageOff,
  };

  function kindBy(operationType = ''): OperationKind<object> {
    const kind = kinds[operationType];
    if (kind === undefined) throw new Refusal(404, `No such operation: ${operationType}`, { status: 404 });
    return kind;
  }

  return {
    'POST /client/v2.0/operations/prepare': (request, client) => {
      const { operationType, data = {} } = bodyOf<Request>(request);
      const kind = kindBy(operationType);
      return judged(world, () => ({ data: kind.prepare(client, data) ?? null }));
    },

    'POST /client/v2.0/operations/create': async (request, client) => {
      const form = await formOf(request);
      const operationType = String(form.get('operationType'));
      const { number: agreementNumber } = itemBy(client.agreements, 'number', form.get('agreementNumber'));
      const data = JSON.parse(String(form.get('data'))) as object;
      const kind = kindBy(operationType);
      return judged(world, () => {
        kind.prepare(client, data);
        const unsigned = kind.execute(world, client, data);
        return { operationId: book.add({ client, agreementNumber, operationType, unsigned }) };
      });
    },

    'GET /client/v2.0/operations/:id': ({ params }, client) => {
      const { operationId, agreementNumber, operationType, unsigned } = book.ownOf(client, params.id);
      return json({
        id: operationId,
        date: now(),
        name: textIn(client.culture, unsigned.name),
        type: operationType,
        data: unsigned.data,
        agreementNumber,
        documents: unsigned.documents.map(({ title, body }, index) => ({
          id: index + 1,
          title: textIn(client.culture, title),
          body: textIn(client.culture, body),
          operationId,
          signed: false,
        })),
        signed: false,
        status: 'new',
      });
    },

    'GET /client/v2.0/operations/:id/actions/get-money-input': ({ params }, client) =>
      json(book.ownOf(client, params.id).unsigned.paymentForm),

    'PUT /client/v2.0/operations/code': (request, client) => {
      book.ownOf(client, bodyOf<{ operationId: number }>(request).operationId);
      return empty();
    },

    'PUT /client/v2.0/operations/sign': (request, client) => {
      const { operationId, confirmationCode } = bodyOf<{ operationId: number; confirmationCode: string }>(request);
      return judged(world, () => book.sign(client, operationId, confirmationCode));
    },
  };
}
