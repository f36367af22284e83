import { type Observable, Subject } from 'rxjs';
import type { SignalModel } from '~/core/src/common/data/models/signal/signal_model';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { sl, UseCase } from '~/platform/locator';
import { isUnknown } from '~/platform/record';

const IDEAS_TAG = 'Инвестидеи';

const loads = new Subject<void>();

/** Emits when a page has loaded ideas, also because the client has pulled it or the network has returned. */
export const ideaLoads: Observable<void> = loads;

/** The latest investment ideas, which are the signals of a strategy of their own. */
export class GetInvestIdeaSignalsUseCase extends UseCase {
  private readonly api = sl(MainApiService);

  async execute(pageSize: number): Promise<readonly SignalModel[]> {
    const [strategy] = await this.api.getAvailableStrategies({ tags: [IDEAS_TAG] });
    if (!strategy?.strategyId) return [];
    const latest = { valid: true, pageSize, pagination: true, orderBy: 'signalid desc' };
    const signals = await this.api.getStrategySignals(strategy.strategyId, latest);
    loads.next();
    // An idea without a type means to buy. A type that is not known here may mean the contrary.
    return signals.filter((signal) => !isUnknown(signal, 'type'));
  }
}
