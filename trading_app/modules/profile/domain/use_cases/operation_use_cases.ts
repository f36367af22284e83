import { ShownError } from '~/core/src/common/config/launch';
import type { JsonObject } from '~/platform/json';
import { sl, UseCase } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import { HomeDataSource } from '~/trading_app/modules/home/data/source/home_data_source';
import type {
  OperationDataModel,
  OperationDocumentModel,
} from '~/trading_app/modules/profile/data/models/operation_testing/operation_testing_model';
import type { PrepareModel } from '~/trading_app/modules/profile/data/models/prepare/prepare_model';
import { PrepareTestingRequest } from '~/trading_app/modules/profile/data/models/prepare/prepare_testing_request';

/** Without an `agreementNumber`, the client's active agreement is meant. */
interface UnderAgreement {
  readonly agreementNumber?: string | undefined;
}

interface PrepareParams extends UnderAgreement {
  readonly operationType: string;
  /** The category of a test, where the operation is one. */
  readonly category?: Id | null;
}

interface CreateOperationExecuteParams extends UnderAgreement {
  readonly operationType: string;
  readonly data?: JsonObject;
}

export interface CreateOperationResult {
  readonly operationId: Id;
  readonly agreementNumber: string;
  readonly success: boolean;
  readonly documents: readonly OperationDocumentModel[] | null;
  readonly name: string | null;
  readonly data: OperationDataModel | null;
}

interface SendSignOtpParams extends UnderAgreement {
  readonly operationId: Id;
}

interface OtpOperationSignParams extends SendSignOtpParams {
  readonly code: string;
}

/** The partner broker's message is shown to the client. Without one, they read a general text. */
export function refusal({ getErrorMessage: said }: PrepareModel): Error {
  return said === null ? new Error('operation id is null') : new ShownError(said);
}

/** Asks the partner broker whether the client may do something. Fails when they may not. */
export class PrepareUseCase extends UseCase {
  private readonly dataSource = sl(HomeDataSource);
  private readonly api = sl(BrisolApiService);

  async execute({ operationType, category = null, agreementNumber: given }: PrepareParams): Promise<PrepareModel> {
    const agreementNumber = given ?? (await this.dataSource.getAgreement());
    const data = category === null ? null : { category };
    const request = new PrepareTestingRequest({ agreementNumber, operationType, data });
    const answer = await this.api.prepare(request);
    if (answer.success === false) throw refusal(answer);
    return answer;
  }
}

/** Creates an operation, and reads its result and the documents to sign. */
export class CreateOperationAndExecuteUseCase extends UseCase {
  private readonly dataSource = sl(HomeDataSource);
  private readonly api = sl(BrisolApiService);

  async execute(params: CreateOperationExecuteParams): Promise<CreateOperationResult> {
    const { operationType, data = {} } = params;
    const caller = 'CreateOperationAndExecuteUseCase';
    const agreementNumber = await this.dataSource.requireAgreement(caller, params.agreementNumber);
    const answer = await this.api.createOperation({ agreementNumber, operationType, data });
    const { operationId } = answer;
    if (operationId === null) throw refusal(answer);
    const operation = await this.api.executeOperation(operationId);
    return {
      operationId,
      agreementNumber: operation.agreementNumber ?? agreementNumber,
      success: operation.data?.success ?? false,
      documents: operation.documents,
      name: operation.name,
      data: operation.data,
    };
  }
}

/** Has the code sent that signs an operation. */
export class SendSignOtpUseCase extends UseCase {
  private readonly dataSource = sl(HomeDataSource);
  private readonly api = sl(BrisolApiService);

  async execute({ operationId, agreementNumber }: SendSignOtpParams): Promise<void> {
    const agreement = await this.dataSource.requireAgreement('SendSignOtpUseCase', agreementNumber);
    await this.api.sendOperationCode(agreement, operationId);
  }
}

/** Signs an operation. Does not fail when the code is refused: the answer says so. */
export class OtpOperationSignUseCase extends UseCase {
  private readonly dataSource = sl(HomeDataSource);
  private readonly api = sl(BrisolApiService);

  async execute({ operationId, agreementNumber, code }: OtpOperationSignParams): Promise<PrepareModel> {
    const agreement = await this.dataSource.requireAgreement('OtpOperationSignUseCase', agreementNumber);
    return this.api.signOtpOperation({ agreementNumber: agreement, confirmationCode: code, operationId });
  }
}
