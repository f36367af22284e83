import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { sl } from '~/platform/locator';
import { followChannel } from '~/trading_app/core/common/follow_channel';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { shownBanner } from '~/trading_app/core/remote_config/banner';
import { WsStrategyModel } from '~/trading_app/modules/strategy/data/models/ws_strategy_model';
import { GetInvestIdeaSignalsUseCase } from '~/trading_app/modules/strategy/domain/use_cases/strategy_use_cases';
import { VelkorHomeState } from './velkor_home_state';

const IDEAS = 20;

/** What the home shows beside the accounts. What is there stays until something newer has arrived. */
export class VelkorHomeCubit extends SessionCubit<VelkorHomeState> {
  private readonly mainApi = sl(MainApiService);
  private readonly getInvestIdeaSignals = sl(GetInvestIdeaSignalsUseCase);
  /** The broker has followed or left a strategy as the client asked. */
  private readonly commands = followChannel('CommandStatusChanged', WsStrategyModel, ({ command }) => {
    if (command?.status === 'Completed') void this.get();
  });

  constructor() {
    super(new VelkorHomeState({ showBanners: shownBanner() !== null }));
    void this.get();
  }

  async get(): Promise<void> {
    const errorData = (message: string) => this.change({ status: 'error', message });
    this.change({ status: 'loading' });
    const ideas = this.launch(this.getInvestIdeaSignals.execute(IDEAS), {
      load: 'ideas',
      resultData: ([ideaSignal = null]) => this.change({ ideaSignal }),
    });
    await Promise.all([
      this.launch(this.mainApi.getPortfolios('active'), {
        load: 'portfolios',
        resultData: (portfolios) => this.change({ portfolios, status: 'success' }),
        errorData,
      }),
      this.launch(this.mainApi.getAvailableStrategies({ statuses: ['published', 'closed'] }), {
        load: 'strategies',
        resultData: (strategies) => this.change({ strategies }),
        errorData,
      }),
    ]);
    this.change({ isKnown: true });
    await ideas;
  }

  override close(): void {
    this.commands.disconnect();
    super.close();
  }
}
