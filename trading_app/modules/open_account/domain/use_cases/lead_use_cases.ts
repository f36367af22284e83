import { sl, UseCase } from '~/platform/locator';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import type { LeadStatusModel } from '~/trading_app/modules/open_account/data/models/lead_status/lead_status_model';

/** How far the opening of an account has come. */
export class LeadsStatusUseCase extends UseCase {
  private readonly api = sl(BrisolApiService);

  execute(leadId: string): Promise<LeadStatusModel> {
    return this.api.getLeadsStatus(leadId);
  }
}

/** The number that the client signed in with. */
export class GetUserPhoneNumberUseCase extends UseCase {
  private readonly secureStorage = sl(SecureStorage);

  execute(): Promise<string | null> {
    return this.secureStorage.getLogin();
  }
}
