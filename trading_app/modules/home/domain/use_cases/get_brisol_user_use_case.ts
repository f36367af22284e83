import { sl, UseCase } from '~/platform/locator';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import type { BrisolUserModel } from '~/trading_app/modules/home/data/models/brisol_user/brisol_user_model';
import { HomeDataSource } from '~/trading_app/modules/home/data/source/home_data_source';

/** The client as the partner broker knows them by an agreement: the given one, or else the active one. */
export class GetBrisolUserUseCase extends UseCase {
  private readonly api = sl(BrisolApiService);
  private readonly dataSource = sl(HomeDataSource);

  async execute(agreementNumber: string | null = null): Promise<BrisolUserModel> {
    const agreement = await this.dataSource.requireAgreement('GetBrisolUserUseCase', agreementNumber);
    return this.api.getBrisolUser(agreement);
  }
}
