import { launch } from '~/core/src/common/config/mixins/worker_mixin';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { sl } from '~/platform/locator';
import { Cubit } from '~/platform/state_holder';
import { shownBanner } from '~/trading_app/core/remote_config/banner';
import { WsStrategyModel } from '~/trading_app/modules/strategy/data/models/ws_strategy_model';
import { GetInvestIdeaSignalsUseCase } from '~/trading_app/modules/strategy/domain/use_cases/strategy_use_cases';
import { followChannel } from '~/trading_app/quenna_invest/modules/home/data/follow_channel';
import { VelkorHomeState } from './velkor_home_state';

const IDEAS = 20;

/** What the home shows beside the accounts. What is there stays until something newer has arrived. */
export class VelkorHomeCubit extends Cubit<VelkorHomeState> {
  private readonly mainApi = sl(MainApiService);
  private readonly getInvestIdeaSignals = sl(GetInvestIdeaSignalsUseCase);
  /** The broker has followed or left a strategy as the client asked. */
  private readonly commands = followChannel('CommandStatusChanged', WsStrategyModel, ({ command }) => {
    if (command?.status === 'Completed') void this.get();
  });
  /** Counts the loads, each of which makes the answers to older ones worthless. */
  private generation = 0;

  constructor() {
    super(new VelkorHomeState({ showBanners: shownBanner() !== null }));
    void this.get();
  }

  async get(): Promise<void> {
    const generation = ++this.generation;
    const change = (changes: Partial<VelkorHomeState>) => {
      if (generation === this.generation) this.change(changes);
    };
    const errorData = (message: string) => change({ status: 'error', message });
    change({ status: 'loading' });
    const ideas = launch(this.getInvestIdeaSignals.execute(IDEAS), {
      resultData: ([ideaSignal = null]) => change({ ideaSignal }),
    });
    await Promise.all([
      launch(this.mainApi.getPortfolios('active'), {
        resultData: (portfolios) => change({ portfolios, status: 'success' }),
        errorData,
      }),
      launch(this.mainApi.getAvailableStrategies({ statuses: ['published', 'closed'] }), {
        resultData: (strategies) => change({ strategies }),
        errorData,
      }),
    ]);
    change({ isKnown: true });
    await ideas;
  }

  override close(): void {
    this.commands.disconnect();
    super.close();
  }
}
