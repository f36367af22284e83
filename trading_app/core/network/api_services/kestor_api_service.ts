import { KestorResearchModel } from '~/core/src/common/data/models/research/kestor_research_model';
import { ApiService } from '~/core/src/common/data/network/api_service';
import { path, present } from '~/platform/http/address';
import type { JsonObject } from '~/platform/json';
import {
  AllocatePortfolioResponseModel,
  PortfolioBuildResponseModel,
  PortfolioPerformanceResponseModel,
  ThemesResponseModel,
} from '~/trading_app/quenna_invest/modules/market/forecasts/data/models/kestor_models';

/** The research provider. */
export class KestorApiService extends ApiService {
  /** Null for an instrument that the provider does not know. */
  getResearch(symbol: string, lang: string): Promise<KestorResearchModel | null> {
    return this.optionalRecord(KestorResearchModel, {
      path: path`/research/${symbol}`,
      query: { lang },
      extra: { nullOn404: true },
    });
  }

  getThemes(cursor: string | null = null): Promise<ThemesResponseModel> {
    const query = present({ cursor, expand: 'impact,rules' });
    return this.record(ThemesResponseModel, { path: '/themes', query });
  }

  buildPortfolio(body: JsonObject): Promise<PortfolioBuildResponseModel> {
    return this.record(PortfolioBuildResponseModel, { method: 'POST', path: '/portfolio/build', body });
  }

  allocatePortfolio(body: JsonObject): Promise<AllocatePortfolioResponseModel> {
    return this.record(AllocatePortfolioResponseModel, { method: 'POST', path: '/portfolio/allocate', body });
  }

  getPortfolioPerformance(body: JsonObject): Promise<PortfolioPerformanceResponseModel> {
    return this.record(PortfolioPerformanceResponseModel, { method: 'POST', path: '/portfolio/performance', body });
  }
}
