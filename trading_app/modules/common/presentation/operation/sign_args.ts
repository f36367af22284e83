import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import type { Id } from '~/platform/numbers';
import type { OperationDocumentModel } from '~/trading_app/modules/profile/data/models/operation_testing/operation_testing_model';

/** The flow that an operation belongs to. It decides where the client returns once the operation is signed. */
export type SignOtpType =
  | 'strategyConnection'
  | 'strategyConnected'
  | 'strategyDisconnect'
  | 'warrantyDisconnect'
  | 'investProfile'
  | 'investProfileFromStrategy'
  | 'testing'
  | 'strategyTesting'
  | 'symbol';

/** An operation that waits for the client's signature. */
export interface SignArgs {
  readonly type?: SignOtpType;
  /** Of the signing page. */
  readonly title: string;
  /** Of the page that tells of the success. */
  readonly subtitle?: string;
  readonly operationId: Id;
  readonly documents?: readonly OperationDocumentModel[];
  /** Its data is refreshed after the signature. */
  readonly account?: AccountModel;
  /** The client's active agreement with the partner broker where none is given. */
  readonly agreement?: string;
  readonly onSuccess?: () => void;
}
