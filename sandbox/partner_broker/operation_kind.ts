import type { Text } from '../languages.ts';
import type { Client } from '../world/client.ts';
import type { World } from '../world/world.ts';

export interface UnsignedOperation {
  readonly name: Text;
  readonly data: { readonly success: boolean; readonly categoryName?: string; readonly investorType?: string };
  /** HTML. */
  readonly documents: readonly { readonly title: Text; readonly body: Text }[];
  /** Puts the operation into effect. */
  readonly sign: () => void;
  /** For a top-up: the form that the app sends to the card gateway. */
  readonly paymentForm?: object;
}

export interface OperationKind<Data> {
  /** Refuses what the client may not ask for, and tells what there is to choose from. */
  readonly prepare: (client: Client, data: Partial<Data>) => unknown;
  readonly execute: (world: World, client: Client, data: Partial<Data>) => UnsignedOperation;
}
