import { launch } from '~/core/src/common/config/mixins/worker_mixin';
import { WebsocketRequest } from '~/core/src/common/data/models/websocket/websocket_request';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { WebsocketService } from '~/core/src/common/data/network/services/websocket_service';
import { decodeJson } from '~/platform/json';
import { sl } from '~/platform/locator';
import { Cubit } from '~/platform/state_holder';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import { WsStrategyModel } from '~/trading_app/modules/strategy/data/models/ws_strategy_model';
import { GetInvestIdeaSignalsUseCase } from '~/trading_app/modules/strategy/domain/use_cases/strategy_use_cases';
import { VelkorHomeState } from './velkor_home_state';

const IDEAS = 20;

function resolveShowBanners(): boolean {
  try {
    const banner = decodeJson(sl(AppRemoteConfig).getBanner) as { show?: unknown } | null;
    return banner?.show === true;
  } catch {
    return false;
  }
}

/** What the home shows beside the accounts. What is there stays until something newer has arrived. */
export class VelkorHomeCubit extends Cubit<VelkorHomeState> {
  private readonly mainApi = sl(MainApiService);
  private readonly getInvestIdeaSignals = sl(GetInvestIdeaSignalsUseCase);
  private readonly commands = new WebsocketService({
    callback: (json) => WsStrategyModel.fromJson(json),
    showLogs: true,
  });
  /** Counts the loads, each of which makes the answers to older ones worthless. */
  private generation = 0;

  constructor() {
    super(new VelkorHomeState({ showBanners: resolveShowBanners() }));
    void this.get();
    this.followCommands();
  }

  async get(): Promise<void> {
    const generation = ++this.generation;
    const change = (changes: Partial<VelkorHomeState>) => {
      if (generation === this.generation) this.emit(this.state.copyWith(changes));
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

  /** The broker has followed or left a strategy as the client asked. */
  private followCommands(): void {
    this.commands.getStream().subscribe(({ command }) => {
      if (command?.status === 'Completed') void this.get();
    });
    this.commands.addEvent(
      new WebsocketRequest({ event: 'subscribe', channels: ['CommandStatusChanged'], result: true }),
    );
    void this.commands.connectWS();
  }
}
