import type { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import type { Id } from '~/platform/numbers';
import type { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import type { PrepareModel } from '~/trading_app/modules/profile/data/models/prepare/prepare_model';

/** Operations at the partner broker, and commands to the home broker. */
export class TestingRepository {
  constructor(
    private readonly mainApi: MainApiService,
    private readonly brisolApi: BrisolApiService,
  ) {}

  /** The partner broker then sends the client an SMS. */
  sendOperationCode(agreementNumber: string, operationId: Id): Promise<void> {
    return this.brisolApi.sendOperationCode(agreementNumber, operationId);
  }

  signOtpOperation(agreementNumber: string, confirmationCode: string, operationId: Id): Promise<PrepareModel> {
    return this.brisolApi.signOtpOperation({ agreementNumber, confirmationCode, operationId });
  }

  sendCommand(command: Readonly<Record<string, unknown>>): Promise<void> {
    return this.mainApi.sendCommand(command);
  }
}
