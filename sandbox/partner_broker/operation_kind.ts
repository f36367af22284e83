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
}

export interface OperationKind<Data> {
  /** Refuses what the client may not ask for. */
  readonly prepare: (client: Client, data: Partial<Data>) => void;
  readonly execute: (world: World, client: Client, data: Partial<Data>) => Outcome;
}
