import type { Text } from '../languages.ts';
import type { Client } from '../world/client.ts';
import type { World } from '../world/world.ts';

/** What an operation comes to, before it is signed. */
export interface Outcome {
  readonly name: Text;
  readonly data: { readonly success: boolean; readonly categoryName?: string; readonly investorType?: string };
  /** HTML. */
  readonly documents: readonly { readonly title: Text; readonly body: Text }[];
  /** Makes it so. */
  readonly sign: () => void;
  /** What the card gateway wants to be sent, where the client pays. */
  readonly paymentForm?: object;
}

export interface OperationKind<Data> {
  /** Refuses what the client may not ask for, and tells what there is to choose from. */
  readonly prepare: (client: Client, data: Partial<Data>) => unknown;
  readonly execute: (world: World, client: Client, data: Partial<Data>) => Outcome;
}
