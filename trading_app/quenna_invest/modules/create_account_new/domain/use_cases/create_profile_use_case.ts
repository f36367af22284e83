import { sl, UseCase } from '~/platform/locator';
import { orFindDone } from '~/trading_app/core/common/is_answered';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import type { PassportFormData } from '~/trading_app/quenna_invest/modules/create_account_new/data/models/passport_form_data';
import type { PersonalInfoFormData } from '~/trading_app/quenna_invest/modules/create_account_new/data/models/personal_info_form_data';
import { profileRequest } from '~/trading_app/quenna_invest/modules/create_account_new/data/models/profile_request';
import { RenewClientTokenUseCase } from './client_code_use_cases';

/** Makes the client known to the cabinet. A retry after a failure makes no second profile. */
export class CreateProfileUseCase extends UseCase {
  private readonly api = sl(CabinApiService);
  private readonly renewToken = sl(RenewClientTokenUseCase);
  /** The cabinet has the profile, and takes no corrections of it. */
  isMade = false;

  async execute(passport: PassportFormData, info: PersonalInfoFormData, login: string): Promise<void> {
    // There is a profile if the renewed token names the client.
    const isFound = () =>
      this.renewToken.execute().then(
        () => true,
        () => false,
      );
    if (!this.isMade) await orFindDone(this.api.createProfile(profileRequest(passport, info, login)), isFound);
    this.isMade = true;
    await this.renewToken.execute();
  }
}
