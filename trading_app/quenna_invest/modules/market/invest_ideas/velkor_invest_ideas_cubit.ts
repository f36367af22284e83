import { CoreL10n } from '~/core/generated/l10n';
import type { StateStatus } from '~/core/src/common/config/enums/state_status';
import type { SignalModel } from '~/core/src/common/data/models/signal/signal_model';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { GetInvestIdeaSignalsUseCase } from '~/trading_app/modules/strategy/domain/use_cases/get_invest_idea_signals_use_case';
import { isBuy } from './idea_texts';

const MOST = 100;

const filters = ['all', 'buy', 'sell'] as const;

/** All ideas, or those that begin with buying or with selling, in the order of the chips. */
export type InvestIdeasFilter = (typeof filters)[number];

export const InvestIdeasFilter = {
  values: filters,

  getTitle(filter: InvestIdeasFilter): string {
    const { all, velkorBuyingTag: buy, velkorSellingTag: sell } = CoreL10n.current;
    return { all, buy, sell }[filter];
  },
};

export class VelkorInvestIdeasState extends record('VelkorInvestIdeasState', {
  status: value<StateStatus>('loading'),
  /** Why the ideas could not be loaded. */
  message: value(''),
  filter: value<InvestIdeasFilter>('all'),
  signals: value<readonly SignalModel[]>([]),
}) {
  get filteredSignals(): readonly SignalModel[] {
    const { filter, signals } = this;
    if (filter === 'all') return signals;
    return signals.filter((signal) => signal.type !== null && isBuy(signal) === (filter === 'buy'));
  }
}

export class VelkorInvestIdeasCubit extends SessionCubit<VelkorInvestIdeasState> {
  private readonly getInvestIdeaSignals = sl(GetInvestIdeaSignalsUseCase);

  constructor() {
    super(new VelkorInvestIdeasState());
    void this.get();
  }

  async get(): Promise<void> {
    this.change({ status: 'loading' });
    await this.refresh();
  }

  /** Reloads without a loader. */
  async refresh(): Promise<void> {
    await this.launch(this.getInvestIdeaSignals.execute(MOST), {
      load: 'ideas',
      resultData: (signals) => this.change({ status: 'success', signals }),
      errorData: (message) => this.state.status === 'loading' && this.change({ status: 'error', message }),
    });
  }

  changeFilter(filter: InvestIdeasFilter): void {
    this.change({ filter });
  }
}
