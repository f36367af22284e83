import { sl, UseCase } from '~/platform/locator';
import { realText } from '~/platform/numbers';
import type { Confirmation } from '~/trading_app/modules/common/presentation/confirmation/sms_confirmation';
import { QuennaInvestWithdrawalRepository } from '~/trading_app/quenna_invest/modules/withdrawal/data/repository/withdrawal_repository';

interface MakeConversionParams {
  /** The account's code. */
  readonly account: string;
  readonly currencyToSell: string;
  readonly currencyToBuy: string;
  readonly totalValueToSell: number;
}

/** Changes money on an account into another currency. */
export class MakeConversionUseCase extends UseCase {
  private readonly repository = sl(QuennaInvestWithdrawalRepository);

  execute({ account, totalValueToSell, ...currencies }: MakeConversionParams, code: Confirmation): Promise<void> {
    const conversion = { ...code, ...currencies, totalValueToSell: realText(totalValueToSell) };
    return this.repository.makeConversation(account, conversion);
  }
}
