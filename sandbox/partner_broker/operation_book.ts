import { json, type SandboxAnswer } from '../backend.ts';
import { itemBy } from '../lookup.ts';
import { Refusal } from '../refusal.ts';
import { refusalText } from '../refusal_texts.ts';
import { isSmsCode } from '../sms.ts';
import type { Client } from '../world/client.ts';
import type { World } from '../world/world.ts';
import type { UnsignedOperation } from './operation_kind.ts';

interface Operation {
  readonly operationId: number;
  readonly client: Client;
  readonly agreementNumber: string | null;
  readonly operationType: string;
  readonly unsigned: UnsignedOperation;
}

/** The partner broker answers a refusal with status 200 and `success: false`. */
export function judged(world: World, decide: () => object): SandboxAnswer {
  try {
    return json({ success: true, ...decide() });
  } catch (problem) {
    if (!(problem instanceof Refusal)) throw problem;
    return json({ success: false, errorMessage: refusalText(world.culture, problem.message) });
  }
}

export function checkCode(code: string | undefined): void {
  if (!isSmsCode(code)) throw new Refusal(1002, 'Invalid code');
}

/** The operations that clients have created at the partner broker. Each takes effect once it is signed. */
export class OperationBook {
  private readonly operations: Operation[] = [];

  constructor(private readonly world: World) {}

  /** Answers with the number of the operation. */
  add(operation: Omit<Operation, 'operationId'>): number {
    const operationId = this.world.nextId();
    this.operations.push({ ...operation, operationId });
    return operationId;
  }

  ownOf(client: Client, id: unknown): Operation {
    const own = this.operations.filter((operation) => operation.client === client);
    return itemBy(own, 'operationId', id);
  }

  sign(client: Client, id: unknown, code: string | undefined): object {
    const { operationId, unsigned } = this.ownOf(client, id);
    checkCode(code);
    unsigned.sign();
    return { operationId };
  }
}
