import { CoreL10n } from '~/core/generated/l10n';
import { sl, UseCase } from '~/platform/locator';
import { type Id, realText } from '~/platform/numbers';
import { settings } from '~/platform/settings';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import { TambloApiService } from '~/trading_app/core/network/api_services/tamblo_api_service';
import type { ResultData } from '~/trading_app/quenna_invest/modules/top_up/data/tamblo_response/tamblo_response';
import type {
  CashInCommissions,
  TariffCommissions,
} from '~/trading_app/quenna_invest/modules/top_up/data/top_up_commissions/top_up_commissions';

export interface TopUp {
  readonly portfolioId: Id;
  /** In drams. */
  readonly amount: number;
}

export interface TopUpCommissions {
  readonly card: CashInCommissions;
  readonly tariff: TariffCommissions;
}

export class GetTopUpCommissionsUseCase extends UseCase {
  private readonly api = sl(CabinApiService);

  async execute(portfolioId: Id): Promise<TopUpCommissions> {
    const [card, tariff] = await Promise.all([
      this.api.getCashInCommissions(portfolioId),
      this.api.getTariffCommissions(portfolioId),
    ]);
    return { card, tariff };
  }
}

/** Answers with the address of the page where the client pays by card. */
export class VelkorTopUpUseCase extends UseCase {
  private readonly api = sl(CabinApiService);

  async execute({ portfolioId, amount }: TopUp): Promise<string> {
    const topUp = { portfolioId, amount: String(amount), currency: 'AMD' };
    const address = new URL(await this.api.replenishment(topUp));
    if (address.protocol !== 'https:') throw new Error('The payment page is not encrypted');
    return address.href;
  }
}

/** Orders a payment at the cabinet, and answers with what the wallet needs to make it. */
export class TambloGetPaymentUseCase extends UseCase {
  private readonly cabinet = sl(CabinApiService);
  private readonly wallet = sl(TambloApiService);

  async execute(topUp: TopUp): Promise<ResultData> {
    const order = await this.cabinet.getReplenishmentOrder(topUp);
    const { result } = await this.wallet.getTambloPayment({
      lang: CoreL10n.locale,
      account: settings().tambloAccount,
      description: 'Orvane__Tamblo__replenishment',
      billNo: String(order),
      amount: realText(topUp.amount),
    });
    if (result === null) throw new Error('The wallet knows nothing of the payment');
    return result;
  }
}
