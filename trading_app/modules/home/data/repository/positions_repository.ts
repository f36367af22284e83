import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import type { SymbolModel } from '~/core/src/common/data/models/symbol/symbol';
import type { MainApiService } from '~/core/src/common/data/network/services/main_api_service';

type MarketSymbolRequest = Omit<Parameters<MainApiService['getMarketSymbols']>[0], 'pagination'>;

export class PositionsRepository {
  constructor(private readonly api: MainApiService) {}

  /** One account with its positions. */
  getAccountById(accountId: string): Promise<AccountModel> {
    return this.api.getAccountById(accountId);
  }

  getSymbol(symbolId: string): Promise<SymbolModel> {
    return this.api.getSymbol(symbolId);
  }

  getMarketSymbols(request: MarketSymbolRequest): Promise<readonly SymbolModel[]> {
    return this.api.getMarketSymbols({ ...request, pagination: true });
  }
}
