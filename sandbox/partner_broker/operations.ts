import { bodyOf, empty, formOf, json, type RoutesFor } from '../backend.ts';
import { textIn } from '../languages.ts';
import { itemBy } from '../lookup.ts';
import type { Payments } from '../payments.ts';
import { Refusal } from '../refusal.ts';
import { refusalText } from '../refusal_texts.ts';
import { isSmsCode } from '../sms.ts';
import type { Client } from '../world/client.ts';
import { now } from '../world/dates.ts';
import type { World } from '../world/world.ts';
import { categorization } from './categorization.ts';
import { investmentProfile } from './investment_profile.ts';
import { moneyInput } from './money_input.ts';
import type { OperationKind, Outcome } from './operation_kind.ts';

interface Operation {
  readonly operationId: number;
  readonly client: Client;
  readonly agreementNumber: string;
  readonly operationType: string;
  readonly outcome: Outcome;
}

interface Request {
  readonly agreementNumber: string;
  readonly operationType: string;
  readonly data: object;
}

// biome-ignore lint/suspicious/noExplicitAny: each kind knows what its data holds
type Kinds = Readonly<Record<string, OperationKind<any>>>;

/** What clients ask of the partner broker: prepared, created, read with its documents, and signed by an SMS code. */
export function operationRoutes(world: World, payments: Payments): RoutesFor<Client> {
  const kinds: Kinds = {
    categorization,
    investment_profile: investmentProfile,
    money_input: moneyInput(payments),
  };
  const operations: Operation[] = [];

  function kindBy(operationType = ''): OperationKind<object> {
    const kind = kinds[operationType];
    if (kind === undefined) throw new Refusal(404, `No such operation: ${operationType}`, { status: 404 });
    return kind;
  }
  const ownOperation = (client: Client, id: unknown) =>
    itemBy(
      operations.filter((operation) => operation.client === client),
      'operationId',
      id,
    );

  /** A refusal is an answer like others here. */
  const judged = (decide: () => object) => {
    try {
      return json({ success: true, ...decide() });
    } catch (problem) {
      if (!(problem instanceof Refusal)) throw problem;
      return json({ success: false, errorMessage: refusalText(world.culture, problem.message) });
    }
  };

  return {
    'POST /client/v2.0/operations/prepare': (request, client) => {
      const { operationType, data = {} } = bodyOf<Request>(request);
      const kind = kindBy(operationType);
      return judged(() => ({ data: kind.prepare(client, data) ?? null }));
    },

    'POST /client/v2.0/operations/create': async (request, client) => {
      const form = await formOf(request);
      const operationType = String(form.get('operationType'));
      const { number: agreementNumber } = itemBy(client.agreements, 'number', form.get('agreementNumber'));
      const data = JSON.parse(String(form.get('data'))) as object;
      const kind = kindBy(operationType);
      return judged(() => {
        kind.prepare(client, data);
        const outcome = kind.execute(world, client, data);
        const operationId = world.nextId();
        operations.push({ operationId, client, agreementNumber, operationType, outcome });
        return { operationId };
      });
    },

    'GET /client/v2.0/operations/:id': ({ params }, client) => {
      const { operationId, agreementNumber, operationType, outcome } = ownOperation(client, params.id);
      return json({
        id: operationId,
        date: now(),
        name: textIn(client.culture, outcome.name),
        type: operationType,
        data: outcome.data,
        agreementNumber,
        documents: outcome.documents.map(({ title, body }, index) => ({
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
      json(ownOperation(client, params.id).outcome.paymentForm),

    'PUT /client/v2.0/operations/code': (request, client) => {
      ownOperation(client, bodyOf<{ operationId: number }>(request).operationId);
      return empty();
    },

    'PUT /client/v2.0/operations/sign': (request, client) => {
      const { operationId, confirmationCode } = bodyOf<{ operationId: number; confirmationCode: string }>(request);
      const { outcome } = ownOperation(client, operationId);
      return judged(() => {
        if (!isSmsCode(confirmationCode)) throw new Refusal(1002, 'Wrong code');
        outcome.sign();
        return { operationId };
      });
    },
  };
}
