import { CoreL10n } from '~/core/generated/l10n';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { isAnswered } from '~/trading_app/core/common/is_answered';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { ForceUpdateUseCase } from '~/trading_app/modules/common/domain/use_cases/force_update_use_case';
import { HomeRepository } from '~/trading_app/modules/home/data/repository/home_repository';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';
import { VelkorCreateAccountUseCase } from '~/trading_app/quenna_invest/modules/create_account/domain/use_cases/velkor_create_account_use_case';

export class VelkorCreateAccountState extends record('VelkorCreateAccountState', {
  isLoading: value(false),
  /** Told once. */
  isSuccess: value(false),
  /** Told once: nobody knows whether there is a new portfolio. */
  isUnanswered: value(false),
  /** Told once. */
  error: value(''),
}) {}

/** Opens one more portfolio. The broker takes a while to list it. */
export class VelkorCreateAccountCubit extends SessionCubit<VelkorCreateAccountState> {
  private readonly createAccount = sl(VelkorCreateAccountUseCase);
  private readonly repository = sl(HomeRepository);
  private readonly forceUpdate = sl(ForceUpdateUseCase);

  constructor() {
    super(new VelkorCreateAccountState());
  }

  async create(): Promise<void> {
    await this.once('create', () =>
      this.launch(isAnswered(this.createAccount.execute()), {
        loading: (isLoading) => this.change({ isLoading }),
        resultData: (isSuccess) => {
          void this.launch(this.refreshClient());
          void sl(BriefcaseBloc).showEmptyAccounts();
          this.tellOnce({ isSuccess, isUnanswered: !isSuccess });
        },
        errorDataWithStatus: (error, httpStatus) =>
          this.tellOnce({ error: (httpStatus ?? 0) > 499 ? CoreL10n.current.badResponse : error }),
      }),
    );
  }

  private async refreshClient(): Promise<void> {
    const [account] = await this.repository.getAccounts({ isForced: false });
    await this.forceUpdate.execute({ accountId: account?.accountId });
  }
}
