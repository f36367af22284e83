import { CoreL10n } from '~/core/generated/l10n';
import { ShownError } from '~/core/src/common/config/launch';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import type { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { showOverlayError, showOverlaySuccess } from '~/core/src/common/presentation/overlays/notices';
import { askQuestion } from '~/core/src/common/presentation/sheets/question_dialog';
import { XNum } from '~/core/src/extensions/num_extension';
import { developerLog } from '~/platform/developer_log';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { roundTo } from '~/platform/numbers';
import { record } from '~/platform/record';
import { ConversionHelpers } from '~/trading_app/core/common/conversion_helpers';
import { storedUntilEnd } from '~/trading_app/core/common/cut_off';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import type { Signing } from '~/trading_app/modules/common/presentation/signing/docs_signing_cubit';
import {
  hasServiceOf,
  type StrategyConnectType,
  serviceOf,
} from '~/trading_app/modules/strategy/domain/connection_type';
import { startFollowing } from '~/trading_app/modules/strategy/domain/following_commands';
import { withNewMargin } from '~/trading_app/modules/strategy/domain/margin_trading';
import { joining } from '~/trading_app/modules/strategy/domain/under_way';
import { CheckFollowingUseCase } from '~/trading_app/modules/strategy/domain/use_cases/check_following_use_case';
import { SwitchServiceUseCase } from '~/trading_app/modules/strategy/domain/use_cases/switch_service_use_case';
import { ConnectedStrategiesBloc } from '~/trading_app/modules/strategy/presentation/connected_strategies/connected_strategies_bloc';
import type { CurrencyRateModel } from '~/trading_app/quenna_invest/modules/convert/data/models/currency_rate_model';

/** What an account lacks to follow the strategy. It begins to follow once that money is there. */
export interface Shortage {
  /** In the strategy's currency. */
  readonly minToActivate: number;
  /** Null where the rate is not known. */
  readonly topUpInDrams: number | null;
}

interface Connected {
  readonly shortage: Shortage | null;
  /** Whether what the account holds is being brought in line with the strategy. */
  readonly isAdjusted: boolean;
}

export class StrategyConnectState extends record('StrategyConnectState', {
  type: value<StrategyConnectType>('none'),
  isLoading: value(false),
  /** Told once. */
  error: value(''),
  outcome: value<Connected | { readonly failure: string } | null>(null),
}) {}

/** What the strategy still needs of the account that follows it. */
export function stillNeeded({ shortage, isAdjusted }: Connected, { currency }: StrategyModel): string {
  const { portfolioWillBeActivatedAt, readyPortfolioAssetsNotAdjusted } = CoreL10n.current;
  if (shortage !== null) return portfolioWillBeActivatedAt(XNum.moneyFormat(shortage.minToActivate, { currency }));
  return isAdjusted ? '' : readyPortfolioAssetsNotAdjusted;
}

/** The broker's code for an account that needs margin trading first. */
const MARGIN_NEEDED = 2002;

/** Has an account follow a strategy. */
export class StrategyConnectCubit extends SessionCubit<StrategyConnectState> {
  private readonly checkFollowing = sl(CheckFollowingUseCase);
  private readonly switchService = sl(SwitchServiceUseCase);
  private readonly mainApi = sl(MainApiService);
  private readonly cabinApi = sl(CabinApiService);
  /** What the client signs for. A pull on the page may have changed its type by the time they have signed. */
  private signedType: StrategyConnectType = 'none';

  constructor(
    readonly strategy: StrategyModel,
    readonly account: AccountModel,
  ) {
    super(new StrategyConnectState());
    void this.refreshConnectionType();
  }

  /** Chooses the type whose service the account has already. */
  async refreshConnectionType(): Promise<void> {
    const { agreementId } = this.account;
    // While "Next" loads, the client is about to sign for their choice.
    if (agreementId === null || this.state.isLoading) return;
    await this.launch(this.mainApi.getAgreementsById(agreementId), {
      load: 'agreement',
      resultData: ({ isAcServiceEnabled, isAfServiceEnabled }) => {
        if (isAcServiceEnabled) this.change({ type: 'autoConsult' });
        else if (isAfServiceEnabled) this.change({ type: 'autoFollow' });
      },
    });
  }

  /** The client's choice. An agreement that is still being loaded no longer changes it. */
  changeType(type: StrategyConnectType): void {
    this.dropLoad('agreement');
    this.change({ type });
  }

  /**
   * Begins to switch on the service that following the strategy takes, and answers with what the client signs for that.
   * "marginNeeded" stands for another service that has to come first, "signed" for a retry that needs no new signature.
   */
  connect(): Promise<Signing | 'marginNeeded' | 'signed' | undefined> {
    return this.once('connect', () =>
      this.launch(this.activate(), {
        loading: (isLoading) => this.change({ isLoading }),
        errorData: (error) => this.tellOnce({ error }),
      }),
    );
  }

  /** Follows the strategy once the client has signed, also when they have left the page. */
  async start(): Promise<void> {
    await this.once('start', () =>
      this.launch(this.follow(), {
        outlivesPage: true,
        loading: (isLoading) => this.change({ isLoading }),
        resultData: (connected) => this.tell(connected),
        errorData: (failure) => this.tell({ failure }),
      }),
    );
  }

  private tell(outcome: NonNullable<StrategyConnectState['outcome']>): void {
    if (!this.isClosed) {
      this.change({ outcome });
      return;
    }
    void sl(ConnectedStrategiesBloc).get();
    const { readyPortfolioConnected: title, readyPortfolioConnection, understand } = CoreL10n.current;
    if ('failure' in outcome) {
      showOverlayError(`${readyPortfolioConnection}: ${outcome.failure}`);
      return;
    }
    const text = stillNeeded(outcome, this.strategy);
    // A banner would cut the text off, and disappear before it is read.
    if (text === '') showOverlaySuccess(title);
    else void askQuestion({ title, text, answers: { understand } }, { isDismissible: false });
  }

  private async activate(): Promise<Signing | 'marginNeeded' | 'signed'> {
    const { strategy, account } = this;
    // Race: an agreement that loads now would change the chosen service while the client signs for it.
    this.dropLoad('agreement');
    if (!withNewMargin.has(account.agreementId)) {
      const following = { strategyId: strategy.strategyId ?? 0, accountId: account.accountId, needsServices: true };
      const obstacle = await this.checkFollowing.execute(following);
      if (obstacle?.code === MARGIN_NEEDED) return 'marginNeeded';
    }
    const { type } = this.state;
    this.signedType = type;
    const isIn = hasServiceOf(type);
    if (joining.isSigned(this.signature)) {
      if (joining.isJustSigned(this.signature)) return 'signed';
      // The service may have been switched off again since.
      const { agreementId } = account;
      if (agreementId !== null && isIn(await this.mainApi.getAgreementsById(agreementId))) return 'signed';
    }
    const signing = await this.switchService.execute(account, serviceOf(strategy, type) ?? 0, { isOn: true, isIn });
    return joining.remembering(signing, this.signature);
  }

  private get signature(): string {
    return [this.account.accountId, this.strategy.strategyId, this.signedType].join(' ');
  }

  private async follow(): Promise<Connected> {
    const { strategyId, name, minimumInvestment } = this.strategy;
    const { accountId } = this.account;
    if (strategyId === null || accountId === null) throw new ShownError(CoreL10n.current.connectionFailed);
    const autoFollow = this.signedType === 'autoFollow';
    const follow = async () => {
      await startFollowing({ accountId, strategyId, autoFollow });
      const adjusting = this.mainApi.syncAccounts(String(accountId), minimumInvestment).then(() => true);
      return (await this.launch(adjusting, { outlivesPage: true })) ?? false;
    };
    const isAdjusted = await joining.finish(accountId, () => storedUntilEnd('joining', name, follow), this.signature);
    return { isAdjusted, shortage: await this.findShortage() };
  }

  private async findShortage(): Promise<Shortage | null> {
    const { minimumInvestment, currency } = this.strategy;
    const needed = currency ?? 'USD';
    const { value, currency: own } = this.account;
    const minToActivate = minimumInvestment ?? 0;
    const isComparable = own === null || own === needed;
    if (isComparable && (value ?? 0) >= minToActivate) return null;
    const rates = await this.loadRates();
    // Without a rate the account counts as empty, so that the client at least reads what the strategy needs.
    const held = ConversionHelpers.convertAmount(own ?? needed, rates, needed, value ?? 0);
    if (held >= minToActivate) return null;
    const boughtByOne = ConversionHelpers.convertAmount('AMD', rates, needed, 1);
    // 0 stands for a rate that is missing.
    const topUpInDrams = boughtByOne === 0 ? null : Math.ceil(roundTo((minToActivate - held) / boughtByOne, 2));
    return { minToActivate, topUpInDrams };
  }

  private async loadRates(): Promise<readonly CurrencyRateModel[]> {
    try {
      return (await this.cabinApi.rates()).currencyList;
    } catch (error) {
      developerLog('The missing money cannot be told in drams', { error });
      return [];
    }
  }
}
