import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { sl, UseCase } from '~/platform/locator';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import { SecureStorage } from '~/trading_app/core/storage/secure_storage';
import { GetInvestProfileUseCase } from '~/trading_app/modules/strategy/domain/use_cases/get_invest_profile_use_case';
import type { ClientModel } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/client_model';
import type { CurrencyAsset } from '~/trading_app/quenna_invest/modules/withdrawal/data/models/currency_asset';

/** The money and securities of an account. A new account without a code has none yet. */
export class WithdrawCurrenciesUseCase extends UseCase {
  private readonly api = sl(CabinApiService);

  async execute({ account }: AccountModel): Promise<readonly CurrencyAsset[]> {
    return account ? this.api.getWithdrawCurrencies(account, 'USD') : [];
  }
}

/** The client's record, with the bank accounts that they saved. */
export class GetUserClientUseCase extends UseCase {
  private readonly api = sl(CabinApiService);
  private readonly secureStorage = sl(SecureStorage);
  private readonly getInvestProfile = sl(GetInvestProfileUseCase);

  async execute(): Promise<ClientModel> {
    const code = await this.getCode();
    if (code === '') throw new Error('the client has no code');
    return this.api.getUserClient(code);
  }

  private async getCode(): Promise<string> {
    const stored = (await this.secureStorage.getOrvaneClientCode())?.trim();
    // The home broker has the client code in the field for the first name.
    return stored || ((await this.getInvestProfile.execute()).firstName?.trim() ?? '');
  }
}

/** Requests a code for the client, and answers with the token that belongs to it. */
export class WithdrawalConfirmationUseCase extends UseCase {
  private readonly api = sl(CabinApiService);

  execute(): Promise<string> {
    // The cabinet knows one kind of confirmation for all that moves money.
    return this.api.confirmationWithdraw('Conversion', 'VelkorInvest');
  }
}
