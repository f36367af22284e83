import { CoreL10n } from '~/core/generated/l10n';
import type { KestorResearchModel } from '~/core/src/common/data/models/research/kestor_research_model';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import { record } from '~/platform/record';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { KestorApiService } from '~/trading_app/core/network/api_services/kestor_api_service';

class ForecastResearchState extends record('ForecastResearchState', {
  /** Null also for a company that nobody has researched. */
  research: value<KestorResearchModel | null>(null),
  isLoading: value(true),
  error: value(''),
}) {}

/** Loads what is known of a company. */
export class ForecastResearchCubit extends SessionCubit<ForecastResearchState> {
  private readonly api = sl(KestorApiService);

  constructor(private readonly ticker: string) {
    super(new ForecastResearchState());
    void this.loadResearch();
  }

  /** Shows neither a loader nor an error where there is research already. */
  async loadResearch(): Promise<void> {
    const isKnown = this.state.research !== null;
    this.change({ error: '' });
    await this.launch(this.api.getResearch(this.ticker, CoreL10n.locale), {
      load: 'research',
      loading: (isLoading) => this.change({ isLoading: isLoading && !isKnown }),
      resultData: (research) => this.change({ research }),
      errorData: (error) => isKnown || this.change({ error }),
    });
  }
}
