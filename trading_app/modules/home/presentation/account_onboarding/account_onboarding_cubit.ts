import { XString } from '~/core/src/extensions/string_extension';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import { whySwitchedOff } from '~/trading_app/core/remote_config/switched_off';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { GetUidIfExistUseCase } from '~/trading_app/modules/home/domain/use_cases/get_uid_if_exist_use_case';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';
import type { LeadStatus } from '~/trading_app/modules/open_account/data/models/lead_status/lead_status_model';

/** What the view is to do, told once. `moveToOpen` goes on with an opening, `proceedToOpen` begins one. */
type AccountOnboardingStatus = 'initial' | 'moveToOpen' | 'proceedToOpen' | 'showDisabledMessage';

export class AccountOnboardingState extends record('AccountOnboardingState', {
  isLoading: value(false),
  status: value<AccountOnboardingStatus>('initial'),
  /** For `showDisabledMessage`. */
  message: value(''),
}) {}

const ended: readonly LeadStatus[] = ['fail', 'finished', 'documentSigned'];
const TRIES = 5;

/** Leads someone without an account to opening one. */
export class AccountOnboardingCubit extends SessionCubit<AccountOnboardingState> {
  private readonly getUidIfExist = sl(GetUidIfExistUseCase);
  private readonly brisolApi = sl(BrisolApiService);
  private readonly cabinApi = sl(CabinApiService);
  private readonly secureStorage = sl(SecureStorage);

  constructor() {
    super(new AccountOnboardingState());
    void this.check();
  }

  /** Goes on with an opening that is under way. */
  async check(): Promise<void> {
    const user = await this.launch(this.getUidIfExist.execute(), { loading: this.loading });
    const lead = user?.uid ?? null;
    if (lead !== null && (await this.launch(this.isUnderWay(lead)))) this.tellOnce({ status: 'moveToOpen' });
  }

  /** Gives the `phone` of a client of the partner bank whose password the cabinet needs before they `proceed`. */
  async checkPasswordChangeRequired(): Promise<{ phone: string | null; proceed: boolean }> {
    if (this.state.isLoading) return { phone: null, proceed: false };
    const phone = await this.launch(this.phoneWithoutPassword(), {
      loading: this.loading,
      errorData: (message) => this.tellOnce({ status: 'showDisabledMessage', message }),
    });
    return { phone: phone ?? null, proceed: phone === null };
  }

  async checkUosDisabled(): Promise<void> {
    const message = await whySwitchedOff(sl(AppRemoteConfig).uosDisableList);
    this.tellOnce(message === null ? { status: 'proceedToOpen' } : { status: 'showDisabledMessage', message });
  }

  /** For clients who come back from opening an account: they may have one now. */
  reloadAccounts(): Promise<void> {
    return this.launch(sl(BriefcaseBloc).getAccounts(), { loading: this.loading });
  }

  private readonly loading = (isLoading: boolean) => this.change({ isLoading });

  private async phoneWithoutPassword(): Promise<string | null> {
    const digits = XString.extractDigits((await this.secureStorage.getLogin()) ?? '');
    if (digits === '') return null;
    const { passwordChangeRequired } = await this.cabinApi.checkPasswordChangeRequired(`+${digits}`);
    return passwordChangeRequired ? `+${digits}` : null;
  }

  private async isUnderWay(lead: string): Promise<boolean> {
    for (let attempt = 0; attempt < TRIES; attempt++) {
      const { status } = await this.brisolApi.getLeadsStatus(lead);
      if (status !== 'info') return status !== null && !ended.includes(status);
      const { success } = await this.brisolApi.moveFromInfo(lead);
      if (!success) return false;
    }
    return false;
  }
}
