import { sl, UseCase } from '~/platform/locator';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import type { LeadSmsStatus } from '~/trading_app/modules/open_account/data/models/lead_sms/lead_sms_model';
import type { LeadSmsRequest } from '~/trading_app/modules/open_account/data/models/lead_sms_request/lead_sms_request';

/** Registers a new client of the partner broker, and keeps the password that they have chosen there. */
export class RegisterCodeUseCase extends UseCase {
  private readonly api = sl(BrisolApiService);
  private readonly secureStorage = sl(SecureStorage);

  async execute(request: LeadSmsRequest): Promise<LeadSmsStatus> {
    const answer = await this.api.registerCode(request.id, request);
    await this.secureStorage.setBrisolPassword(request.password);
    return answer;
  }
}
