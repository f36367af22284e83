import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import type { AgreementModel } from '~/core/src/common/data/models/agreement/agreement_model';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import type { Signing } from '~/trading_app/modules/common/presentation/signing/docs_signing_cubit';
import { withNewMargin } from '~/trading_app/modules/strategy/domain/margin_trading';
import { SwitchServiceUseCase } from '~/trading_app/modules/strategy/domain/use_cases/switch_service_use_case';

/** The cabinet's id of the service for margin trading, in each environment. */
const serviceIds = { dev: 74, prod: 34 };

export class MarginalState extends record('MarginalState', {
  isDescribed: value(false),
  /** The description, which tells the costs, could not be loaded. */
  isFailed: value(false),
  /** HTML; null where the broker has none. */
  serviceDescription: value<string | null>(null),
  isLoading: value(false),
  /** Told once. */
  error: value(''),
  isConnected: value(false),
}) {}

/** Lets an account trade with borrowed money. */
export class MarginalCubit extends SessionCubit<MarginalState> {
  private readonly api = sl(CabinApiService);
  private readonly storage = sl(CoreAppStorage);
  private readonly switchService = sl(SwitchServiceUseCase);

  constructor(private readonly account: AccountModel) {
    super(new MarginalState());
    void this.describe();
  }

  async describe(): Promise<void> {
    this.change({ isFailed: false });
    await this.launch(this.fetchDescription(), {
      resultData: (serviceDescription) => this.change({ isDescribed: true, serviceDescription }),
      errorData: () => this.change({ isFailed: true }),
    });
  }

  /** Answers with what the client signs for the service. */
  connect(): Promise<Signing | undefined> {
    return this.once('connect', () =>
      this.launch(this.activate(), {
        loading: (isLoading) => this.change({ isLoading }),
        errorData: (error) => this.tellOnce({ error }),
      }),
    );
  }

  /** Called once the client has signed. */
  finish(): void {
    withNewMargin.add(this.account.agreementId);
    this.change({ isConnected: true });
  }

  private async fetchDescription(): Promise<string | null> {
    const [serviceId, language] = await Promise.all([this.findServiceId(), this.storage.getLocale()]);
    const { list } = await this.api.getServices(language ?? 'ru');
    const service = list.find((one) => one.serviceId === serviceId);
    return service?.description?.replace(/<\/?small>/g, '') ?? null;
  }

  private async findServiceId(): Promise<number> {
    return serviceIds[await this.storage.getTraderEnv()];
  }

  private async activate(): Promise<Signing> {
    const switching = { isOn: true, isIn: ({ isMarginEnabled }: AgreementModel) => isMarginEnabled };
    return this.switchService.execute(this.account, await this.findServiceId(), switching);
  }
}
