import { ShownError } from '~/core/src/common/config/launch';
import { sl, UseCase } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import { whySwitchedOff } from '~/trading_app/core/remote_config/switched_off';
import { HomeDataSource } from '~/trading_app/modules/home/data/source/home_data_source';
import type { OperationTestingModel } from '~/trading_app/modules/profile/data/models/operation_testing/operation_testing_model';
import type { PrepareModel } from '~/trading_app/modules/profile/data/models/prepare/prepare_model';
import { PrepareUseCase, refusal } from '~/trading_app/modules/profile/domain/use_cases/operation_use_cases';

export interface IisOperation {
  readonly operationId: Id;
  readonly operation: OperationTestingModel;
}

function operationOf(answer: PrepareModel): Id {
  const { success, operationId } = answer;
  if (success !== true || operationId === null) throw refusal(answer);
  return operationId;
}

/** Applies for an individual investment account, and answers with what the client is to sign for it. */
export class CreateIisUseCase extends UseCase {
  private readonly api = sl(BrisolApiService);
  private readonly dataSource = sl(HomeDataSource);
  private readonly prepare = sl(PrepareUseCase);

  async execute(): Promise<IisOperation> {
    const message = await whySwitchedOff(sl(AppRemoteConfig).iisAccountDisableList);
    if (message !== null) throw new ShownError(message);
    await this.prepare.execute({ operationType: 'iis_agreement' });
    const agreement = await this.dataSource.requireAgreement('CreateIisUseCase');
    const application = operationOf(await this.api.createIis(agreement, { data: { type: 'iis-3' } }));
    await this.api.executeOperation(application);
    const operationId = operationOf(await this.api.createIisOperation(agreement));
    return { operationId, operation: await this.api.executeOperation(operationId) };
  }
}
