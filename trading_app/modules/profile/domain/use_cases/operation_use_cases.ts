import { sl, UseCase } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { HomeDataSource } from '~/trading_app/modules/home/data/source/home_data_source';
import type { PrepareModel } from '~/trading_app/modules/profile/data/models/prepare/prepare_model';
import { TestingRepository } from '~/trading_app/modules/profile/data/repository/testing_repository';

export interface SendSignOtpParams {
  operationId: Id;
  /** The client's active agreement where none is given. */
  agreementNumber?: string | undefined;
}

export interface OtpOperationSignParams extends SendSignOtpParams {
  code: string;
}

/** Has the code sent that signs an operation. */
export class SendSignOtpUseCase extends UseCase {
  private readonly dataSource = sl(HomeDataSource);
  private readonly repository = sl(TestingRepository);

  async execute({ operationId, agreementNumber }: SendSignOtpParams): Promise<void> {
    const agreement = agreementNumber ?? (await this.dataSource.getAgreement());
    if (agreement === null) throw new Error('agreement is null in SendSignOtpUseCase');
    await this.repository.sendOperationCode(agreement, operationId);
  }
}

/** Signs an operation. A refused code is an answer too. */
export class OtpOperationSignUseCase extends UseCase {
  private readonly dataSource = sl(HomeDataSource);
  private readonly repository = sl(TestingRepository);

  async execute({ operationId, agreementNumber, code }: OtpOperationSignParams): Promise<PrepareModel> {
    const agreement = agreementNumber ?? (await this.dataSource.getAgreement());
    if (agreement === null) throw new Error('agreement is null in OtpOperationSignUseCase');
    return this.repository.signOtpOperation(agreement, code, operationId);
  }
}
