import type { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import type { ClientModel } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/client_model';
import type { CurrencyAsset } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/currency_asset';
import type { MoneyTransfer } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/money_transfer';

type Conversion = Parameters<CabinApiService['makeConversation']>[1];

/** The client's money at the cabinet. An account goes by its code there. */
export class QuennaInvestWithdrawalRepository {
  constructor(private readonly api: CabinApiService) {}

  getWithdrawCurrencies(code: string): Promise<readonly CurrencyAsset[]> {
    return this.api.getWithdrawCurrencies(code, 'USD');
  }

  getUserClient(code: string): Promise<ClientModel> {
    return this.api.getUserClient(code);
  }

  /** Has a code sent to the client, and answers with the token that goes with it. */
  confirmationTransfer(): Promise<string> {
    // The cabinet knows one kind of confirmation for all that moves money.
    return this.api.confirmationWithdraw('Conversion', 'VelkorInvest');
  }

  makeTransfer(transfer: MoneyTransfer): Promise<void> {
    return this.api.moneyTransfer(transfer);
  }

  makeConversation(code: string, conversion: Conversion): Promise<void> {
    return this.api.makeConversation(code, conversion);
  }
}
